using Quellmark.BattleServer;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Content;

namespace Quellmark.Harness;

// The way into a match, and a look behind its battle server's door.
public sealed partial class Evening
{
    /// <summary>Somebody who has just sat down to a match against bots: its first preparation has begun, and he sees his cards.</summary>
    /// <param name="hasTray">False chooses the layout whose shop opens over the board.</param>
    public Player JoinMatch(string name, bool hasTray = true)
    {
        var player = Join(name);
        player.World.Preferences.Set(PlayerCache.MAIN_GAME_UI_VERSION, hasTray ? 1 : 0);
        player.Do(() => MatchSearch.Open().Begin());
        player.WaitForCards();
        return player;
    }

    /// <summary>The match that a player is in, as its battle server has it.</summary>
    public QMServerGameManager MatchOf(Player player)
    {
        string id = player.Id;

        return Services.Launcher.Running.Select(server => server.Scene.Find<QMServerGameManager>())
            .LastOrDefault(match => match?.GetUserManagerByID(id) is not null) ?? throw new StuckException($"{player} is in no match.");
    }

    /// <summary>His seat on the battle server.</summary>
    public QMGameManager SeatOf(Player player) => MatchOf(player).GetUserManagerByID(player.Id)!;

    /// <summary>The seats of the others.</summary>
    public List<QMGameManager> RivalsOf(Player player)
    {
        var own = SeatOf(player);
        return [.. player.Ask(() => VNPlayersManager.Instance.otherPlayers.Keys.ToList()).Select(MatchOf(player).GetUserManagerByID)
            .OfType<QMGameManager>().Where(seat => seat != own)];
    }

    /// <summary>Changes his seat on the server, between fights, and waits until his screen shows it.</summary>
    /// <param name="change">Runs in the server's world; see <see cref="Staging"/>.</param>
    public void Stage(Player player, Action<QMGameManager> change)
    {
        var seat = SeatOf(player);

        using (seat.World.Enter())
            change(seat);

        player.Do(() => QMBattleClient.Instance!.Sync.Resume());
        player.WaitUntil(() => QMBattleClient.Instance!.Sync.IsSettled, "his seat");
        player.Wait(0.7);
    }

    /// <summary>Makes his match old enough to pay in full.</summary>
    public void Lengthen(Player player)
    {
        var match = MatchOf(player);

        using (match.World.Enter())
        {
            match.round = Math.Max(match.round, 2);
            match.matchLength = Math.Max(match.matchLength, ServicesContent.Settings.secondsToFullPay);
            match.World.Bus.Post(match, MessageType.OnRoundChangedToAPI);
        }
    }

    /// <summary>
    /// Lets his match end in this place, after a full length: those behind him give up, and unless he is the winner he does too. He
    /// sees the result.
    /// </summary>
    public void Finish(Player player, int place)
    {
        Lengthen(player);
        Retire(player, rivals: RivalsOf(player).Count + 1 - place);

        if (place > 1)
            player.Walk("Settings", "GiveUp", "Quit");

        player.WaitFor("ResultDialog");
    }

    /// <summary>Some of his rivals give up, one after another.</summary>
    public void Retire(Player player, int rivals)
    {
        var match = MatchOf(player);

        foreach (var seat in RivalsOf(player).TakeLast(rivals))
        {
            using (seat.World.Enter())
                match.Retire(seat);

            player.Wait(0.2);
        }
    }

    /// <summary>Makes the present round a late one: every king has a full board of merged pieces, and has been hurt.</summary>
    public void StageLateRound(Player player, int round = 20, int level = 10)
    {
        var (match, rivals) = (MatchOf(player), RivalsOf(player));

        Stage(player, own =>
        {
            match.round = round;

            foreach (var seat in rivals.Append(own))
            {
                (seat.round, seat.playerLevel, seat.playerGold) = (round, level, 34);
                seat.playerHP = seat.World.Random.Range(35, 95);
                seat.GiveArmy(level);
                seat.RenewShop();
            }
        });
    }
}
