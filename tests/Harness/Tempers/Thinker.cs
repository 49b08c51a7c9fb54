using Quellmark.BattleServer;
using Quellmark.Client.BattleUI;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// Somebody who thinks: he asks of every card, level and new shop what it would add to the team that he could have soon, and spends
/// his gold where it adds most. He is a level ahead from the first rounds on. In a preparation he does no more than a person can.
/// </summary>
public sealed class Thinker(IHand hand, Thinker.Style style) : Careful(hand)
{
    private const int MovesInPreparation = 15, MovesForFormation = 3;
    private const int CheapCard = 2; // new cards that he cannot pay for are of no use

    // For each coin. A card that adds so much goes before the savings.
    private const float GoodGain = 0.2f;

    private static readonly int[] roundOfLevel = [0, 1, 2, 3, 3, 5, 8, 12, 15, 19, 24];

    private (int Round, int Moves) done;

    private int Savings => Table.playerHP < Desperate ? 0 : Math.Clamp(8 * (Table.round - 4), 0, style.Purse) / 10 * 10;

    private bool IsLevelDue => Table.playerLevel < Table.maxLevelKing && Table.round >= roundOfLevel[Table.playerLevel + 1];

    protected override bool Move()
    {
        if (done.Round != Table.round)
            done = (Table.round, 0);

        done.Moves++;
        return done.Moves <= MovesInPreparation && base.Move();
    }

    protected override Func<bool>? Decide() =>
        FillBoard() ?? (done.Moves <= MovesInPreparation - MovesForFormation ? GoShopping() : null)
        ?? (style.HasOneTank ? SwapInBehindTank() : SwapInBetterPiece()) ?? StandInFormation();

    /// <summary>His toughest fighter stands in front, and behind him the strongest of all others, whatever they are.</summary>
    private Func<bool>? SwapInBehindTank()
    {
        List<AIController> pieces = [.. Board, .. Bench];
        var tank = pieces.Where(BelongsInFront).MaxBy(piece => piece.Home.attribute.maxHP);
        var team = pieces.OrderByDescending(piece => piece == tank).ThenByDescending(WorthOf).Take(Board.Count).ToList();

        return team.Find(Bench.Contains) is { } newcomer && Board.Find(piece => !team.Contains(piece)) is { } leaving
            ? () => Do(() => Hand.Put(newcomer, DropSpot.Of(leaving).Cell!.Value))
            : null;

        float WorthOf(AIController piece) =>
            Fighter.Of(piece).Strength * ((piece.Home.Classes & style.Favourite) != 0 ? style.Love : 1);
    }

    private Func<bool>? GoShopping()
    {
        var prospects = Prospects.Of(Table, favourite: style.Favourite, love: style.Love);

        var wish = (from card in Cards
                    let gain = prospects.GainBy(Fighter.Of(card))
                    where gain > Prospects.LeastGain * card.cost
                        && card.cost <= Table.playerGold - (gain > GoodGain * card.cost ? 0 : Savings)
                    orderby gain / Math.Max(1, card.cost) descending
                    select card).FirstOrDefault();

        bool isStar = wish is not null && prospects.IsStar(Fighter.Of(wish));

        if (!isStar && IsLevelDue && Table.OwnPieces.Count >= Table.playerLevel && Table.playerGold >= Table.expBundleCost)
            return () => Do(Hand.BuyExp);

        return (wish is not null ? BuyOrMakeRoom(wish, prospects) : null) ?? SpendSurplus(prospects);
    }

    private Func<bool>? BuyOrMakeRoom(UnitInfoData card, Prospects prospects)
    {
        if (!Table.chessBoard.IsFull)
            return () => Do(() => Hand.Buy(card.id));

        var least = Bench.Where(piece => piece.Home.Id != card.id).MinBy(piece => prospects.LossBy(Fighter.Of(piece)));
        return least is not null && prospects.LossBy(Fighter.Of(least)) < prospects.GainBy(Fighter.Of(card))
            ? () => Do(() => Hand.Sell(least))
            : null;
    }

    private Func<bool>? SpendSurplus(Prospects prospects)
    {
        int surplus = Table.playerGold - Savings;

        if (surplus >= Table.expBundleCost && GainByLevel(prospects) >= GainByNewCards(prospects))
            return () => Do(Hand.BuyExp);

        return surplus >= Table.rerollGold + CheapCard && Table.playerLevel >= style.LevelForCards ? AskForCards : null;
    }

    private bool AskForCards()
    {
        Do(Hand.Reroll);
        Hand.WaitUntil(() => IsOver || !Table.IsAwaitingShop, "new cards");
        return true;
    }

    /// <summary>For each coin that the next level costs.</summary>
    private float GainByLevel(Prospects prospects) => Table.playerLevel >= Table.maxLevelKing ? 0
        : prospects.GainByPlace(Table.playerLevel) / Math.Max(1, Table.ExpNeeded - Table.playerExp);

    /// <summary>For each coin that a new shop and the good cards in it cost, by the odds that the shop shows.</summary>
    private float GainByNewCards(Prospects prospects)
    {
        float gain = 0, cost = Table.rerollGold;
        var steps = (Table.PoolData.Data.ChessDrawChanceByLevel.GetValueOrDefault(Table.playerLevel) ?? []).OrderBy(step => step.Key);
        var (tier, from) = (1, 0);

        foreach (var (until, next) in steps.Append(new(100, 0)))
        {
            var units = QMConfigManager.Tables.configUnitData.Records.Where(unit => unit.isLock == 0 && unit.level == tier).ToList();
            float cardsOfEach = ChessPool.ShopSize * (until - from) / 100f / units.Count;

            foreach (var unit in units.Select(unit => Fighter.Of(new UnitInfoData(unit))))
            {
                if (prospects.GainBy(unit) is var more && more > Prospects.LeastGain * unit.Price)
                    (gain, cost) = (gain + cardsOfEach * more, cost + cardsOfEach * unit.Price);
            }

            (tier, from) = (next, until);
        }

        return gain / cost;
    }

    /// <param name="Purse">So much gold he keeps for the interest, while his king is well.</param>
    /// <param name="LevelForCards">From this level on he pays for new cards.</param>
    /// <param name="Favourite">See <see cref="Prospects"/>.</param>
    /// <param name="Love">See <see cref="Prospects"/>.</param>
    /// <param name="HasOneTank">One fighter in front is enough for him.</param>
    public sealed record Style(int Purse, int LevelForCards, EClass Favourite = EClass.None, float Love = 1, bool HasOneTank = false)
    {
        public static Style Plain { get; } = new(Purse: 50, LevelForCards: 8);

        public static Style Druidic { get; } = new(Purse: 0, LevelForCards: 4, EClass.Druid, Love: 2.5f);

        /// <summary>The gold that others save buys him levels and copies. If he loved Hunters more, he would miss better pieces.</summary>
        public static Style Hunting { get; } = new(Purse: 20, LevelForCards: 8, EClass.Hunter, Love: 1.25f, HasOneTank: true);
    }
}
