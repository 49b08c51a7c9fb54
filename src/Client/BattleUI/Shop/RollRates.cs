using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>How likely a card of each price is at the king's level, and last the chance of one that only its owner can draw.</summary>
public sealed class RollRates : UITooltipComponent
{
    private const int Tiers = 5;

    private readonly QMGameManager seat;
    private int level;

    public RollRates(QMGameManager seat) : base(() => Explanations.Rates(seat))
    {
        this.seat = seat;
        Name = "RollRates";
    }

    /// <summary>The share of each tier in a hundred rolls, from the rolls at which the next tier begins.</summary>
    public static int[] SharesOf(IEnumerable<int> thresholds)
    {
        int[] ends = [.. thresholds, 100];
        return [.. Enumerable.Range(0, Tiers).Select(tier => tier >= ends.Length ? 0 : ends[tier] - (tier == 0 ? 0 : ends[tier - 1]))];
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        if (seat.playerLevel == level)
            return;

        level = seat.playerLevel;
        var thresholds = seat.PoolData.Data.ChessDrawChanceByLevel.GetValueOrDefault(level) ?? [];
        var rates = HudLook.FullLine(0, [.. SharesOf(thresholds.Keys).Select((share, tier) => Rate((ItemRarity)tier, $"{share}%"))]);
        rates.Add(Rate(ItemRarity.Ultimate, seat.PoolData.GetDisplaySSRChancePercent(seat.GetSSRInfo())));
        Children.Clear();
        Add(rates);
    }

    // What an owner reads is longer than the rest, and would be smaller than that in an equal share of a narrow row.
    private static Row Rate(ItemRarity rarity, string chance) => new()
    {
        Width = chance.EndsWith('%') ? Length.Fill : Length.Fit,
        Gap = 6,
        Align = Anchor.Center,
        Alpha = chance == "0%" ? 0.4f : 1,
        Children =
        {
            new Element { Width = 18, Height = 24, Box = new BoxStyle { Color = Theme.Rarity(rarity), Radius = 5 } },
            new Label(chance) { Style = Theme.Small with { Size = 30 } },
        },
    };
}
