/*
 * Puts pieces on the bench and the board, moves them and takes them away. Cells and slots become
 * positions through the player's Board and Bench, which give null for what is no place; the
 * methods that receive such a null then do nothing. A spawn registers the instance id that later
 * actions use, so it must be played before them.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

internal sealed class SpawnOnBenchDataHandler : ReplayDataHandler<SpawnOnBenchData>
{
    /// <summary>
    /// Bench pieces get the Player tag, so they belong to the bottom side. An id already in use
    /// replaces its earlier piece.
    /// </summary>
    protected override void Process(ReplayPlayer player, SpawnOnBenchData data) => player.AddCharacterObject(
        CharacterData.TryCreate(data.CharacterId, data.CharacterStar), data.CharacterInstanceId, GameTag.Player,
        player.Bench.GetBenchPos(data.BenchSlotId), isOnBench: true);
}

internal sealed class SpawnOnBoardDataHandler : ReplayDataHandler<SpawnOnBoardData>
{
    /// <summary>
    /// The tag decides more than the side: an Enemy piece faces down, gets team 1 and makes
    /// HasEnemies true, while a Player piece faces up with team 0.
    /// </summary>
    protected override void Process(ReplayPlayer player, SpawnOnBoardData data)
    {
        var (id, star) = (data.CharacterId, data.CharacterStar);

        player.AddCharacterObject(
            data.IsCharacter ? CharacterData.TryCreate(id, star) : SummonData.TryCreate(id, star), data.CharacterInstanceId,
            data.IsBottom ? GameTag.Player : GameTag.Enemy, player.Board.GetBoardPos(data.PosX, data.PosY), isOnBench: false);
    }
}

internal sealed class SellCharacterHandler : ReplayDataHandler<SellCharacterData>
{
    /// <summary>
    /// Unlike a death, this destroys the object at once and frees the id; later actions that name
    /// it do nothing.
    /// </summary>
    protected override void Process(ReplayPlayer player, SellCharacterData data) => player.RemoveCharacterObject(data.CharacterInstanceId);
}

internal sealed class JumpFromBenchToTableHandler : ReplayDataHandler<JumpFromBenchToTableData>
{
    /// <summary>
    /// JumpTo first sets the piece on the recorded start, wherever it stands now, then hops. The
    /// default isToBench marks it as on the board.
    /// </summary>
    protected override void Process(ReplayPlayer player, JumpFromBenchToTableData data) => player.GetCharacter(data.CharacterInstanceId)
        ?.JumpTo(player.Bench.GetBenchPos(data.BenchSlotId), player.Board.GetBoardPos(data.ToX, data.ToY));
}

internal sealed class JumpFromTableToBenchHandler : ReplayDataHandler<JumpFromTableToBenchData>
{
    protected override void Process(ReplayPlayer player, JumpFromTableToBenchData data) => player.GetCharacter(data.CharacterInstanceId)
        ?.JumpTo(player.Board.GetBoardPos(data.FromX, data.FromY), player.Bench.GetBenchPos(data.BenchSlotId), isToBench: true);
}

internal sealed class JumpOnTableHandler : ReplayDataHandler<JumpOnTableData>
{
    /// <summary>
    /// The last argument makes the piece face its destination; outside battle it faces ahead.
    /// </summary>
    protected override void Process(ReplayPlayer player, JumpOnTableData data) => player.GetCharacter(data.CharacterInstanceId)
        ?.JumpTo(player.Board.GetBoardPos(data.FromX, data.FromY), player.Board.GetBoardPos(data.ToX, data.ToY), false, data.IsInBattle);
}

internal sealed class JumpOnBenchHandler : ReplayDataHandler<JumpOnBenchData>
{
    protected override void Process(ReplayPlayer player, JumpOnBenchData data) => player.GetCharacter(data.CharacterInstanceId)
        ?.JumpTo(player.Bench.GetBenchPos(data.From), player.Bench.GetBenchPos(data.To), isToBench: true);
}

internal sealed class ResetPositionHandler : ReplayDataHandler<ResetPositionData>
{
    protected override void Process(ReplayPlayer player, ResetPositionData data)
    {
        // Checked first, so a bad cell changes nothing. Stand does more than move: it cancels
        // pending endings, restores fresh attributes, clears status effects and revives a fallen
        // piece.
        if (player.Board.GetBoardPos(data.PosX, data.PosY) is { } position)
            player.GetCharacter(data.CharacterInstanceId)?.Stand(position, isOnBench: false);
    }
}
