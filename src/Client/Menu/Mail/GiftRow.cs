/*
 * Draws one gift box and claims it when its button is pressed. The constructor turns the box into
 * a list of rewards once, and that list serves the cells, the large showpiece and, after the
 * claim, the popup of what was won. The server's answer adds only what came out of a chest. When
 * the claim has succeeded, the row calls back to its owner, which can then fill its list anew.
 */
using System.Globalization;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>A gift box: the card that came with it, what it holds, and how long it waits.</summary>
public sealed class GiftRow : ListRow
{
    private const float CellSize = 150;
    private const int LongestText = 300;

    private readonly string giftboxItemId;
    private readonly List<Reward> rewardList;
    private readonly Action claimed;

    public GiftRow(PFGiftbox box, Action claimed)
    {
        (giftboxItemId, rewardList, this.claimed) = (box.instanceId, [.. RewardsIn(box)], claimed);
        (Name, Padding) = (box.itemId, 26);

        // The cells shrink so that many fit side by side: up to four rewards keep the full 150
        // (760 / 5 = 152), while five get 760 / 6, about 127 each.
        var rewards = new RewardRow(rewardList, Math.Min(CellSize, 760f / (rewardList.Count + 1)));
        // Worked out once, when the row is built; the chip below goes on showing this same text
        // until the list makes a new row.
        string left = Utils.GetStringTimeByTimeSpan(GlobalTimer.timeServer, box.timeExpired, showDay: true).Trim();
        // The showpiece is the last reward, so the order in which RewardsIn yields decides it. An
        // empty box, or a reward without a look, gets the surprise picture.
        var best = rewardList is [.., var last] ? ItemLook.Find(last.itemClass, last.itemCatalogId) : null;

        var card = new Column
        {
            Width = Length.Fill,
            Box = Theme.Paper,
            Padding = new Edges(30, 24),
            Gap = 10,
            Rotation = 1,
            Children =
            {
                new OutsideLabel(Terms.Translate(box.title ?? "")) { Style = Theme.InkHeading },
                new OutsideLabel(Terms.Translate(box.description ?? ""), LongestText) { Style = Theme.Ink, Wraps = true },
            },
        };

        var foot = new Row { Width = Length.Fill, Align = Anchor.Left };
        foot.Add(Chip.EndsIn(() => left));
        foot.Add(new Element { Width = Length.Fill });
        foot.Add(new TextButton(Terms.Translate("UI_CHEST_OPEN"), Theme.Confirm, Signs.Gift)
        {
            Name = "Open", Width = 360, Pressed = OnClaimClick,
        });

        Line.Add(new Column
        {
            Width = Length.Fill,
            Gap = Theme.WideGap,
            Align = Anchor.Center,
            Children =
            {
                new Row
                {
                    Width = Length.Fill,
                    Gap = Theme.Gap,
                    Align = Anchor.Left,
                    Children = { new Showpiece((best ?? ItemLook.Surprise).Sprite, size: 260) { Width = 280 }, card },
                },
                rewards,
                foot,
            },
        });
    }

    /// <summary>
    /// Nothing is shown or removed before the server has agreed. The chest is revealed from the
    /// callback of the reward popup, while claimed runs as soon as that popup has been asked for.
    /// </summary>
    public void OnClaimClick() => VNNetClient.Ask<ClaimGiftBoxResponse>(new ClaimGiftBoxRequest(giftboxItemId), response =>
    {
        PopupReward.Toast(Terms.Translate("UI_CLAIM_SUCCESS"));

        // A frame is not handed over: he wears it already.
        var goods = rewardList.FindAll(reward => reward.itemClass != ItemLook.Frame);
        UIManager.Instance.ShowRewardPopup(goods, _ => PopupOpenChest.Reveal(response.packet.chestRewardResponse), isGranted: true);
        claimed();
    });

    /// <summary>
    /// Yields currencies, then items, then the frame, then the chest. The constructor shows the
    /// last one large, so a new kind of reward must be put in with that in mind.
    /// </summary>
    private static IEnumerable<Reward> RewardsIn(PFGiftbox box)
    {
        foreach (var (currency, amount) in box.container?.VirtualCurrencyContents ?? [])
            yield return new Reward(currency, "", $"{amount}");

        // Items that the catalogue does not know are skipped, which is why MailPopup fills its
        // gifts again once the catalogue has come.
        foreach (var item in (box.container?.ItemContents ?? []).Select(QMDataManager.GetCatalogItemById).OfType<CatalogItem>())
            yield return new Reward(item.ItemClass, item.ItemId, "");

        // One that is less than his own is not put on, so it is no gift.
        if (int.TryParse(box.customData?.GetValueOrDefault(PFConstants.ITEM_AVA_FRAME), CultureInfo.InvariantCulture, out int frame)
            && QMConfigManager.Tables.configLeaguesReward.IsWorthy(frame, VNPlayersManager.PlayerMe?.AvatarFrameEquipped ?? 0))
            yield return new Reward(ItemLook.Frame, $"{frame}", "");

        // The tags serve as the id of the chest, so a box without a container can still hold
        // something.
        if (box.tags.Length > 0)
            yield return new Reward(PFConstants.CLASS_CHEST, box.tags, "");
    }
}
