using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>The player of this client, and every other one whom it has met, by their ids.</summary>
public sealed class VNPlayersManager : Singleton<VNPlayersManager>
{
    public readonly Dictionary<string, PlayerModel> otherPlayers = [];

    private readonly Dictionary<string, MatchInfoPacket> matches = [];
    private BattleLogBoardModel board = new();
    private PlayerMeModel? me;

    /// <summary>None before the first login; every login brings a new one.</summary>
    public static PlayerMeModel? PlayerMe => Instance.me;

    /// <summary>The player's battle log as it was fetched last.</summary>
    public static ref BattleLogBoardModel BattleLogBoardModel => ref Instance.board;

    /// <summary>The records of matches that have been fetched, by their ids in the match log.</summary>
    public static Dictionary<string, MatchInfoPacket> MatchInfoModels => Instance.matches;

    public PlayerMeModel CreatePlayerMe(string playerId, string nickname, string socialId = "", string platformId = "")
    {
        me = new PlayerMeModel(playerId, nickname, socialId, platformId);
        VNFirebaseAPI.SetUserId(playerId);
        VNIronSourceAPI.SetUserId(playerId);
        return me;
    }

    /// <summary>None without an id. For an unknown one a player with a made-up name is added.</summary>
    public PlayerModel? GetPlayerModelByID(string? id)
    {
        if (me is not null && me.Id == id)
            return me;

        if (string.IsNullOrEmpty(id))
            return null;

        return otherPlayers.GetValueOrDefault(id) ?? (otherPlayers[id] = new PlayerModel(id, $"dummy_{id}", "", ""));
    }

    public void ClearData()
    {
        otherPlayers.Clear();

        // The next player's log may have a lower version, and would never replace this one.
        board = new();
        me?.ClearAllData();
    }
}
