using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>
/// What a seat's pieces may come to: each kind counts by its stars and by the copies towards the next one, and only as many kinds as
/// will soon have a place on the board count fully.
/// </summary>
public sealed class Prospects
{
    /// <summary>For each coin, a card that adds less is not worth its place on the bench.</summary>
    public const float LeastGain = 0.05f;

    private const int PlacesAhead = 2;
    private const float ShareOnBench = 0.15f;

    // Two thirds of a star are not worth two thirds of what it brings.
    private const float ShareOfHope = 0.8f;

    private readonly int places;
    private readonly float loyalty;
    private readonly EClass favourite;
    private readonly float love;
    private readonly int druids;
    private readonly Dictionary<int, int> cards;
    private readonly List<float> worths;
    private readonly Fighter[] team;

    private Prospects(IReadOnlyCollection<Fighter> owned, int places, float loyalty, EClass favourite, float love)
    {
        (this.places, this.loyalty, this.favourite, this.love) = (places, loyalty, favourite, love);
        druids = favourite == EClass.Druid ? owned.Where(IsFavourite).DistinctBy(druid => druid.Id).Count() : 0;
        cards = owned.GroupBy(piece => piece.Id).ToDictionary(kind => kind.Key, kind => kind.Sum(piece => CardsFor(piece, piece.Star)));

        var kinds = owned.DistinctBy(piece => piece.Id).OrderByDescending(piece => WorthOf(piece, cards[piece.Id])).ToList();
        worths = kinds.ConvertAll(piece => WorthOf(piece, cards[piece.Id]));
        team = [.. kinds.Take(places)];
    }

    private float LeastInTeam => worths.Count < places ? 0 : worths[places - 1];

    /// <param name="loyalty">As for a <see cref="Team"/>.</param>
    /// <param name="favourite">Collected before all others. Bots have none. Who loves Druids also knows that two copies of them are enough.</param>
    /// <param name="love">How many times as much as others a favourite is worth to him.</param>
    public static Prospects Of(QMGameManager seat, float loyalty = 1, EClass favourite = EClass.None, float love = 1) =>
        new([.. seat.OwnPieces.Select(Fighter.Of)], Math.Min(seat.playerLevel + PlacesAhead, seat.maxLevelKing), loyalty, favourite, love);

    /// <summary>What one more card would add; a piece for one coin is worth 1. Whoever is new may also bring company, or break it.</summary>
    public float GainBy(Fighter card)
    {
        int copies = cards.GetValueOrDefault(card.Id);
        float gain = Difference(WorthOf(card, copies), WorthOf(card, copies + 1));

        if (team.Length < 2 || copies > 0)
            return gain;

        Fighter[] then = team.Length < places ? [.. team, card] : [.. team[..^1], card];
        int company = new Team(then).Steps - new Team(team).Steps;
        return gain + loyalty * Team.ShareOfStep(then.Length) * company * worths.Take(places).Sum();
    }

    /// <summary>What would be gone with a piece.</summary>
    public float LossBy(Fighter piece) =>
        Difference(WorthOf(piece, cards[piece.Id] - CardsFor(piece, piece.Star)), WorthOf(piece, cards[piece.Id]));

    /// <summary>One more card completes a star at once.</summary>
    public bool IsStar(Fighter card)
    {
        int then = cards.GetValueOrDefault(card.Id) + 1;
        return then == CardsFor(card, 2) || then == CardsFor(card, 3);
    }

    /// <summary>What one more place on the board would add.</summary>
    public float GainByPlace(int level) => worths.Count > level ? worths[level] : 1;

    private bool IsFavourite(Fighter unit) => (unit.Classes & favourite) != 0;

    private float Difference(float before, float after) =>
        Math.Max(0, after - Math.Max(before, LeastInTeam)) + ShareOnBench * (after - before);

    private float WorthOf(Fighter unit, int copies)
    {
        if (copies <= 0)
            return 0;

        var (forTwo, forThree) = (CardsFor(unit, 2), CardsFor(unit, 3));
        var (one, two, three) = (WorthAt(1), WorthAt(2), WorthAt(3));

        float worth = copies >= forThree ? three
            : copies >= forTwo ? two + ShareOfHope * (three - two) * (copies - forTwo) / (forThree - forTwo)
            : one + (two - one) * (copies - 1) / (forTwo - 1);

        return IsFavourite(unit) ? love * worth : worth;

        float WorthAt(int star) => (unit with { Star = star }).Strength;
    }

    /// <summary>How many cards make a piece of so many stars.</summary>
    private int CardsFor(Fighter unit, int star) => (star, IsFavourite(unit) ? druids : 0) switch
    {
        (1, _) => 1,
        (2, >= 2) => 2,
        (2, _) => 3,
        (_, >= 4) => 4,
        (_, >= 2) => 6,
        _ => 9,
    };
}
