using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Bench;

/// <summary>One fight between two sets of pieces, all at the same star, and how it went.</summary>
/// <param name="Arrange">What the fight has besides the pieces, as in <see cref="Fight"/>.</param>
/// <param name="Handicap">Changes the own units before the synergies are given.</param>
/// <param name="IsWatched">Somebody looks out for faults.</param>
/// <param name="FramesASecond">Of the machine that plays it.</param>
internal sealed record Meeting(
    int[] Own, int[] Other, int Star, ulong Seed,
    Action<QMGameManager>? Arrange = null, Action<AIController>? Handicap = null, bool IsWatched = false,
    int FramesASecond = 30)
{
    private const float SecondsOfGifts = 3.5f; // from the synergies and the kings' first gifts to the call to arms

    /// <summary>Of the pieces of either side in their order, where they do not all have the same.</summary>
    public IReadOnlyList<int>? Stars { get; init; }

    public BattleResult Result { get; private set; }

    public float Seconds { get; private set; }

    public IReadOnlyList<string> Faults { get; private set; } = [];

    /// <summary>Plays on all cores. The same meetings end the same way every time.</summary>
    public static List<Meeting> PlayAll(IEnumerable<Meeting> meetings)
    {
        var all = meetings.ToList();
        Parallel.ForEach(all, meeting => meeting.Play());
        return all;
    }

    /// <summary>How often the side that has a piece wins against a side that has not, in percent. A draw is half a win.</summary>
    public static double ShareOf(int id, IEnumerable<Meeting> meetings)
    {
        var scores = from meeting in meetings
                     let isOwn = meeting.Own.Contains(id)
                     where isOwn != meeting.Other.Contains(id)
                     select isOwn ? meeting.Score : 1 - meeting.Score;

        return 100 * scores.DefaultIfEmpty(0.5).Average();
    }

    /// <summary>How often the own side wins, in percent.</summary>
    public static double ShareOfOwn(IEnumerable<Meeting> meetings) => 100 * meetings.Average(meeting => meeting.Score);

    private double Score => Result switch
    {
        BattleResult.WIN => 1,
        BattleResult.LOSE => 0,
        _ => 0.5,
    };

    private void Play()
    {
        // Other dice than those that have drawn the armies, or a star would say who acts first.
        var world = FightBench.NewWorld(~Seed);
        using var _ = world.Enter();
        var fight = new Fight(world, Place(Own), Place(Other), Arrange, SecondsOfGifts);
        GiveAnew(fight.Seat);
        var watch = IsWatched ? new FightWatch(fight) : null;
        (Result, Seconds, Faults) = (fight.Run(1f / FramesASecond), fight.Seconds, watch?.Faults ?? []);

        void GiveAnew(QMGameManager seat)
        {
            if (Handicap is null)
                return;

            // A new set-up takes away what the units have been given.
            seat.piecesManager.InitOnBattlePhase();
            seat.piecesManager.listChessOnBoard.FindAll(unit => unit.isPlayer).ForEach(Handicap);
            seat.buffList.StartBuff();
        }

        List<PiecesInfo> Place(int[] ids) => Army.Place([.. ids.Select((id, place) => (id, Stars?[place] ?? Star))], world.Random);
    }
}
