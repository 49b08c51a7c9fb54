using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Throws the unit into the air. It can still act up there, so records put a stun beside it.</summary>
public sealed class BuffKnockup : BaseBuffExecutioner
{
    private static readonly Curve arc = new(new(0, 0), new(0.5f, 1), new(1, 0));

    private BuffLength length;
    private float height;
    private string? fxStart;
    private string? fxEnd;

    public override void StartBuff()
    {
        // The flight belongs to the unit, not to the buff: it must come down again whatever happens to the buff.
        if (targetUnit.Exists())
            World.Routines.Start(Fly(length.Draw(World.Random)), targetUnit.Object);
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        length = new BuffLength(attributes);
        height = attributes.RequireFloat(AttributeKey.JumpHeight);
        fxStart = attributes.FindText(AttributeKey.FXStart);
        fxEnd = attributes.FindText(AttributeKey.FXEnd);
    }

    private IEnumerator<Wait> Fly(float seconds)
    {
        var place = targetUnit.Transform;

        // That of its cell: the unit may be in the air already, thrown by somebody else or in the middle of a leap.
        float ground = targetUnit.GameManager.chessBoard.PointOf(targetUnit.Cell).Y;
        Presentation.PlayParticle(fxStart, place.Position, gameManager);

        for (float elapsed = 0; elapsed < seconds; elapsed += World.Clock.DeltaTime)
        {
            SetHeight(place, ground + height * arc.At(elapsed / seconds));
            yield return Wait.NextFrame;
        }

        SetHeight(place, ground);

        if (IsRunning)
            Presentation.PlayParticle(fxEnd, place.Position, gameManager);
    }

    // Only the height: a unit that is being moved meanwhile keeps its way.
    private static void SetHeight(Transform place, float height) => place.Position = place.Position with { Y = height };
}
