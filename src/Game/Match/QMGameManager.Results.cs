/*
 * Turns the result of a fight into lost hit points and shows it with sounds, cheers and shots.
 * FinishFight calls CountResult, on a client only and before it posts OnFinishedRound, so whoever
 * hears that message finds playerHP already lowered. A win costs nothing, a loss is counted per
 * surviving enemy plus their king, and a draw by comparing what is left on both sides. The hit
 * points go down at once and stop at 0; the shots only show it.
 */
using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// What a fight costs the player, and how the winners show it.
public partial class QMGameManager
{
    private const float ShotOfKingAfterLoss = 25;
    private const float ShotOfKingAfterDraw = 15;

    private void CountResult(BattleResult result)
    {
        switch (result)
        {
            case BattleResult.WIN:
                ProcessWinRound();
                Celebrate(GameTag.Player);
                break;

            case BattleResult.LOSE:
                ProcessLoseRound();
                Celebrate(GameTag.Enemy);
                break;

            // Whatever is neither a win nor a loss is counted as a draw, and nobody celebrates.
            default:
                ProcessDrawRound();
                break;
        }
    }

    private void Celebrate(string winners)
    {
        foreach (var unit in piecesManager.GetChessByTag(winners, aliveOnly: true))
            unit.Character.OnVictory?.Invoke();
    }

    private void ProcessWinRound() => World.Get<Presentation>().Play2D("SFX_DefendSucceed");

    /// <summary>Every enemy left on the board takes hit points, and so does his king; all of them shoot at the own king for it.</summary>
    private void ProcessLoseRound()
    {
        var rules = QMConfigManager.configGamePhases.GetConfigById(0)!;
        // Skills that take a percentage reckon from this number, so the order of the enemies does
        // not change their share.
        int before = playerHP;
        AIController? last = null;

        foreach (var enemy in piecesManager.GetChessByTag(GameTag.Enemy, aliveOnly: true))
        {
            last = enemy;

            // A mirror image takes nothing and does not shoot, but it can still be the last enemy,
            // whose voice is heard below.
            if (enemy.Character.IsAMirror)
                continue;

            // The 1 makes even the cheapest unit cost something: with a factor of 0.5, cost 3
            // gives floor(1.5) + 1 = 2.
            int loss = (int)MathF.Floor(rules.hpLossFromChessLevel * CostOf(enemy)) + 1 + WrathOnKing(enemy, before);
            playerHP = Math.Max(0, playerHP - loss);
            enemy.DoShootToKing(loss);
        }

        playerHP = Math.Max(0, playerHP - rules.damageFromEnemyKing);

        World.Get<Presentation>().Play2D("SFX_DefendFailed");

        if (kingManager is null)
            return;

        StartRoutine(ShootOfEnemyKing(rules.damageFromEnemyKing));

        if (last is not null)
            World.Get<Presentation>().PlayVoice($"Chess_{last.Character.Id}_Vicotry", kingManager.posKingPlayer.Position);
    }

    /// <summary>Only a clear lead of the other side costs something.</summary>
    private void ProcessDrawRound()
    {
        // Each side is rounded down by itself: costs of 8 against 5 give 2 - 1 = 1, but 5 against
        // 3 give 1 - 1 = 0.
        int loss = ThirdOfCosts(GameTag.Enemy) - ThirdOfCosts(GameTag.Player);

        if (loss < 1)
            return;

        playerHP = Math.Max(0, playerHP - loss);
        kingManager?.DoShootToPlayerKing(loss, ShotOfKingAfterDraw);
    }

    /// <summary>Some skills go on after the fight: they take a part of the hit points that the king had.</summary>
    private int WrathOnKing(AIController enemy, int hitPoints)
    {
        foreach (var skill in enemy.Character.AbilityExecutioners)
        {
            if (!skill.abilityData.CustomAttributes.TryGetValue(AttributeKey.DamageToKingPercentCurrentHP, out string? text))
                continue;

            if (kingManager is not null)
                World.Get<Presentation>().PlayParticle("wrath_on_king", kingManager.posKingPlayer.Position);

            // The first skill with the attribute decides. 10 percent of 57 is 5.7 and takes 5; a
            // text that is no whole number takes nothing.
            return int.TryParse(text, CultureInfo.InvariantCulture, out int percent) ? (int)MathF.Floor(percent * hitPoints * 0.01f) : 0;
        }

        return 0;
    }

    private IEnumerator<Wait> ShootOfEnemyKing(int damage)
    {
        yield return Wait.Seconds(1);
        // The hit points were taken before the wait, so this must not subtract them again.
        kingManager?.DoShootToPlayerKing(damage, ShotOfKingAfterLoss);
    }

    private static int CostOf(AIController unit) => unit.Character.Data?.Cost ?? 0;

    private int ThirdOfCosts(string side) =>
        (int)MathF.Floor(piecesManager.GetChessByTag(side, aliveOnly: true).Sum(CostOf) / 3f);
}
