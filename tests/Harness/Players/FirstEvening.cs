using Quellmark.Client.Tutorial;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// One newcomer and all that can happen to him in his first minutes. Whatever stops him is a <see cref="StuckException"/>.
/// </summary>
public sealed class FirstEvening : IDisposable
{
    private const string Name = "Ada";

    private readonly double secondsToRead;

    /// <param name="secondsToRead">How long he looks at each thing before he does it.</param>
    public FirstEvening(ulong seed, bool isWide = false, double secondsToRead = 0.2)
    {
        this.secondsToRead = secondsToRead;
        Evening = new Evening(seed) { WindowSize = isWide ? (1600, 900) : (540, 960) };
        Seat(Evening.Newcomer(Name));
    }

    public Evening Evening { get; }

    public Player Player { get; private set; } = null!;

    public Pupil Pupil { get; private set; } = null!;

    public double Seconds => Evening.Simulation.Network.Now;

    /// <summary>How his fights have ended.</summary>
    public List<BattleResult> Results { get; } = [];

    /// <summary>The services know his name, and that he has chosen it.</summary>
    public bool IsNamed =>
        Evening.Services.Account(Player.Id) is { Name: Name } account && account[PFConstants.STAT_COUNT_CHANGE_NAME] == 1;

    public void KillAndRestart() => Seat(Evening.Restart(Player));

    /// <summary>He goes on learning meanwhile, and presses what the boxes offer him.</summary>
    public void LoseServices(double seconds)
    {
        double end = Seconds + seconds;

        Evening.Services.Kill();
        Pupil.LearnUntil(() => Seconds >= end, "the services");
        Evening.Services.Restart();
    }

    /// <summary>
    /// The monkey takes no way out and ends no program: those have trials of their own. One that is through is called back, or it would
    /// sit down to a match.
    /// </summary>
    public void LetMonkeyLoose(ulong seed, double seconds)
    {
        var monkey = new Monkey(Player, seed)
        {
            Spares = control => control.Name == "Btn04" || Player.Sees("UIMessageBox") && SceneName.IsMenuScene && control.Name == "Btn02",
        };

        for (double end = Seconds + seconds; Seconds < end && !Pupil.IsThrough;)
            monkey.Play(seconds: 2);
    }

    /// <summary>From now on every fight that he may arrange himself finds his pieces on cells that the dice have chosen.</summary>
    public void ScatterPieces(ulong seed)
    {
        var (random, hub) = (new GameRandom(seed), Player.Ask(() => TutorialEntity.Instance!));

        hub.PlayController.TriggerEvent += (eveType, _) =>
        {
            if (eveType != EnumTutorialEvent.OnClickSkip || hub.QMGameManager is not { round: >= 3 } seat)
                return;

            foreach (var piece in seat.piecesManager.OwnOnBoard())
                seat.Move(piece, new Cell(random.Range(0, BoardGeometryHexagon.COLUMN), random.Range(0, BoardGeometryHexagon.ROW / 2)));
        };
    }

    public void Dispose() => Evening.Dispose();

    private void Seat(Player player)
    {
        (Player, Pupil) = (player, new Pupil(player) { SecondsToRead = secondsToRead });

        player.World.Bus.ListenNow(MessageType.OnFinishedRound, Results.Add, MessageType.DefaultQMGameManager);
    }
}
