using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The words that are said when something begins or is decided. One at a time, never in the pointer's way, and down at the bench: the
/// board belongs to those who stand on it.
/// </summary>
public sealed class Banners : Element
{
    private const float SecondsOfNews = 0.9f, SecondsOfResult = 2, SecondsToGo = 0.2f;
    private const float AirAtEdge = 24;

    private readonly Viewpoint view;
    private Element? shown;
    private Action? next;
    private float left;
    private bool isResult;

    public Banners(Viewpoint view)
    {
        this.view = view;
        Name = "Banner";
        IgnoresPointer = true;
        Align = Anchor.Top;
    }

    public void ShowRound(int round) => Announce($"{Terms.Translate("UI_ROUND")} {round}", Theme.Prepare, Signs.Crown);

    public void ShowWaiting() => Announce(Terms.Translate("UI_WAITING"), Theme.Prepare, Signs.Slow);

    public void ShowBattle() => Announce(Terms.Translate("UI_BATTLE"), Theme.Battle, Signs.Swords);

    /// <summary>Call it when the seat has counted the round: the gold shown is what the player is about to get.</summary>
    public void ShowResult(BattleResult result)
    {
        bool isWinRound = result == BattleResult.WIN;
        var ribbon = result switch
        {
            BattleResult.WIN => Ribbon(Terms.Translate("UI_HUD_ROUND_WON"), Theme.Gold, Signs.Trophy),
            BattleResult.DRAW => Ribbon(Terms.Translate("UI_HUD_ROUND_DRAWN"), Theme.Ready, Signs.Shield),
            _ => Ribbon(Terms.Translate("UI_HUD_ROUND_LOST"), Theme.Enemy, Signs.Skull),
        };
        var badge = new Row { Gap = 12, Align = Anchor.Center };

        badge.Add(new Pictogram(Signs.Coins) { Style = Theme.Strong, Color = Theme.Gold });
        badge.Add(new Label($"+{GoldSalary(isWinRound)}") { Name = "base", Style = Theme.Number, Color = Theme.Gold });

        if (!isWinRound && view.Own.totalHpLost < 0)
        {
            badge.Add(new Pictogram(Signs.King) { Style = Theme.Strong, Color = Theme.Bad, Margin = new Edges(20, 0, 0, 0) });
            badge.Add(new Label($"{view.Own.totalHpLost}") { Style = Theme.Number, Color = Theme.Bad });
        }

        ribbon.Add(badge);
        var banner = new Column { At = Anchor.Bottom, Align = Anchor.Bottom };

        // The shots of the winners go past it to the king.
        if (!isWinRound)
            (banner.At, banner.Align, banner.Margin) = (Anchor.BottomRight, Anchor.BottomRight, new Edges(0, 0, AirAtEdge, 0));

        if (!isWinRound && StreakBanner.HeatOf(view.Own.BrokenStreak) > 0)
            banner.Add(EndOfStreak(view.Own.BrokenStreak));

        banner.Add(ribbon);
        Show(banner, SecondsOfResult);
        badge.PopIn(delay: 0.25f);
        isResult = true;
    }

    protected override void Update(float seconds)
    {
        if (shown is null)
            return;

        left -= seconds;

        if (left < SecondsToGo)
            (shown.Alpha, shown.Offset) = (left / SecondsToGo, new Vector2(0, -200 * (SecondsToGo - left)));

        if (left > 0)
            return;

        Children.Clear();
        (shown, isResult, var waiting, next) = (null, false, next, null);
        waiting?.Invoke();
    }

    private Row EndOfStreak(int streak)
    {
        var line = HudLook.Line(12,
            HudLook.Sign(Signs.Flame, 44, Theme.Faint),
            new Label(Terms.Translate("UI_HUD_STREAK_OVER", streak)) { Style = Theme.Strong });
        (line.Name, line.Box) = ("StreakOver", Theme.Note(Theme.Faint));
        (line.Padding, line.Margin) = (new Edges(30, 14), new Edges(0, 0, 0, 12));
        return line;
    }

    private static Row Ribbon(string text, Color color, char sign) => new()
    {
        Box = Theme.Note(color) with { Radius = 70, Border = 6, Shadow = 40 },
        At = Anchor.Bottom,
        Height = 116,
        Margin = new Edges(0, 0, 0, 12),
        Padding = new Edges(64, 0),
        Gap = 26,
        Align = Anchor.Center,
        Children =
        {
            new Pictogram(sign) { Style = Theme.Strong with { Size = 68 }, Color = color },
            new Label(text) { Style = Theme.On(color, Theme.Title) with { Color = color.Lighter(0.6f), LowerColor = color } },
        },
    };

    // The gold of a won fight is paid at once, and not doubled when the clock has struck.
    private int GoldSalary(bool isWinRound) => view.Own.Income + (isWinRound ? view.Own.salaryGoldBattle : 0);

    // A result is read to its end; other news gives way.
    private void Announce(string text, Color color, char sign)
    {
        if (isResult)
            next = () => Announce(text, color, sign);
        else
            Show(Ribbon(text, color, sign), SecondsOfNews);
    }

    private void Show(Element banner, float seconds)
    {
        Children.Clear();
        Add(shown = banner);
        (left, next) = (seconds, null);
        banner.PopIn();
    }
}
