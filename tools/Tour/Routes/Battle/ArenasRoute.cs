/*
 * Makes a station of each name in ArenaBook.Names, all in one match: the first also seats the
 * player and stages the round, and the others only change the arena.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Game.Core;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>A late round in each arena that a player can own.</summary>
public sealed class ArenasRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        .. ArenaBook.Names.Index().Select(arena => new Station(arena.Item, () =>
        {
            if (arena.Index == 0)
            {
                Player = Evening.JoinMatch("Ada");
                Evening.StageLateRound(Player);
            }

            // The name is the pathModel of a config record; First throws where none has it.
            Player.Do(() => Player.Table.Get<ArenaManager>()!.LoadModelMapPlayer(
                QMConfigManager.Tables.configArena.Records.First(record => record.pathModel == arena.Item).id));
        })),
    ];
}
