/*
 * Builds one row of the news list from the item and from the JSON in its body, which TitleNewBody
 * reads. The body supplies the picture, the first line of text and the page to open, while title
 * and day come from the item itself. IsForThisPlayer is the filter that MailPopup applies before
 * it makes any rows.
 */
using System.Globalization;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>A piece of news under its picture. One that has a page opens it.</summary>
public sealed class NewsRow : ListRow
{
    public const int LongestTitle = 80;

    public NewsRow(TitleNewsItem news)
    {
        (Name, Padding) = (news.NewsId, 20);
        var body = TitleNewBody.Read(news.Body);
        var unread = UINotificationManager.Instance._News;

        if (body is null)
            RXDebug.LogError($"Wrong JSON format {news.Title}");
        else if (body.url.Length > 0)
            Pressed = () => UIManager.Instance.ShowDialog(UIDialogName.PopupWebView, new WebViewParams(body.url, news.NewsId));

        string firstLine = body is { text.Length: > 0 } ? Terms.Translate(body.text).Split('\n')[0] : "";
        // In a date format the slash stands for the separator of the culture, so the invariant one
        // is needed to get real slashes on every machine.
        string day = news.Timestamp.ToString("dd/MM/yyyy", CultureInfo.InvariantCulture);
        var title = new OutsideLabel(Terms.Translate(news.Title), LongestTitle) { Wraps = true };

        Line.Add(new Column
        {
            Width = Length.Fill,
            Gap = Theme.Gap,
            Children =
            {
                new NewsPicture(body?.imgUrl ?? "")
                {
                    Children = { new Chip(day, Theme.Quiet, Signs.Calendar) { At = Anchor.TopRight, Margin = 14 } },
                },
                new Row
                {
                    Width = Length.Fill,
                    Padding = new Edges(12, 0, 12, 8),
                    Gap = Theme.Gap,
                    Align = Anchor.Left,
                    Children =
                    {
                        Caption(title, firstLine.Length > 0 ? new OutsideLabel(firstLine, 2 * LongestTitle) { Wraps = true } : null),
                        new Pictogram(Signs.Next) { Style = Theme.Strong with { Size = 48 }, Visible = Pressed is not null },
                    },
                },
            },
        });

        // Passed as a function, so the mark can go once the item has been read, without a new row.
        Add(new NewMark(() => unread.IsNew(news.NewsId)));
    }

    /// <summary>News may be meant for one version of the game, and none are written for Korean and Japanese machines.</summary>
    public static bool IsForThisPlayer(TitleNewsItem news) => Device.Current.Language is not ("ko" or "ja")
        && (TitleNewBody.Read(news.Body) is not { version.Length: > 0 } body
            || body.version == World.Current.Get<Deployment>().buildVersion);
}
