using Quellmark.Game.Wire;

namespace Quellmark.Game.Badges;

public sealed class EmoteNotify() : NotificationNewItem("_EMOTE_NEWS")
{
    protected override IEnumerable<string> Known() => Belongings.Emotes;
}

public sealed class KingNotify() : NotificationNewItem("_KING")
{
    protected override IEnumerable<string> Known() => Belongings.Kings;
}

public sealed class SSRNotify() : NotificationNewItem("_SSR")
{
    public override int AmountUnRead => CountIn(IdsCaching, AllDataPlayerHad);

    protected override IEnumerable<string> Known() => Belongings.SsrPieces;
}

public sealed class AreanaNotify() : NotificationNewItem("_AREANA")
{
    protected override IEnumerable<string> Known() => Belongings.Arenas;
}

public sealed class NotifyGiftBox() : SeenList("_GIFTBOX")
{
    protected override IEnumerable<string> Known() => Belongings.GiftBoxes;
}

public sealed class NewsNotify() : SeenList("_NEWS")
{
    protected override IEnumerable<string> Known()
    {
        Belongings.AskForNews(Learn);
        return [];
    }
}

/// <summary>Points the player to the choice between the battle screen's two layouts, until he has made one.</summary>
public sealed class PopupMainmenuSettingNotify() : SeenList(Id)
{
    public const string Id = PlayerCache.MAIN_GAME_UI_VERSION;

    protected override IEnumerable<string> Known() => [Id];
}

public sealed class ShopNotify() : SeenList("_SHOP")
{
    /// <summary>Who opens the shop has seen all that is in it.</summary>
    public bool IsShopOn
    {
        get;
        set
        {
            if (field = value)
                MarkAsRead();
        }
    }

    protected override IEnumerable<string> Known() => Belongings.Offers();
}

/// <summary>Requests and suggestions; whoever hears of them fills <see cref="NotificationNewItem.AllDataPlayerHad"/>.</summary>
public sealed class FriendNotify() : SeenList("_FriendTab")
{
    /// <summary>Who has the list before him has seen all who are in it.</summary>
    public bool IsFriendTabOn
    {
        get;
        set
        {
            if (field = value)
                MarkAsRead();
        }
    }

    /// <summary>Unlike with the others of its sort, adding a friend means that he was seen.</summary>
    public override bool BeAdd(string id) => Store(id);

    public override bool Read(string id) => Drop(id);
}

/// <summary>A tab that counts what waits in the kinds below it. It stores nothing; mark those instead.</summary>
public sealed class ContainerTabNotify(params NotificationNewItem[] tabs) : NotificationNewItem("")
{
    public IReadOnlyList<NotificationNewItem> Tabs => tabs;

    public override int AmountUnRead
    {
        get
        {
            int sum = 0;

            foreach (var tab in tabs)
                sum += tab.AmountUnRead;

            return sum;
        }
    }
}
