/*
 * Switches between two lists, of which one is visible at a time. ToggleTab is the way into both:
 * it records the tab, shows its list and fills it. Gifts are read from the player's account and
 * drawn again after a claim, a new inventory or a new catalogue; news come from QMDataManager, or
 * are requested if it has none yet. Answers can arrive late, so the filling methods check first
 * whether the dialog still exists.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>News and gifts. It always opens on the gifts.</summary>
public sealed class MailPopup : UIDialog
{
    private const int News = 0, Gifts = 1;

    private TabBar toggles = null!;
    private ListView<TitleNewsItem> news = null!;
    private ListView<PFGiftbox> gifts = null!;
    /// <summary>
    /// Starts at -1, which is neither tab.
    /// </summary>
    private int currentTab = -1;

    /// <summary>The news have been shown once. That first look leaves their badge alone.</summary>
    private bool IsInit;

    public void ToggleTab(int tab, bool force = false)
    {
        // Choosing the open tab again does nothing; Shown passes force, because the gifts must be
        // filled anew even if they were the tab left open.
        if (tab == currentTab && !force)
            return;

        // The tab must be recorded before anything is fetched, since FillNews drops its items
        // unless News is the current tab.
        toggles.Chosen = currentTab = tab;
        (news.Visible, gifts.Visible) = (tab == News, tab == Gifts);

        if (tab == News)
            FetchNews();
        else
            FillGifts();
    }

    protected override void Init()
    {
        toggles = new TabBar(Terms.Translate("UI_MAIL_NEWS"), Terms.Translate("UI_MAIL_GIFTS")) { Changed = tab => ToggleTab(tab) };
        toggles.Children[News].Add(new UINotifiyComponent(() => UINotificationManager.Instance._News.AmountUnRead));
        toggles.Children[Gifts].Add(new UINotifiyComponent(() => VNPlayersManager.PlayerMe?.giftboxes.Count ?? 0));

        news = new(item => new NewsRow(item), Terms.Translate("UI_MAIL_NO_NEWS"), guide: "Inkwell")
        {
            LastWord = Terms.Translate("UI_MAIL_NEWS_END"),
        };
        gifts = new(box => new GiftRow(box, claimed: FillGifts), Terms.Translate("UI_MAIL_NO_GIFTS"))
        {
            LastWord = Terms.Translate("UI_MAIL_GIFTS_END"),
        };
        Add(new DialogFrame(Terms.Translate("UI_HOME_MAIL"), toggles, news, gifts) { IsTall = true, Closed = CloseDialog });
        Listen(MessageType.OnGetUserInventorySuccess, _ => FillGifts());
    }

    protected override void Shown()
    {
        // A box does not know what it holds before the catalogue has come.
        QMDataManager.OnUpdateCatalogItemCompleted += FillGifts;
        ToggleTab(Gifts, force: true);
    }

    /// <summary>
    /// Undoes the subscription made in Shown. Without it each showing would add one more, and the
    /// event would keep calling a dialog that is hidden.
    /// </summary>
    protected override void Hidden() => QMDataManager.OnUpdateCatalogItemCompleted -= FillGifts;

    private void FillGifts()
    {
        // A box with neither a container nor tags is left out, as there would be nothing to show
        // in it. Without a player the list is empty.
        if (!IsDestroyed)
            gifts.Show(VNPlayersManager.PlayerMe?.giftboxes.Values.Where(box => box.container is not null || box.tags.Length > 0) ?? []);
    }

    private void FetchNews()
    {
        if (QMDataManager.news is { } known)
        {
            FillNews(known);
            return;
        }

        news.ShowLoading();
        // The failed list gets FetchNews as its retry, which looks for known news again before it
        // asks.
        QMDataManager.GetTitleNews(FillNews, onError: _ =>
        {
            if (!IsDestroyed)
                news.ShowFailed(FetchNews);
        });
    }

    private void FillNews(List<TitleNewsItem> items)
    {
        // The player may have gone to the gifts while the request ran. Returning here also leaves
        // IsInit and the badge untouched, so news that he did not see do not count as shown.
        if (IsDestroyed || currentTab != News)
            return;

        if (IsInit)
            UINotificationManager.Instance._News.MarkAsRead();

        IsInit = true;
        news.Show(items.Where(NewsRow.IsForThisPlayer));
    }
}
