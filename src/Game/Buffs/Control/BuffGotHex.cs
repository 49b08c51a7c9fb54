using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>The unit spends its time in another body, and that body can do nothing.</summary>
public sealed class BuffGotHex : BuffGotStatus
{
    private int idOfTransform;
    private string? fxStart;
    private string? fxEnd;

    protected override ref bool Flag => ref targetUnit.IsHexed;

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        base.Read(attributes);
        idOfTransform = attributes.RequireInt(AttributeKey.IdOfTransform);
        fxStart = attributes.FindText(AttributeKey.FXStart);
        fxEnd = attributes.FindText(AttributeKey.FXEnd);
    }

    protected override void RaiseStart(float seconds)
    {
        if (SummonData.TryCreate(idOfTransform, targetUnit.Star) is { } form)
            targetUnit.ChangeModel(form);
        else
            World.Log.Error($"There is no unit {idOfTransform} to turn {targetUnit} into.");

        targetUnit.OnStartHexed?.Invoke(seconds);
        Presentation.PlayParticle(fxStart, targetUnit.Transform.Position, gameManager);
    }

    // Every hex gives the own body back, even while another one still holds the unit.
    protected override void RaiseEnd()
    {
        if (!targetUnit.Exists())
            return;

        targetUnit.ChangeModel(targetUnit.Data!);
        targetUnit.OnEndHexed?.Invoke();
        Presentation.PlayParticle(fxEnd, targetUnit.Transform.Position, gameManager);
    }
}
