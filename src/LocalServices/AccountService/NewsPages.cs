using System.Net;
using System.Text.Json.Nodes;
using Quellmark.Game.Account;
using Quellmark.Game.Resources;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.Web;

namespace Quellmark.LocalServices.AccountService;

/// <summary>The news in the mail. Each leads to a web page, which the services write themselves.</summary>
internal static class NewsPages
{
    private const string Path = "/news/";

    public static void Open(Services services) => services.Web.Get(Path + "*", call =>
    {
        if (ServicesContent.Tables.News[call.Name] is not { } news)
            return WebReply.Only(HttpStatusCode.NotFound);

        var terms = services.World.Terms;

        if (terms.Count == 0)
            Languages.Speak(services.World, Languages.Written);

        string title = WebUtility.HtmlEncode(terms.Translate(news.title));
        var paragraphs = terms.Translate(news.text).Split('\n').Select(line => $"<p>{WebUtility.HtmlEncode(line)}</p>");

        return WebReply.Text($"""
            <!doctype html>
            <title>{title}</title>
            <body style="max-width: 32em; margin: 4em auto; padding: 0 1em; font: 20px/1.5 sans-serif; background: #f6ecd8; color: #3a2a20">
            <h1>{title}</h1>
            {string.Join('\n', paragraphs)}
            """, "html");
    });

    /// <summary>The newest first. It opens by itself when it names the client's version.</summary>
    public static List<TitleNewsItem> List(Services services, Account reader, WebCall asker) =>
    [
        .. from news in ServicesContent.Tables.News.Records
           where news.day <= services.Now
           orderby news.day descending
           let address = $"http://{asker.Host}:{services.Deployment.WebPort}{Path}{news.id}"
           let version = IsInFront(news, reader, services.Now) ? services.Deployment.buildVersion : ""
           let body = new JsonObject { ["url"] = address, ["imgUrl"] = "", ["version"] = version, ["text"] = news.text }
           select new TitleNewsItem(news.id, news.title, body.ToJsonString(), DateTime.SpecifyKind(news.day, DateTimeKind.Utc)),
    ];

    /// <summary>A newcomer has enough to look at on his first day, so for him the days of old news count from his second.</summary>
    private static bool IsInFront(NewsRecord news, Account reader, DateTime now)
    {
        DateTime secondDay = reader.Created.Date.AddDays(1), from = news.day > secondDay ? news.day : secondDay;
        return from <= now && now < from.AddDays(news.daysInFront);
    }
}
