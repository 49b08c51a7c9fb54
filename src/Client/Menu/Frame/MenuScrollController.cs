/*
 * Keeps the pages in a row and slides them sideways. currentTabIndex is the chosen page, Position
 * the place now in view, which catches up with it by animation. Presses on the bar, calls from
 * outside and ended drags all go through ChangeTab, which tells the old page, sets index and bar,
 * lets Settle start the movement and tells the new page. A drag moves only Position; the index
 * waits for the release.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;

namespace Quellmark.Client.Menu;

/// <summary>The five pages side by side, of which the window shows one. A swipe or the bar below turns to another.</summary>
public sealed class MenuScrollController : Element
{
    private const float DragStart = 24;

    /// <summary>A swipe turns the page when it is faster than this, in units a second; a second and more count as one.</summary>
    private const float distanceToChangeTab = 100;

    private const float changeTabTime = 0.2f;

    private readonly MenuSlideButtonController slideButtonController;
    /// <summary>
    /// Clock time at which the current drag began. Null means there is none, so a mere tap never
    /// gets to OnEndDrag.
    /// </summary>
    private double? dragBegan;

    public MenuScrollController(IReadOnlyList<MenuTab> tabs, MenuSlideButtonController bar)
    {
        (this.tabs, slideButtonController) = (tabs, bar);
        (Name, Width, Height, At) = ("Pager", Length.Fill, Length.Fill, Anchor.Top);
        (Clips, BlocksPointer) = (true, true);
        (bar.Chosen, bar.Changed) = (currentTabIndex, OnChangeTabClick);

        foreach (var tab in tabs)
            Add(tab);

        MoveTo(currentTabIndex);
    }

    public IReadOnlyList<MenuTab> tabs { get; }

    public UIShopTab shopTab => (UIShopTab)tabs[MenuTab.Shop];

    public UISocialTab socialTab => (UISocialTab)tabs[MenuTab.Social];

    public int currentTabIndex { get; private set; } = MenuTab.Battle;

    /// <summary>The page in the middle of the window; between two whole numbers while it moves.</summary>
    public float Position { get; private set; }

    /// <summary>No swipe turns the page.</summary>
    public bool DisableScroll { get; set; }

    public void ChangeTab(int tabIdx)
    {
        // The cast makes a negative index huge, -1 becoming 4294967295, so one comparison rejects
        // both ends.
        if ((uint)tabIdx >= tabs.Count)
            return;

        // Also runs when the page stays the same, and for a second time after a drag, since
        // OnBeginDrag has called it already. Overrides must bear both.
        tabs[currentTabIndex].Leaving();

        if (tabIdx != currentTabIndex)
        {
            UINotificationManager.Instance._Shop.IsShopOn = tabIdx == MenuTab.Shop;
            Canvas!.World.Sounds.Play2D("SFX_Menu_Btn_Tap");
            Canvas.SetFocus(null);
        }

        slideButtonController.Chosen = currentTabIndex = tabIdx;
        Settle();
        tabs[tabIdx].Entered();
    }

    public void OnChangeTabClick(int tabIdx)
    {
        if (tabIdx == currentTabIndex)
            tabs[tabIdx].SubTabs?.SwitchSubTab();

        ChangeTab(tabIdx);

        if (tabIdx == MenuTab.Shop)
            QMAnalytic.OpenShop("iconShop");
    }

    protected internal override bool OnPress(Touch touch) => true;

    protected internal override bool WantsDrag(Touch touch) =>
        !DisableScroll && Math.Abs(touch.Way.X) > Math.Max(DragStart, Math.Abs(touch.Way.Y));

    protected internal override void OnDrag(Touch touch)
    {
        if (!touch.IsHeld)
            return;

        if (dragBegan is null)
            OnBeginDrag();

        // Beyond the first and the last page it only gives a little.
        float wanted = currentTabIndex - Math.Clamp(touch.Way.X / Size.X, -1, 1);
        // Half a page before the first, wanted is -0.5 and Position becomes -0.04. Between the
        // ends both values are equal, and the page keeps up with the finger.
        MoveTo(float.Lerp(Math.Clamp(wanted, 0, tabs.Count - 1), wanted, 0.08f));
    }

    protected internal override void OnRelease(Touch touch)
    {
        if (dragBegan is { } began)
            OnEndDrag(touch.Way.X, seconds: Canvas!.World.Clock.Seconds - began);
    }

    protected internal override void OnLost(Touch touch)
    {
        // A way of 0 turns no page, so the open one slides back into place.
        if (dragBegan is not null)
            OnEndDrag(way: 0, seconds: 1);
    }

    /// <summary>
    /// Offsets are multiples of the width, so a new size needs them set again for the same
    /// Position.
    /// </summary>
    protected override void ArrangeContent()
    {
        base.ArrangeContent();
        MoveTo(Position);
    }

    private void OnBeginDrag()
    {
        dragBegan = Canvas!.World.Clock.Seconds;
        this.StopMoving();
        tabs[currentTabIndex].Leaving();
    }

    private void OnEndDrag(float way, double seconds)
    {
        dragBegan = null;
        // The way needed grows with time: 60 units in half a second turn the page, as the limit is
        // 50, but 60 in two seconds fall short of 100. A way to the right leads to the lower
        // index.
        bool turns = !DisableScroll && Math.Abs(way) > distanceToChangeTab * Math.Min(seconds, 1);
        ChangeTab(Math.Clamp(currentTabIndex - (turns ? Math.Sign(way) : 0), 0, tabs.Count - 1));

        if (currentTabIndex == MenuTab.Shop)
            QMAnalytic.OpenShop("scrollUI");
    }

    private void Settle()
    {
        // Read before the old animation is stopped and set again after, so a turn in mid-movement
        // goes on from there. The index must already be the new one.
        float from = Position;
        this.StopMoving();
        MoveTo(from);
        Animate(changeTabTime, t => MoveTo(float.Lerp(from, currentTabIndex, t)));
    }

    private void MoveTo(float place)
    {
        Position = place;

        for (int i = 0; i < tabs.Count; i++)
        {
            tabs[i].Offset = new Vector2((i - place) * Size.X, 0);
            // The chosen page is visible even before it slides in. Others show while less than a
            // page away, so a jump from 0 to 4 lets those between pass by.
            tabs[i].Visible = i == currentTabIndex || Math.Abs(i - place) < 0.999f;
        }
    }
}
