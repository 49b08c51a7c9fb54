using System.Net;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>Where a match is played, and the secret that opens it. No text of this record shows the secret.</summary>
public sealed record ServerBattleConnectionInfo(string host, int port, string secretKey, int sessionId, bool isResume)
{
    public override string ToString() => $"match {sessionId} at {host}:{port}";
}

/// <summary>
/// Takes the player from the menu to a match that has been found, by whichever way its ticket came. The menu's scene carries it;
/// in any other scene a ticket is ignored.
/// </summary>
public sealed class MatchMakeConnectHandler : ManualSingletonMono<MatchMakeConnectHandler>
{
    private bool isLeaving;

    public void Connect(BattleServerConnectionInfoPacket packet, bool isResume)
    {
        // The push and the answer to a ping may well cross. And the game server may not have heard yet that he has given his match up.
        if (VNNetClient.Instance?.CurrentMatch is not null || LastBattle.HasGivenUp(packet.sessionId))
        {
            World.Log.Warning("Duplicated Battle Session!!! Ignore it");
            return;
        }

        ExternalHttpClient.Instance.curRoomID = packet.sessionId;
        World.Bus.Post(this, MessageType.OnGetBattleServerConnectionInfo,
            data: new ServerBattleConnectionInfo(HostOf(packet), packet.port, packet.secretKey ?? "", packet.sessionId, isResume));

        VNPlayersManager.Instance.otherPlayers.Clear();

        foreach (var (seat, playerId) in (packet.userPFIDs ?? []).Index())
        {
            if (!string.IsNullOrEmpty(playerId))
                Meet(playerId, packet, seat);
        }

        LastBattle.Remember(packet);
        QMAnalytic.CompleteMatchmaking();
    }

    protected override void OnCreated() => Listeners.Add(MessageType.OnPlayerConnectedServerBattle, _ => OnBattleConnected());

    /// <summary>A battle server that listens on all addresses of the game server's machine is found where that one is.</summary>
    private static string HostOf(BattleServerConnectionInfoPacket packet)
    {
        string host = packet.host?.Trim() ?? "";
        return host == IPAddress.Any.ToString() ? VNNetClient.Instance?.host ?? host : host;
    }

    private static void Meet(string playerId, BattleServerConnectionInfoPacket packet, int seat)
    {
        PlayerModel? player = VNPlayersManager.PlayerMe;

        if (player?.Id != playerId)
        {
            VNPlayersManager.Instance.otherPlayers[playerId] = player = new PlayerModel(playerId, At(packet.usernames) ?? "")
            {
                KingIdEquipped = At(packet.userKings),
                ArenaIdEquipped = At(packet.userArenas),
                AvatarIdEquipped = At(packet.userAvatars),
                AvatarFrameEquipped = At(packet.userAvatarFrames),
                Statistics = { Level = At(packet.userLevels), Rank = At(packet.userRanks) },
            };

            if (player.Nickname.Length == 0)
                BackEnd.Instance.Call(BackEndCalls.GetPlayerProfile, new(playerId), Introduce);
        }

        player.isVip = At(packet.vips);
        player.EquippedKingStar = Math.Max(At(packet.equippedKingStar), 1);

        T? At<T>(T[]? column) => seat < column?.Length ? column[seat] : default;
    }

    private static void Introduce(PlayerProfile profile)
    {
        if (!VNPlayersManager.Instance.otherPlayers.TryGetValue(profile.PlayerId, out var player))
            return;

        player.Nickname = profile.DisplayName;
        player.Statistics.Level = profile.Statistics.ValueOf(PFConstants.STAT_LEVEL, missing: 1);
        player.Statistics.Rank = profile.Statistics.ValueOf(PFConstants.STAT_RANK);
    }

    private void OnBattleConnected()
    {
        // A link that breaks and comes back during the fade must not begin it again.
        if (isLeaving)
            return;

        isLeaving = true;
        var prompts = World.Get<Prompts>();
        prompts.Play2D("SFX_Menu_Matched");
        prompts.ChangeBattle();

        prompts.FadeOut(() =>
        {
            prompts.HideLoading();

            // The match may have ended for him while it grew dark. Then its result is there already, and there is no way back.
            if (VNNetClient.Instance?.CurrentMatch is null)
            {
                isLeaving = false;
                prompts.FadeIn();
                return;
            }

            if (VNPlayersManager.PlayerMe is { } me)
                QMAnalytic.MatchPlayed(++me.Statistics.TotalMatches);

            prompts.DestroyAllDialogsLoaded();
            World.Scenes.Load(SceneName.Battle);
        });
    }
}
