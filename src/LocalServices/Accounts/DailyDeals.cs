using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Accounts;

/// <summary>The deals of a day: chests, an avatar, an arena, a king and emotes, and nothing that the player has no use for.</summary>
internal static class DailyDeals
{
    public static PFDailyDeal Draw(Account account, DateTime day)
    {
        // Dice of their own: merely looking at an account, which stores nothing, must show the deals that it will get.
        var dice = new GameRandom((ulong)day.Ticks, account.Id.Aggregate(0UL, (mixed, letter) => mixed * 31 + letter));
        var settings = ServicesContent.Settings;
        List<PFDailyDealDetail> deals = [];

        foreach (var category in QMConfigManager.Tables.configDailyDeal.Records.GroupBy(deal => deal.category))
        {
            var rows = category.ToList();
            int count = Math.Min(category.Key == ConfigDailyDealRecord.Chest ? settings.chestDeals : 1, rows.Count);

            while (count-- > 0)
            {
                var row = dice.PickWeighted(rows, deal => deal.rate);
                rows.Remove(row);

                // A deal's number names its day too, so that yesterday's list cannot buy from today's.
                if (Subject(row, [.. category], account, dice) is { } subject)
                    deals.Add(new PFDailyDealDetail { id = day.DayOfYear * 100 + deals.Count, cid = row.id, rid = subject });
            }
        }

        var emotes = Catalog.Of(CLASS_EMOTE).Where(emote => account.Holds(emote.Id) == 0).ToList();
        dice.Shuffle(emotes);

        return new PFDailyDeal
        {
            dt = Utils.TimeText(day),
            list = deals,
            emotes =
            [
                .. from emote in emotes.Take(settings.emoteDeals)
                   select new PFDailyDealDetail { id = emote.Number, cid = emote.Number, rid = emote.Id },
            ],
        };
    }

    /// <summary>What a deal sells. The deals of a category share its items among them: the dearer the deal, the rarer its share.</summary>
    private static string? Subject(ConfigDailyDealRecord deal, List<ConfigDailyDealRecord> category, Account account, GameRandom dice)
    {
        if (deal.category == ConfigDailyDealRecord.Chest)
            return deal.itemReward;

        var items = Chests.Collectable(deal.category, account).OrderBy(item => item.Rarity).ToList();
        int cheaper = category.Count(other => other.gemPrice < deal.gemPrice);

        // Nobody would pay a deal's price for the commonest king.
        items.RemoveAll(item => item.Class == CLASS_KING && item.Rarity == ItemRarity.Common);

        return items.Count == 0
            ? null
            : items[dice.Range(items.Count * cheaper / category.Count, items.Count * (cheaper + 1) / category.Count)].Id;
    }
}
