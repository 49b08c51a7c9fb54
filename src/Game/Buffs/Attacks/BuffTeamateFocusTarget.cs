using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// Calls those of the caster's friends near the target who can get at it to turn on it. What they get counts as coming from the target.
/// </summary>
public sealed class BuffTeamateFocusTarget : BaseBuffExecutioner
{
    private const string Call = "TeamateFocusUnit";
    private const float Radius = 2;

    public override void StartBuff()
    {
        if (QMResourceManager.GetBuffData(Call) is not { } call || !caster.Exists())
            return;

        // The shared record stays as it is: other boards call, too.
        if (BuffData.Attributes.ContainsKey(AttributeKey.Duration))
        {
            string duration = BuffData.Attributes.FloatOrZero(AttributeKey.Duration).ToString(CultureInfo.InvariantCulture);
            call = call with { Attributes = new Dictionary<string, string>(call.Attributes) { [AttributeKey.Duration] = duration } };
        }

        var board = gameManager.chessBoard;

        foreach (var friend in board.FindAlliesInCircle(targetUnit.Cell, Radius, caster))
        {
            if (board.CanAttackFrom(board.FindReachable(friend.Object), targetUnit.Object, friend.Controller.atkRange))
                Buff(targetUnit, friend, call, workingData);
        }
    }
}
