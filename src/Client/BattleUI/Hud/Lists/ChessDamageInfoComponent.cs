/*
 * Builds one row of the damage meter from a unit and two figures that stay fixed, so new damage
 * needs a new row. The constructor lays the name and the number over the bar, beside a picture of
 * the head. UIChessRoundInfo makes the rows after a round and calls Fit in each of its updates to
 * share out the height.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>One piece in the damage meter. Its bar, full for the best of them, lies behind its name, so that it can be very low.</summary>
public sealed class ChessDamageInfoComponent : Row
{
    private const float TallestBar = 54;

    private readonly Element face, track;

    public ChessDamageInfoComponent(CharacterData unit, int damage, int highestDamage)
    {
        (chessId, Damage) = (unit.Id, damage);
        (Width, Gap, Align) = (Length.Fill, 8, Anchor.Left);

        var letters = Theme.Strong with { Size = 28, Drop = 0 };
        var name = HudLook.FullLine(8,
            new Label(Explanations.NameOf(unit)) { Style = letters }, new StarRow(() => unit.Star > 1 ? unit.Star : 0, 20));
        var words = HudLook.FullLine(8, name, new Label($"{damage} {Terms.Translate("UI_HUD_DMG")}") { Style = letters });
        words.Padding = new Edges(16, 0);

        // The floor of 1 avoids dividing by zero when nobody has dealt damage; otherwise 300 of
        // 400 fills 0.75 of the track.
        var bar = new Bar(() => (float)damage / Math.Max(1, highestDamage), Theme.Secondary.Darker(0.25f)) { Height = Length.Fill };
        var head = new Picture(new Portrait(Likeness.RecipeOf(unit), Framing: Framing.Head))
        {
            Width = Length.Fill, Height = Length.Fill, Radius = 12,
        };

        Add(face = new Element { Children = { head } });
        Add(track = new Element { Width = Length.Fill, Align = Anchor.Left, Children = { bar, words } });
    }

    public int chessId { get; }

    public int Damage { get; }

    /// <summary>
    /// The face stays square while the track stops at TallestBar: 76 gives a face of 76 and a track
    /// of 54, 40 gives 40 for both.
    /// </summary>
    internal void Fit(float height) => (face.Width, face.Height, track.Height) = (height, height, Math.Min(height, TallestBar));
}
