using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.Tutorial;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;

namespace Quellmark.Harness;

/// <summary>
/// Somebody at an <see cref="EveningTrial"/>. He has no script, because anything may happen to him at any time: he looks at his screen,
/// does what fits it, and looks again. When his client dies he starts it anew; when it only hangs he does not.
/// </summary>
internal sealed partial class Guest
{
    /// <summary>Seconds for which a screen may offer him nothing, and for which he looks for a match.</summary>
    private const double Patience = 60;

    private const int MostStumbles = 6;

    private readonly EveningTrial trial;
    private readonly GameRandom dice;
    private readonly string name;
    private readonly bool isNewcomer;
    private readonly Func<Player, Temper> temper;
    private Player? player;
    private double? idleSince;
    private int stumbles;

    public Guest(EveningTrial trial, string name, ulong seed)
    {
        (this.trial, this.name, dice) = (trial, name, new GameRandom(seed));
        isNewcomer = dice.Range(0, 6) == 0;
        temper = dice.Pick<Func<Player, Temper>>([it => new Careful(it), it => new Naive(it), it => new Mischief(it, dice.NextBits())]);

        if (isNewcomer)
            return;

        Id = Evening.Services.Running.Enrol(name, account =>
            (account[PFConstants.STAT_COUNT_CHANGE_NAME], account[PFConstants.STAT_COUNT_LOGIN]) = (1, 5));

        if (dice.Range(0, 3) > 0)
            Evening.Services.MakeRich(Id);

        // His next match brings a level with a chest.
        if (dice.Range(0, 2) == 0)
            Evening.Services.Change(Id, Society.JustBelow(level: 15));

        foreach (string friend in trial.Guests.Select(guest => guest.Id).OfType<string>())
            Evening.Befriend(Id, friend);

        trial.Books.Open(Id, name);
    }

    /// <summary>None until a newcomer has an account.</summary>
    public string? Id { get; private set; }

    /// <summary>None while it does not run.</summary>
    public World? Client => Evening.Simulation.Worlds.FirstOrDefault(world => world.Name == name);

    /// <summary>The evening is over, and he sits in front of the bare menu with nothing pending.</summary>
    public bool IsHome { get; private set; }

    /// <summary>His match is found and he is not at its table yet, or it has just ended for him.</summary>
    public bool IsAtThreshold => Client is not null && player?.Ask(() =>
        QMBattleClient.IsInstanceValid && MainGameUI.Instance is not { gameManager: { round: > 0, isEndGame: false } }) == true;

    public string View => $"In {player?.World.Scenes.Active} there is to read: {string.Join(" | ", player?.Texts.TakeLast(30) ?? [])}";

    private Evening Evening => trial.Evening;

    private Player Player => player!;

    private UIManager UI => Player.Ask(() => UIManager.Instance);

    /// <summary>He had asked for a party, his mail, a gift or a chest just before an old result came.</summary>
    private bool IsResultBehind => UI.uiDialogManager.rectView.Children.OfType<UIDialog>().LastOrDefault(dialog => dialog.IsOpen)
        is { dialogName:
            UIDialogName.PopupPlayWithFriend or UIDialogName.PopupMail or UIDialogName.PopupReward or UIDialogName.PopupOpenChest };

    private bool IsClosingTime => trial.Now >= trial.ClosingTime;

    public void Spend()
    {
        trial.Wait(dice.Range(0f, 12));
        trial.Count(isNewcomer ? "newcomers" : "regulars");

        while (!trial.Guests.TrueForAll(guest => guest.IsHome))
        {
            try
            {
                IsHome = Act();
                stumbles = 0;
            }
            catch (StuckException stuck)
            {
                Stumble(stuck);
            }
        }
    }

    /// <summary>What he sees must be what the store has. Then he closes his window.</summary>
    public void CheckAndLeave()
    {
        Player.IsDisturbed = null;

        try
        {
            Ledger.Check(Evening, Player);
        }
        catch (StuckException wrong)
        {
            trial.Fault(wrong.Message);
        }

        var (me, account) = (Player.Ask(() => VNPlayersManager.PlayerMe!.Statistics), Evening.Services.Account(Id!));
        var stored = (account[PFConstants.STAT_LEVEL], account[PFConstants.STAT_EXP], account[PFConstants.STAT_RANK_POINT]);

        if ((me.Level, me.Exp, me.RankPoint) is var shown && shown != stored)
            trial.Fault($"{name} has the level, experience and points {shown}, the store {stored}.");

        foreach (int match in matchesPlayed.Except(resultsSeen).Where(match => Evening.Services.Running.Matches.SeatOf(match, Id!) != null))
            trial.Fault($"{name} has never been shown the result of match {match}.");

        Player.Do(Player.World.Quit);
    }

    public override string ToString() => name;

    /// <summary>Does one thing; true when there is nothing left to do.</summary>
    private bool Act()
    {
        player?.IsDisturbed = null;

        if (Client is null)
            StartClient();
        else if (UI.messageBox.Newest is { } message)
            Answer(message);
        else if (WhatFits() is { } deed)
            Do(deed);
        else if (IsFree)
            return RestAtHome();
        else
            Idle();

        return false;
    }

    private void StartClient()
    {
        trial.Wait(player is null ? 0 : dice.Pick([1, 5, 40]) * dice.Value);
        trial.Note($"{name} starts his client");
        (idleSince, IsHome, Evening.WindowSize) = (null, false, dice.Range(0, 3) == 0 ? (1600, 900) : (540, 960));

        player = player is not null ? Evening.Restart(player)
            : isNewcomer ? Evening.Newcomer(name, Equip)
            : Evening.Arrive(name, Equip);
    }

    private void Equip(World world)
    {
        world.Stepped += Notice;

        if (isNewcomer)
            return;

        world.Preferences.Set(SaveTag.CustomUID, name);
        world.Preferences.Set(PlayerCache.MAIN_GAME_UI_VERSION, dice.Range(0, 2));
    }

    private void Notice()
    {
        if (Id is null && VNPlayersManager.PlayerMe is { } me)
            trial.Books.Open(Id = me.Id, name);

        if (SceneName.IsBattleScene && QMBattleClient.IsInstanceValid && !matchesPlayed.Contains(QMBattleClient.Instance!.roomId))
            matchesPlayed.Add(QMBattleClient.Instance.roomId);

        // Results that he has missed come one after another, the newest first.
        bool wasShown = isResultShown;
        isResultShown = UIManager.Instance.IsDialogActivating(UIDialogName.ResultDialog);

        if (isResultShown && !wasShown && matchesPlayed.Except(resultsSeen).ToList() is [.., int last])
            resultsSeen.Add(last);
    }

    private Action? WhatFits() => Player.Ask<Action?>(() =>
        UI.IsDark || UI.onLoading ? null
        : Player.Sees("Interlude") ? WatchVideo
        : isNewcomer && (SceneName.IsTutorialScene || SceneName.IsMenuScene) && !new Pupil(Player).IsThrough ? Learn
        : UI.IsDialogActivating(UIDialogName.ResultDialog) && !IsResultBehind ? ReadResult
        : SceneName.IsBattleScene ? temper(Player).IsOver ? null : Play
        : SceneName.IsMenuScene ? WhatFitsTheMenu()
        : null);

    /// <summary>A message or another scene takes his mind off it.</summary>
    private void Do(Action deed)
    {
        var (scene, before) = (Player.World.Scenes.Active, Player);
        idleSince = null;
        IsHome = false;
        before.IsDisturbed = () => before.World.Scenes.Active != scene || UIManager.Instance.messageBox.Newest is not null;
        deed();
    }

    private void Idle()
    {
        if (trial.Now - (idleSince ??= trial.Now) > Patience + (trial.IsCalm ? 0 : Patience))
            throw new InvalidOperationException($"{name} has been kept waiting since {idleSince:F2}. {View}");

        Player.Wait(0.3);
    }

    /// <summary>What has come between excuses a failure. The same screen in his way again and again does not.</summary>
    private void Stumble(StuckException stuck)
    {
        bool isExcused = Client is null || player is null || Player.IsDisturbed is { } isDisturbed && Player.Ask(isDisturbed);
        IsHome = false;

        if (!isExcused)
        {
            trial.Note($"stumbled: {stuck.Message}");
            trial.Count("stumbles");

            if (++stumbles == MostStumbles)
                throw stuck;
        }

        // He may have had a piece in his hand.
        player?.World.Input.Post(new(InputKind.PointerUp, default));
    }

    private void Answer(MessageItem message)
    {
        trial.Note($"{name} reads \"{message.message}\"");
        (idleSince, IsHome) = (null, false);
        Player.Wait(dice.Pick([1, 1, 8]) * dice.Range(0.5f, 1));
        Player.IsDisturbed = () => UIManager.Instance.messageBox.Newest != message;

        // He stays in the game, and at a login there is nothing to do but to try again.
        bool refuses = message.message == Player.World.Terms.Translate("UI_EXIT_CONFIRM")
            || message.buttons == Buttons.RetryCancel && Player.World.Scenes.Active != SceneName.Login && dice.Range(0, 4) == 0;

        // Who cancels the way back to his match has said that he wants to hear no more of it.
        if (refuses && message.buttons == Buttons.RetryCancel && Player.Ask(() => QMBattleClient.Instance?.roomId) is { } match)
            resultsSeen.Add(match);

        Player.Press(Player.Find($"UIMessageBox/{(refuses ? "Btn03" : message.buttons == Buttons.StaySkip ? "Btn04" : "Btn02")}"));
    }
}
