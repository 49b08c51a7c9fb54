using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>What the page of a piece of news is opened with.</summary>
public sealed record WebViewParams(string url, string newsId);

/// <summary>What a piece of news carries as its body. A member that is missing reads as empty.</summary>
/// <param name="text">The term of what its page says, for news that can be read without leaving the game.</param>
public sealed record TitleNewBody(string url, string imgUrl, string version, string text)
{
    /// <summary>None for a text that is no JSON object.</summary>
    public static TitleNewBody? Read(string? json)
    {
        if (ObjectIn(json) is not { } body)
            return null;

        return new(Member(nameof(url)), Member(nameof(imgUrl)), Member(nameof(version)), Member(nameof(text)));

        // Whatever else it holds is for others.
        string Member(string name) => body[name] is { } member && member.GetValueKind() == JsonValueKind.String ? $"{member}" : "";
    }

    private static JsonObject? ObjectIn(string? json)
    {
        try
        {
            return JsonNode.Parse(json ?? "") as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>The newest piece of news opens by itself, once in a run, unless the player has asked not to see it again.</summary>
public static class FirstNews
{
    private const string ExcludedKey = "newIdExclude";

    public static void Show()
    {
        if (QMDataManager.IsShowFirstNews)
            return;

        if (QMDataManager.news is { } known)
            Show(known);
        else
            QMDataManager.GetTitleNews(Show, onError: null);
    }

    public static bool CheckNewBeRead(string newsId) => Excluded().Contains(newsId);

    /// <summary>For the page's "do not show again".</summary>
    public static void Exclude(string newsId, bool isExcluded = true)
    {
        var ids = Excluded().Where(id => id != newsId).Concat(isExcluded ? [newsId] : []).Distinct();
        World.Current.Preferences.Set(ExcludedKey, AccountJson.Write(ids.ToList()));
        World.Current.Preferences.Save();
    }

    private static List<string> Excluded() => AccountJson.Read<List<string>>(World.Current.Preferences.GetText(ExcludedKey)) ?? [];

    private static void Show(List<TitleNewsItem> news)
    {
        // The answer may come when the player is already at a table.
        if (news is not [var first, ..] || CheckNewBeRead(first.NewsId) || MainMenuUI.Instance is null)
            return;

        if (TitleNewBody.Read(first.Body) is not { } body)
        {
            World.Current.Log.Warning("news Body is not a valid JSON");
            return;
        }

        QMDataManager.IsShowFirstNews = true;

        if (body.version == World.Current.Get<Deployment>().buildVersion)
            UIManager.Instance.ShowDialog(UIDialogName.PopupWebView, new WebViewParams(body.url, first.NewsId));
    }
}
