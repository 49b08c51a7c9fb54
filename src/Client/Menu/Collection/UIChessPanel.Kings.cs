using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

// The page of the kings. Cards ask for stars and copies by themselves; only who stands on which shelf has to be told.
public sealed partial class UIChessPanel
{
    private TileShelf kingList = null!, kingUncollectedList = null!;

    private static NotificationNewItem NewKings => UINotificationManager.Instance._KingNotify;

    /// <summary>Sorts all kings anew, by what the inventory holds.</summary>
    public void InitKing()
    {
        var kings = QMConfigManager.Tables.configKing.Records.Select(king => new Royalty(king)).ToLookup(king => king.IsCollected);
        kingList.Fill(kings[true].Select(king => new UIKingComponent(king)));
        kingUncollectedList.Fill(kings[false].Select(king => new UIKingComponent(king)));
    }

    /// <summary>An item has come into the inventory. Anything but a king who was missing changes nothing here.</summary>
    public void GrantKing(string? catalogItemId)
    {
        if (catalogItemId is null || !kingUncollectedList.Holds(catalogItemId))
            return;

        NewKings.BeAdd(catalogItemId);
        InitKing();
    }

    /// <summary>A king has left the inventory. His mark goes with him: nobody could press it away any more.</summary>
    public void RevokeKing(string catalogItemId)
    {
        NewKings.Read(catalogItemId);
        InitKing();
    }

    private CollectionPage KingsPage()
    {
        int all = QMConfigManager.Tables.configKing.Records.Count;
        kingList = new TileShelf("Collected", Terms.Translate("UI_COLLECTED"), columns: 3, () => $"{kingList.Count}/{all}")
        {
            Vacant = Signs.King,
        };

        kingUncollectedList = new TileShelf(
            "NotCollected", Terms.Translate("UI_NOT_COLLECTED"), columns: 3, help: Terms.Translate("UI_COLLECTION_FIND_HELP"));

        InitKing();
        Listen(MessageType.OnGrantNewItem, GrantKing);
        Listen(MessageType.OnClaimedGiftBoxSuccess, _ => InitKing());
        Listen(MessageType.OnGetUserInventorySuccess, _ => InitKing());
        Listen(MessageType.OnExchangeItemSuccess, OnExchanged);

        var gifts = new Column { Name = "GiftsInWords", Width = Length.Fill, Gap = Theme.Gap, VisibleWhen = () => Canvas!.IsWide };

        return new CollectionPage("KingsPage", kingList, kingUncollectedList) { Head = { Children = { new KingBanner(gifts), gifts } } };
    }

    private void OnExchanged(ExchangeItemPacket trade)
    {
        GrantKing(trade.newItemId);

        foreach (string id in trade.itemRevokes ?? [])
            RevokeKing(id);
    }
}
