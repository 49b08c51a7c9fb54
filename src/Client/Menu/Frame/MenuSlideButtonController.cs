/*
 * Draws the lower bar and its tabs, which widen and lift their signs as they are chosen.
 * MenuScrollController sets Chosen and listens to Changed, and both speak in page indices. Most
 * badges follow a notify target given to AddTab; the one on Events shows a number counted here.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>The lower edge of the menu: its rooms side by side. The open one is wider and stands out.</summary>
public sealed class MenuSlideButtonController : TabRow
{
    public const float BarHeight = 176;

    private const float Rise = 34, Broadest = 1900;

    private static readonly Vector2 atCorner = new(-20, 14);
    private static readonly BoxStyle bar = Theme.Panel with { Radius = 0, Border = 5, Shadow = 26, ShadowOffset = new(0, -6), Bevel = 8 };
    private static readonly BoxStyle mark = Theme.Pressable(Theme.Secondary, 40) with { ShadowOffset = new(0, 2), Bevel = 12 };

    public MenuSlideButtonController()
    {
        (Name, Width, Height, At, BlocksPointer) = ("Tabs", Length.FillTo(Broadest), BarHeight, Anchor.Bottom, true);

        // The order must match MenuTab's constants and the list of pages in MainMenuUI: Events
        // comes fifth because MenuTab.Event is 4.
        AddTab("Shop", "UI_TAB_SHOP", Signs.Shop, TargetNotify.SHOP);
        AddTab("Collection", "UI_TAB_COLLECTION", Signs.Pieces, TargetNotify.ChessTab);
        AddTab("Battle", "UI_TAB_BATTLE", Signs.Gate, news: null);
        AddTab("Social", "UI_TAB_SOCIAL", Signs.People, TargetNotify.SOCIAL);
        AddTab("Events", "UI_TAB_EVENTS", Signs.Calendar, news: null);

        // Shared by the badge, which only reads it, and the habit, which counts anew at intervals.
        int free = 0;
        // Finds Events only as long as it is the tab added last.
        var events = Children[^1];
        events.Add(new UINotifiyComponent(() => free) { Offset = atCorner });
        events.Habits.Add(new Repeating(() => free = FreeEntries(), period: 1));
    }

    protected override void Draw(Painter painter)
    {
        // Both run on beyond the edges of the window.
        painter.Box(new Rect(-2000, 0, Size.X + 4000, Size.Y + 20), bar);
        // Painted after the bar, so that the mark lies on it, and begun 34 above the bar's upper
        // edge.
        DrawMark(painter, mark, -Rise, Size.Y + Rise + 50);
    }

    /// <summary>
    /// Zero without a player or while the tournaments are locked, so the count itself can rely on
    /// both.
    /// </summary>
    private static int FreeEntries() =>
        VNPlayersManager.PlayerMe is { } me && FeatureUnlockComponent.IsUnlocked(ConfigFeatureUnlock.DailyTournament)
            ? TournamentDoor.CountFree(me, GlobalTimer.timeServer)
            : 0;

    private void AddTab(string name, string term, char sign, TargetNotify? news)
    {
        var tab = new Tab(sign, Terms.Translate(term)) { Name = name };
        AddTab(tab);

        // Without a target no badge is added here; Events gets its own in the constructor.
        if (news is { } target)
            tab.Add(new UINotifiyComponent(target) { Offset = atCorner });
    }

    private sealed class Tab : KToggle
    {
        private readonly Pictogram sign;
        private readonly Label name;

        public Tab(char pictogram, string text)
        {
            Width = Length.Fill;
            Height = Length.Fill;
            OnClickSFX = ""; // a swipe turns the page with the same sound
            sign = new Pictogram(pictogram)
            {
                Style = Theme.On(Theme.Secondary, Theme.Strong with { Size = 92, Color = Theme.GoldLight, LowerColor = Theme.Gold }),
            };
            name = new Label(text)
            {
                Style = Theme.On(Theme.Secondary, Theme.Strong with { Size = 42 }),
                At = Anchor.Bottom,
                Margin = new Edges(0, 0, 0, 14),
            };
            Add(sign);
            Add(name);
        }

        protected override void Update(float seconds)
        {
            base.Update(seconds);
            // Width, colour and name use the clamped value, while the sign's size and place use
            // Shown itself, so a value beyond 0 to 1 moves the sign but not the neighbouring tabs.
            // Fully open, a tab has a share of 1.45 against 1 for a closed one, and its sign grows
            // from 0.75 to 1.1.
            float shown = Math.Clamp(Shown, 0, 1);
            Width = Length.Share(1 + 0.45f * shown);
            sign.Scale = new Vector2(0.75f + 0.35f * Shown);
            sign.Offset = new Vector2(0, -20 - 24 * Shown);
            sign.Color = shown > 0.5f ? null : Theme.Faint;
            name.Color = sign.Color;
            name.Scale = new Vector2(0.76f + 0.24f * shown);
        }
    }
}
