using System.Globalization;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>What a fight has cost a king, and who took it.</summary>
/// <param name="ByKing">What the opponent's king took. The whole loss of a draw stands here.</param>
public sealed record RoundLoss(int Round, int ByKing, IReadOnlyList<(CharacterData Unit, int HitPoints)> Survivors, bool IsDraw = false)
{
    public int Sum => ByKing + Survivors.Sum(share => share.HitPoints);

    /// <summary>Every enemy left on the board takes hit points, for which he shoots at the king, and so does the opponent's king.</summary>
    internal static RoundLoss Of(QMGameManager seat, List<AIController> survivors) =>
        new(seat.round, seat.damageFromEnemyKing, survivors.ConvertAll(enemy =>
        {
            int loss = (int)MathF.Floor(seat.gamPhaseConfig.hpLossFromChessLevel * enemy.Home.Cost) + 1 + WrathOnKing(seat, enemy);
            enemy.DoShootToKing(loss);
            return (enemy.Home, loss);
        }));

    /// <summary>Some skills go on after the fight: they take a part of the hit points that the king has.</summary>
    private static int WrathOnKing(QMGameManager seat, AIController enemy)
    {
        foreach (var skill in enemy.Character.AbilityExecutioners)
        {
            if (!skill.abilityData.CustomAttributes.TryGetValue(AttributeKey.DamageToKingPercentCurrentHP, out string? text))
                continue;

            if (seat.kingManager is { } kings)
                seat.Shown?.PlayParticle("wrath_on_king", kings.posKingPlayer.Position);

            return int.TryParse(text, CultureInfo.InvariantCulture, out int percent) ? percent * seat.playerHP / 100 : 0;
        }

        return 0;
    }
}
