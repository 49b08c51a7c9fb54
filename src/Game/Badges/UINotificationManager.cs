using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Badges;

public enum TargetNotify
{
    GIFTBOX = 1,
    NEWS = 2,
    MailTab = 3,
    EMOTE = 4,
    KING = 8,
    AREANA = 16,
    SSR = 32,
    ChessTab = 44,
    FRIEND = 64,
    GLOBALCHAT = 128,
    SOCIAL = 192,
    SHOP = 256,
    MAINMENUSETTING = 512,
}

/// <summary>Everything that the player has not looked at yet, by kind. Nobody needs to be told of a change: badges ask.</summary>
public sealed class UINotificationManager
{
    public readonly EmoteNotify _Emotes = new();
    public readonly NotifyGiftBox _GiftBox = new();
    public readonly NewsNotify _News = new();
    public readonly KingNotify _KingNotify = new();
    public readonly SSRNotify _SSR = new();
    public readonly AreanaNotify _ArenaNotify = new();
    public readonly ShopNotify _Shop = new();
    public readonly PopupMainmenuSettingNotify _MainMenuSetting = new();
    public readonly FriendNotify _FriendTab = new();
    public readonly ContainerTabNotify _ChessTab, _MailTab, _Social;

    private PlayerMeModel? loadedFor;

    public UINotificationManager()
    {
        _ChessTab = new(_KingNotify, _Emotes);
        _MailTab = new(_GiftBox, _News);
        _Social = new(_FriendTab);
        World.Current.Bus.ListenNow(MessageType.OnOpenChest, grants => grants.ForEach(Instance.AddItem));

        // Boxes also come long after the login, with a level or a season, and count once the catalogue has said what they hold.
        World.Current.Bus.ListenNow(MessageType.OnGetUserInventorySuccess, _ => _GiftBox.LoadData());
        QMDataManager.OnUpdateCatalogItemCompleted += _GiftBox.LoadData;
    }

    /// <summary>After every login, the first who asks makes it look at the new player.</summary>
    public static UINotificationManager Instance
    {
        get
        {
            var badges = World.Current.Get<UINotificationManager>();

            if (badges.loadedFor != Belongings.Player)
                badges.LoadData();

            return badges;
        }
    }

    private NotificationNewItem[] CatalogKinds => [_Emotes, _GiftBox, _News, _KingNotify, _SSR, _ArenaNotify];

    public NotificationNewItem? KindOf(TargetNotify target) => target switch
    {
        TargetNotify.GIFTBOX => _GiftBox,
        TargetNotify.NEWS => _News,
        TargetNotify.MailTab => _MailTab,
        TargetNotify.EMOTE => _Emotes,
        TargetNotify.KING => _KingNotify,
        TargetNotify.AREANA => _ArenaNotify,
        TargetNotify.SSR => _SSR,
        TargetNotify.ChessTab => _ChessTab,
        TargetNotify.FRIEND => _FriendTab,
        TargetNotify.SOCIAL => _Social,
        TargetNotify.SHOP => _Shop,
        TargetNotify.MAINMENUSETTING => _MainMenuSetting,
        _ => null,
    };

    /// <summary>Gives a granted item its badge, unless the player had one like it.</summary>
    public void AddItem(string itemId, string? itemClass)
    {
        NotificationNewItem? kind = itemClass switch
        {
            "Emote" when QMConfigManager.Tables.configEmoteShop.GetConfigByCatalogId(itemId) is { IsDefault: false } => _Emotes,
            "King" => _KingNotify,
            "SSR" => _SSR,
            "GiftBox" => _GiftBox,
            "Arena" when QMConfigManager.Tables.configArena.GetConfigByCatalogId(itemId) is not null => _ArenaNotify,
            _ => null,
        };

        if (kind is not null && (kind == _GiftBox || !kind.AllDataPlayerHad.Contains(itemId)))
            kind.BeAdd(itemId);
    }

    public void AddItem(ItemGrantResponse grant)
    {
        if (grant is { id: not null, instanceId.Length: > 0 })
            AddItem(grant.id, grant.itemClass);
    }

    public void AddItem(ItemInstance item)
    {
        if (item is { ItemId: not null, ItemInstanceId.Length: > 0 })
            AddItem(item.ItemId, item.ItemClass);
    }

    public void MarkAsReadAllCatalogItem()
    {
        foreach (var kind in CatalogKinds)
            kind.MarkAsRead();
    }

    private void LoadData()
    {
        loadedFor = Belongings.Player;

        foreach (var kind in (NotificationNewItem[])[.. CatalogKinds, _Shop, _MainMenuSetting, _FriendTab])
            kind.LoadData();

        // Who has chosen the other layout knows of the choice.
        if (World.Current.Preferences.GetInt(PopupMainmenuSettingNotify.Id, 1) == 0)
            _MainMenuSetting.Read(PopupMainmenuSettingNotify.Id);
    }
}
