using Quellmark.Game.Core;
using Quellmark.Game.Match;

namespace Quellmark.Game.Buffs;

/// <summary>Lets the two kings of a board cast what they know, right after the synergies. A board without kings has none of it.</summary>
public sealed class KingBuffGiver(QMGameManager gameManager)
{
    private readonly List<KingCast> casts = [];

    /// <summary>What the kings were still casting ends first: a viewed board leaves one fight for another before it is over.</summary>
    public void StartBuff()
    {
        casts.ForEach(cast => cast.EndWithFight());
        casts.Clear();

        if (gameManager.kingManager is not { } kings)
            return;

        TryKingDoBuff(kings, kings.kingRecordPlayer, isOwner: true, kings.kingPlayerStar);
        TryKingDoBuff(kings, kings.kingRecordEnemy, isOwner: false, kings.kingEnemyStar);
    }

    /// <summary>How many of his buffs a king may cast. The last level reached decides, should a table not list them in order.</summary>
    private static int CountBuffs(ConfigKingRecord king, int playerLevel)
    {
        int count = 0;

        for (int i = 0; i < king.BuffAtLevels.Count; i++)
        {
            if (playerLevel >= king.BuffAtLevels[i])
                count = i + 1;
        }

        return Math.Min(count, 3);
    }

    /// <summary>A king whose row is wrong lifts his hands in vain; the other one casts.</summary>
    private void TryKingDoBuff(KingManager kings, ConfigKingRecord? king, bool isOwner, int star)
    {
        try
        {
            KingDoBuff(kings, king, isOwner, star);
        }
        catch (Exception wrong) when (wrong is FormatException or IndexOutOfRangeException)
        {
            gameManager.World.Log.Error($"KingDoBuff Exception. {wrong}");
        }
    }

    private void KingDoBuff(KingManager kings, ConfigKingRecord? king, bool isOwner, int star)
    {
        if (king is null)
            return;

        // Both kings go by the level of the board's owner: what an opponent brings is measured by what one has oneself.
        int count = CountBuffs(king, gameManager.playerLevel);

        if (count == 0)
            return;

        kings.KingBuffVisual(count);
        string[] buffs = [king.FindBuff1(star), king.FindBuff2(star), king.FindBuff3(star)];
        float[] cooldowns = king.FindBuffCoolDown(star);

        casts.Add(new KingCast(gameManager, kings, king, isOwner));
        gameManager.StartRoutine(casts[^1].Run(buffs[..count], cooldowns));
    }
}
