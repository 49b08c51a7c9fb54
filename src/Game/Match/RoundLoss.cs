using Quellmark.Game.Units;

namespace Quellmark.Game.Match;

/// <summary>What a fight has cost a king, and who took it.</summary>
/// <param name="ByKing">The share of the opponent's king; after a draw it is all.</param>
public sealed record RoundLoss(int Round, int ByKing, IReadOnlyList<(CharacterData Unit, int HitPoints)> Survivors, bool IsDraw = false)
{
    public int Sum => ByKing + Survivors.Sum(share => share.HitPoints);
}
