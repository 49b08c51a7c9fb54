using Quellmark.Game.Units;

namespace Quellmark.Game.Match;

/// <summary>What a fight has cost a king, and who took it.</summary>
/// <param name="ByKing">What the opponent's king took. The whole loss of a draw stands here.</param>
public sealed record RoundLoss(int Round, int ByKing, IReadOnlyList<(CharacterData Unit, int HitPoints)> Survivors, bool IsDraw = false)
{
    public int Sum => ByKing + Survivors.Sum(share => share.HitPoints);
}
