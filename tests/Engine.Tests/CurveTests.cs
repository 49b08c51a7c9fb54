/*
 * Pins down how a curve blends between its keys: slopes bend it and weights decide how far each
 * slope reaches.
 */
namespace Quellmark.Engine.Tests;

public class CurveTests
{
    private static readonly Curve hop = new(new(0, 0, 0, 5), new(0.5f, 1), new(1, 0, -5));

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(0.25f, 0.8125f)] // half-way up, and the slope of 5 is still felt
    [InlineData(0.5f, 1)]
    [InlineData(0.75f, 0.8125f)]
    [InlineData(2, 0)]
    public void A_curve_runs_through_its_points_and_stays_level_outside(float time, float height) =>
        Assert.Equal(height, hop.At(time), 0.0001f);

    [Fact]
    public void Heavier_slopes_are_felt_longer()
    {
        // A level start slope of weight 0.9 holds the curve down past the middle, while equal
        // weights give the symmetric 0.5.
        var heavy = new Curve(new(0, 0, OutWeight: 0.9f), new(1, 1, InWeight: 0.1f));
        var usual = new Curve(new(0, 0), new(1, 1));

        Assert.True(heavy.At(0.5f) < usual.At(0.5f));
        Assert.Equal(0.5f, usual.At(0.5f), 0.0001f);
        // Without keys the height is 0.
        Assert.Equal(0, new Curve().At(1));
    }
}
