/*
 * Shows one piece of news as a letter, with a button for its page and a switch that keeps it from
 * being shown again. Shown takes the parameters, marks the item as read, looks it up in
 * QMDataManager and builds the whole dialog anew. The switch changes only a field; Hidden compares
 * that field with what FirstNews has stored and writes the choice if it differs.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;

namespace Quellmark.Client.Menu;

/// <summary>
/// The page of a piece of news, opened with <see cref="WebViewParams"/>. News that bring their text along are read right here; the web
/// view opens the page of the others, and only when the player wants it to: whoever runs the services has chosen where it leads.
/// </summary>
public sealed class PopupWebView : UIDialog
{
    private const int LongestParagraph = 1000;

    private WebViewParams p = new("", "");
    /// <summary>
    /// The opposite of the switch: on means that the news will not be shown again.
    /// </summary>
    private bool willShowAgain = true;

    public void OnCloseClick() => CloseDialog();

    public void ToggleDontShow(bool isOn) => willShowAgain = !isOn;

    protected override void Shown()
    {
        p = Parameter as WebViewParams ?? new("", "");
        willShowAgain = !FirstNews.CheckNewBeRead(p.newsId);
        UINotificationManager.Instance._News.Read(p.newsId);

        var news = QMDataManager.news?.Find(item => item.NewsId == p.newsId);
        var body = news is null ? null : TitleNewBody.Read(news.Body);
        bool hasText = body is { text.Length: > 0 }, canOpen = SampleWebView.CanOpen(p.url);
        // The item's own text goes first. Without it the letter says that the page opens in the
        // browser, or, if there is no page that can be opened either, that loading failed.
        string text = Terms.Translate(hasText ? body!.text : canOpen ? "UI_NEWS_IN_BROWSER" : "UI_LIST_FAILED");

        var letter = new Column { Width = Length.Fill, Gap = 22 };
        string title = Terms.Translate(news?.Title ?? "UI_MAIL_NEWS");
        letter.Add(new OutsideLabel(title, NewsRow.LongestTitle) { Style = Theme.InkHeading with { Size = 64 }, Wraps = true });

        // Each line becomes a label of its own, so the limit of length holds for a paragraph and
        // not for the whole letter.
        foreach (string paragraph in text.Split('\n'))
            letter.Add(new OutsideLabel(paragraph, LongestParagraph) { Style = Theme.Ink with { Size = 44 }, Wraps = true });

        var dontShow = new Switch { Name = "DontShow", IsOn = !willShowAgain, Changed = ToggleDontShow };

        // The same dialog can be shown for another item, so the frame of the last one has to go
        // first.
        Children.Clear();
        Add(new DialogFrame(
            Terms.Translate("UI_MAIL_NEWS"),
            new NewsPicture(body?.imgUrl ?? ""),
            new ScrollArea { Width = Length.Fill, Height = Length.Fill, Box = Theme.Paper, Padding = 40, Children = { letter } },
            new ListRow(ListRow.Caption(new Label(Terms.Translate("UI_NEWS_DONT_SHOW"))), dontShow),
            new TextButton(Terms.Translate("UI_NEWS_OPEN_PAGE"), Theme.Calm, Signs.Globe)
            {
                Name = "OpenPage", At = Anchor.Center, Visible = canOpen, Pressed = () => SampleWebView.OpenWeb(p.url),
            })
        {
            IsTall = true,
            Closed = OnCloseClick,
        });
    }

    protected override void Hidden()
    {
        // The two are opposites, so being equal means that the choice has changed. If the item was
        // not excluded, willShowAgain starts as true; switching it on makes both false, and the
        // exclusion is stored.
        if (willShowAgain == FirstNews.CheckNewBeRead(p.newsId))
            FirstNews.Exclude(p.newsId, isExcluded: !willShowAgain);
    }
}
