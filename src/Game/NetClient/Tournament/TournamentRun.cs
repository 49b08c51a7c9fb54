using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public enum DaiLyTournamentState
{
    REQUIREMENT_NOT_STARTED_YET,
    REQUIREMENT_RANK,
    REQUIREMENT_GEM,
    CAN_JOIN,
    JOINED_AND_WIN,
    JOINED_AND_LOSE,
}

/// <summary>
/// The player's run in a daily tournament, while its popup is open: play on, pay to go on after a loss, or stop. Its values
/// are read from the player's model each time, so they follow every answer and push.
/// </summary>
public sealed class TournamentRun(ConfigDailyTournamentRecord config)
{
    /// <summary>An answer has changed the run, so the tournament's card is out of date.</summary>
    public event Action? Changed;

    /// <summary>The run has been stopped. The popup should go.</summary>
    public event Action? Ended;

    public ConfigDailyTournamentRecord config { get; } = config;

    public MatchSearch Search { get; } = MatchSearch.Open(isTournament: true);

    public PFDailyTournamentModel model => VNPlayersManager.PlayerMe?.TournamentModel.daily ?? new();

    public DaiLyTournamentState state => model.isLosed ? DaiLyTournamentState.JOINED_AND_LOSE : DaiLyTournamentState.JOINED_AND_WIN;

    public int requireGemToContinue => PriceToContinue(config, model);

    /// <summary>Every reward of the line is collected.</summary>
    public bool IsFinished => model.winCount >= config.CrowRewards.Count;

    public bool isWaitingForBattle => Search.CanCancel;

    /// <summary>The match in which the player sits belongs to his run. Nobody else tells him so, and he may come back to it.</summary>
    public static bool IsPlayed =>
        VNNetClient.Instance?.CurrentMatch is { } match && World.Current.Preferences.GetInt(SaveTag.LastRunMatch) == match;

    public static void Remember(int sessionId) => World.Current.Preferences.Set(SaveTag.LastRunMatch, sessionId);

    /// <summary>What card, popup and game server agree on.</summary>
    public static int PriceToContinue(ConfigDailyTournamentRecord config, PFDailyTournamentModel run) =>
        config.FindRequireGem(run.joinCount + 1);

    public bool IsCollected(int step) => step < model.winCount;

    /// <summary>For the battle button.</summary>
    /// <param name="askToContinue">After a loss: lets the player choose between <see cref="BuyContinue"/> and <see cref="Stop"/>.</param>
    public void Battle(Action askToContinue)
    {
        if (model.isLosed)
            askToContinue();
        else if (!IsFinished)
            Search.Begin();
    }

    public void BuyContinue() => VNNetClient.Ask<BuyContinueDailyTournamentResponse>(
        new BuyContinueDailyTournamentRequest(config.id, requireGemToContinue), _ => Changed?.Invoke());

    public void Stop() => VNNetClient.Ask<StopDailyTournamentResponse>(new StopDailyTournamentRequest(config.id), _ =>
    {
        Changed?.Invoke();
        Ended?.Invoke();
    });

    /// <summary>The popup has gone, by whichever way. A search ends with it, and a run that is won makes room for the next.</summary>
    public void Close()
    {
        if (isWaitingForBattle)
            Search.Cancel();

        Search.Close();

        if (IsFinished && model.curId == config.id)
            Stop();
    }
}
