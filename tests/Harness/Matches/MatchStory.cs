using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>What every seat of a match has taken into the fights of each round, until its king fell.</summary>
public sealed class MatchStory
{
    private readonly List<Dictionary<QMGameManager, Note>> rounds = [];

    public MatchStory(World server, QMServerGameManager match) => server.Bus.Passing += message =>
    {
        // Every seat gets a message of its own.
        if (message.Type == MessageType.OnReadyPhase && rounds.Count < match.round && match.Pairing is { } pairing)
            rounds.Add(pairing.Bouts.ToDictionary(bout => bout.Opponent, bout => Note.Of(bout.Opponent, bout.Pieces)));
    };

    /// <summary>One note for each king who still stood in that round.</summary>
    public IEnumerable<Note> In(int round) => round <= rounds.Count ? rounds[round - 1].Values : [];

    public SeatStory Of(QMGameManager seat)
    {
        List<Note> notes = [.. rounds.Select(round => round.GetValueOrDefault(seat)).OfType<Note>()];
        var wins = notes.Select(note => note.Wins).Append(seat.winCount);
        return new SeatStory(NameOf(seat.Get<QMServerBotController>()?.Mind), notes, [.. wins.Zip(wins.Skip(1), (was, now) => now > was)]);
    }

    private static string NameOf(IBotMind? mind) => mind switch
    {
        null => "player",
        NormalBot normal => normal.Habits.Name,
        _ => "beginner",
    };

    /// <param name="Stars">Of all pieces on the board together.</param>
    /// <param name="Steps">Of all synergies together.</param>
    public sealed record Note(int Round, int HitPoints, int Wins, int Level, int Gold, int Pieces, int Stars, int Steps)
    {
        internal static Note Of(QMGameManager seat, List<PiecesInfo> pieces) => new(
            seat.round, seat.playerHP, seat.winCount, seat.playerLevel, seat.playerGold, pieces.Count, pieces.Sum(piece => piece.star),
            new Team(seat.piecesManager.OwnOnBoard().Select(Fighter.Of)).Steps);
    }
}

/// <param name="Kind">Of bot, or that it was a player.</param>
/// <param name="Notes">The first round's first.</param>
/// <param name="Won">For each of these rounds, whether the seat won it.</param>
public sealed record SeatStory(string Kind, IReadOnlyList<MatchStory.Note> Notes, IReadOnlyList<bool> Won)
{
    /// <summary>None after its king has fallen.</summary>
    public MatchStory.Note? In(int round) => Notes.ElementAtOrDefault(round - 1);
}
