/*
 * Holds one row for each seat and fills them from the top in the order of the standings. Init
 * fills them from the known players once the start delay has passed, and every round result does
 * so again; both go through Fill. The rows look back at currentAtkingOp to tell whom the own army
 * is fighting, and PlayerStrip draws its tiles from the same rows.
 */
using Quellmark.Client.UI;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>The players of the match in the order of their places, as the last round has left them.</summary>
public sealed class UIMatchInfo : SidePanel
{
    // What the players look like is still on its way when the scene begins.
    private const float SecondsBeforeInit = 1;

    private readonly Viewpoint view;
    private readonly double initTime;

    public UIMatchInfo(Viewpoint view) : base("Players", Signs.People, () => view.Own.World.Terms.Translate("UI_HUD_PLAYERS"))
    {
        this.view = view;
        initTime = view.Own.World.Clock.Time + SecondsBeforeInit;
        winStreakNoti = new StreakBanner(view.Own);
        Rows =
        [
            .. from i in Enumerable.Range(0, GameConst.Seats)
               select new PlayerInfoComponent(view, this) { Name = $"Player{i}", Visible = false },
        ];

        foreach (var row in Rows)
            contents.Add(row);

        // This one is filtered to the own seat, since it sets whom the own army fights; the round
        // result below concerns all players and is taken unfiltered.
        Listen(MessageType.OnAttackingOpponent, CheckEnableFightingAnim, view.Own.MessageFilter);
        Listen(MessageType.OnRoundResult, OnRoundResult);
    }

    /// <summary>Those that nobody fills are not visible.</summary>
    public IReadOnlyList<PlayerInfoComponent> Rows { get; }

    /// <summary>The screen gives it its place over the board.</summary>
    public StreakBanner winStreakNoti { get; }

    /// <summary>The rows have been filled once.</summary>
    public bool isInit { get; private set; }

    public string? currentAtkingOp { get; private set; }

    /// <summary>
    /// A null id keeps the last known opponent instead of clearing it.
    /// </summary>
    public void CheckEnableFightingAnim(string? id) => currentAtkingOp = id ?? currentAtkingOp;

    public void Init()
    {
        // Update calls this in every frame after the delay. If a round result has come earlier,
        // Fill has already set isInit, and the starting values must not overwrite real ones.
        if (isInit)
            return;

        // OfType below drops players that are null. Until a result comes, all share the starting
        // hit points, the own level and a streak of 0.
        IEnumerable<PlayerModel?> players = [VNPlayersManager.PlayerMe, .. VNPlayersManager.Instance.otherPlayers.Values];
        Fill(players.OfType<PlayerModel>().Select(player => (player, view.Own.gamPhaseConfig.startingHP, view.Own.playerLevel, 0)));
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        if (view.Own.World.Clock.Time >= initTime)
            Init();
    }

    private void OnRoundResult(BattleRoundResultPacket results)
    {
        List<(PlayerModel, int, int, int)> standings = [];

        // The index is taken before anyone is skipped, because it also addresses the other lists
        // of the packet. If the player at index 2 is unknown, the one at index 3 still reads
        // kingHPs at 3, though he moves up into the third row.
        foreach (var (i, id) in (results.userPFIDs ?? []).Take(GameConst.Seats).Index())
        {
            if (VNPlayersManager.Instance.GetPlayerModelByID(id) is not { Nickname.Length: > 0 } player)
                continue;

            if (player.IsPlayerMe)
                view.Own.World.Preferences.Set(PlayerCache.MATCH_RANK, i + 1);

            // A missing list counts as 0 hit points and no streak, and further down as level 1.
            int hp = results.kingHPs?.ElementAtOrDefault(i) ?? 0, streak = results.streaks?.ElementAtOrDefault(i) ?? 0;
            winStreakNoti.Check(player.Nickname, view.Own.WinsInARow(player.Id, streak, hp));
            standings.Add((player, hp, results.levels?.ElementAtOrDefault(i) ?? 1, streak));
        }

        Fill(standings);
        var over = (results.userPFIDs ?? []).Zip(results.battleResult ?? []).Where(fight => fight.Second != BattleResult.NONE);

        // This has to follow Fill, as it compares with the ids that LoadUI has just put into the
        // rows.
        foreach (var row in Rows)
            row.HasResult = over.Any(fight => fight.First == row.playerId);
    }

    /// <summary>Shows these players, from the first place down.</summary>
    public void Fill(IEnumerable<(PlayerModel Player, int HP, int Level, int Streak)> standings)
    {
        // Hides all first, since LoadUI shows a row again and Zip ends with the shorter side: five
        // standings leave just the first five rows visible.
        foreach (var row in Rows)
            row.Visible = false;

        foreach (var (row, (player, hp, level, streak)) in Rows.Zip(standings))
        {
            row.LoadUI(player.Id, player.Nickname, hp, level, player.Statistics.Rank, player.AvatarIdEquipped, player.AvatarFrameEquipped,
                player.isVip, streak);
        }

        isInit = true;
    }
}
