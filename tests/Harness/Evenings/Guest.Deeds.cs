/*
 * Chooses and performs what a simulated player does in the menu, the lessons, a match and the
 * screens after it. WhatFits asks WhatFitsTheMenu for the menu's deed, Do runs it under a fresh
 * IsDisturbed, and Act then looks at the screen again, so a deed need not finish what it began and
 * may leave a dialog for a later GoBack. A StuckException from a deed goes to Stumble, whereas the
 * InvalidOperationExceptions thrown here pass that catch and end Spend. The fields partySince and
 * searchSince carry waiting times from one look to the next.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;

namespace Quellmark.Harness;

// What he does on each screen.
internal sealed partial class Guest
{
    /// <summary>The buttons that lead from the home tab to something bought or claimed.</summary>
    private static readonly string[][] errands =
    [
        ["Tabs/Shop", PFConstants.CHEST_GOLD, "Buy"], ["Tabs/Shop", PFConstants.CHEST_PLATINUM, "Buy"], ["Tabs/Shop", "KingDeal", "Buy"],
        ["Tabs/Shop", "ChestDeal", "Buy"], ["Tabs/Shop", "EmoteDeal", "Buy"], ["Tabs/Shop", Boosters.Exp, "Buy"],
        ["Tabs/Shop", Boosters.Crown, "Buy"], ["Tabs/Shop", "gold_pack1", "Yes"], ["Tabs/Shop", "Trade1/Exchange", "Buy"],
        ["CrownChest"], ["FreeChest"], ["Mail", "Open"], ["Quest", "Watch"],
        ["Tabs/Collection", "Pages/Kings", "KingEquipped", "PopupKingInfo/Upgrade"],
    ];

    /// <summary>
    /// Kept in order of play, because Notice takes the last match not yet in resultsSeen when a
    /// result opens. CheckAndLeave reports what is left over.
    /// </summary>
    private readonly List<int> matchesPlayed = [];
    private readonly HashSet<int> resultsSeen = [];
    /// <summary>
    /// The state at the previous Notice, so that a result counts once when its dialog opens and not
    /// at each step while it stays open.
    /// </summary>
    private bool isResultShown;
    private bool hasShopped;
    private double partySince, searchSince;

    /// <summary>In the menu, linked, and with no match on its way to him.</summary>
    private bool IsFree => Player.Ask(() => SceneName.IsMenuScene && !UI.IsDark && !UI.onLoading && !QMBattleClient.IsInstanceValid
        && VNNetClient.Instance!.IsConnectedServerAPI && Player.World.Scene.Find<LastBattle>() is not { IsAsking: true });

    private Action? WhatFitsTheMenu()
    {
        // Both clocks move along while there is no party or no visible search, and so stop at the
        // last look before one began. If he looks at 104.5 without a party and at 105 with one,
        // partySince stays 104.5.
        var (menu, party) = (MainMenuUI.Instance, Player.World.Scene.Find<Party>());
        (partySince, searchSince) = (party is null ? trial.Now : partySince, menu?.matchmakingUI.Visible != true ? trial.Now : searchSince);

        // The first arm that fits wins. The party popup must come before the GoBack arm, which
        // would close it like any other dialog. Null after closing time is what lets Act reach
        // RestAtHome. In the last draw, a 4 that misses the tournament falls on to Gather, or to a
        // short wait for a newcomer or a lone guest.
        return menu is null || QMBattleClient.IsInstanceValid ? null
            : menu.matchmakingUI.Visible ? WaitForMatch
            : UI.IsDialogActivating(UIDialogName.PopupPlayWithFriend) && party is not null ? () => KeepCompany(party)
            : Player.Sees("Invitation/Accept") && !UI.isAnyDialogShown ? AnswerInvitation
            : UI.isAnyDialogShown || menu.battleTab.chooseType.IsShown ? GoBack
            : menu.scrollController.currentTabIndex != MenuTab.Battle ? () => Follow(["Tabs/Battle"])
            : IsClosingTime || !IsFree ? null
            : !hasShopped ? Shop
            : Player.Sees("Mail/Badge") && dice.Range(0, 6) == 0 ? () => Follow(["Mail", "Open"])
            : dice.Range(0, 11) switch
            {
                < 3 => Shop,
                3 => Romp,
                4 when dice.Range(0, 2) == 0 => EnterTournament,
                < 6 when !isNewcomer && trial.Guests.Count > 1 => Gather,
                < 7 => () => Player.Wait(dice.Range(1f, 6)),
                _ => Search,
            };
    }

    /// <summary>
    /// Only a Control that is disabled is turned down; anything else that is seen counts as
    /// offered.
    /// </summary>
    private bool IsOffered(string button) =>
        Player.Ask(() => Player.Sees(button) && Player.Find(button) is not Control { IsEnabled: false });

    private bool RestAtHome()
    {
        // Being at rest is not being kept waiting, so the idle clock is cleared. The second look
        // after the pause catches whatever came meanwhile; before closing time WhatFits still
        // finds a deed here, so he cannot be home yet.
        idleSince = null;
        Player.Wait(1);
        return trial.IsCalm && IsFree && UI.messageBox.Newest is null && WhatFits() is null;
    }

    private void Learn()
    {
        var pupil = new Pupil(Player) { SecondsToRead = 0.2 };

        // Only a frail king can fall in the lessons. They begin again with the next start.
        if (Player.World.Scenes.Active == SceneName.Tutorial && Player.Sees("Headline") && Player.TextOf("Headline") == "Place 2")
        {
            Player.Do(Player.World.Quit);
            trial.Wait(1);
        }
        else if (Player.World.Scenes.Active == SceneName.Tutorial && pupil.IsAsked && dice.Range(0, IsClosingTime ? 3 : 25) == 0)
        {
            pupil.TakeTheWayOut();
        }
        else if (!pupil.Act())
        {
            Player.Wait(0.3);
        }
    }

    private void WatchVideo() => Player.WaitUntilGone("Interlude");

    private void GoBack()
    {
        Player.Back();
        Player.Wait(0.5);
    }

    private void Shop()
    {
        // Set before the errand, so that one which gets stuck does not make shopping compulsory
        // again.
        hasShopped = true;
        Follow(dice.Pick(errands));
    }

    private void EnterTournament()
    {
        Follow(["Tabs/Events", "Tournament1", "PopupDailyTournament/Battle"]);
        Player.Wait(Player.Sees("PopupDailyTournament") ? 12 : 0);
    }

    /// <summary>As far as it goes: a thing may be locked, sold out or too dear.</summary>
    private void Follow(string[] errand)
    {
        trial.Note($"{name} goes for {string.Join(", ", errand)}");

        // Each button is looked for only after the one before it has had time to act. If the pack
        // in the shop is disabled, he has merely opened the shop tab.
        foreach (string button in errand)
        {
            if (!IsOffered(button))
                return;

            Player.Press(button);
            Player.Wait(0.7);
        }
    }

    private void Romp()
    {
        trial.Note($"{name} romps");
        new Monkey(Player, dice.NextBits()).Play(seconds: 8);
    }

    private void Search()
    {
        trial.Note($"{name} looks for a match");
        Player.Walk("Play", "Match");
        Player.Wait(0.3);
    }

    private void WaitForMatch()
    {
        // The clock runs from the later of the search and the calm, so time lost to mishaps is not
        // held against the game. Searching since 100 with calm from 130, he gives up after 190.
        if (trial.IsCalm && trial.Now - Math.Max(searchSince, trial.CalmSince) > Patience)
            throw new InvalidOperationException($"{name} has looked for a match since {searchSince:F2}. {View}");

        if (dice.Range(0, 60) == 0)
            Player.Back();

        Player.Wait(0.5);
    }

    private void Gather()
    {
        trial.Note($"{name} gathers a party");
        Player.Walk("Play", "Party", "Seat1");
        Player.Wait(0.7);

        // The query is lazy: each invite button is checked just before its press, when the earlier
        // presses have already had their effect. The names come from Guest.ToString.
        foreach (string invite in trial.Guests.Select(friend => $"{friend}/Invite").Where(IsOffered))
            Player.Press(invite);
    }

    private void AnswerInvitation()
    {
        Player.Wait(0.5);

        // Looked for again, because the invitation may have gone during the pause.
        if (Player.Sees("Invitation/Accept"))
            Player.Press(IsClosingTime || dice.Range(0, 6) == 0 ? "Invitation/Refuse" : "Invitation/Accept");

        Player.Wait(1);
    }

    private void KeepCompany(Party party)
    {
        // Counted from before the party existed, and not restarted when matchmaking begins. At 12
        // seconds the holder of the key starts the match; beyond 30 without matchmaking anybody
        // leaves; in matchmaking the limit is 120 seconds, and only in calm.
        double waited = trial.Now - partySince;

        if (party.isMatchMaking)
        {
            if (trial.IsCalm && trial.Now - Math.Max(partySince, trial.CalmSince) > 2 * Patience)
                throw new InvalidOperationException($"{name} has waited in his party since {partySince:F2}. {View}");
        }
        else if (Player.Sees("InvitePopup") || IsClosingTime || waited > 30)
        {
            Player.Back();
        }
        else if (party.isMeKey && waited > 10)
        {
            trial.Count("parties of two and more", party.Others.Any(other => other is not null) ? 1 : 0);
            Player.Press("PopupPlayWithFriend/Battle");
        }

        Player.Wait(0.7);
    }

    private void Play()
    {
        // The monkey may have left something open.
        if (UI.isAnyDialogShown)
            GoBack();
        else if (dice.Range(0, 40) == 0)
            Player.Walk("Settings", "GiveUp", "Quit");
        else
            PlayRound();
    }

    private void PlayRound()
    {
        // The predicate set by Do is kept in a local, because the new one calls it; reading the
        // property inside the lambda would make it call itself.
        var (table, isDisturbed) = (Player.Table, Player.IsDisturbed!);
        double end = trial.Now + 2 * Patience;

        Player.IsDisturbed = () => isDisturbed() || UI.IsDialogActivating(UIDialogName.ResultDialog)
            || (trial.Now < end ? false : throw new InvalidOperationException($"Round {table.round} of {name} has no end. {View}"));

        // Only the present round is played, then Act looks again, which gives dialogs and the
        // chance of giving up their turn between rounds.
        temper(Player).PlayMatch(lastRound: table.round);
        Player.Wait(0.1);
    }

    private void ReadResult()
    {
        Player.Wait(1);

        // The popups are dismissed before the result's own buttons are tried. If nothing is
        // pressed, the next look brings him here again while the result stays open.
        if (Player.Sees("PopupLevelUp") || Player.Sees("PopupRankUp") || Player.Sees("PopupRankDown") || Player.Sees("PopupStatistics"))
            GoBack();
        else if (Player.Sees("ResultDialog/Ads") && dice.Range(0, 3) == 0)
            Player.Press("ResultDialog/Ads");
        else if (Player.Sees("ResultDialog/Continue"))
            Player.Press("ResultDialog/Continue");
        else if (dice.Range(0, 2) == 0)
            Player.Press("Headline");
    }
}
