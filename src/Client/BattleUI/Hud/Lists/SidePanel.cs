using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// A list beside the board. In a wide window it stands open; in an upright one it is as large as the window, and slides in from
/// the right over a dim ground when its <see cref="toggle"/> is pressed.
/// </summary>
public abstract class SidePanel : Element
{
    private const float showTime = 0.5f, SlidingWidth = 800;

    private readonly Backdrop shade = new(Theme.Dim) { IgnoresPointer = true, Visible = false };
    private readonly Button dim;
    private readonly Column panel = new() { Box = HudLook.Panel, Padding = 22, Gap = 10, Visible = false };
    private float slid;

    protected SidePanel(string name, char sign, AskWords title)
    {
        Name = name;
        Width = Length.Fill;
        toggle = new SignButton(sign, Theme.Secondary, 96) { Name = $"Show{name}", Pressed = ToggleShowing };
        dim = new Button { Name = $"Close{name}", Width = Length.Fill, Height = Length.Fill, Pressed = ToggleShowing, Visible = false };
        dim.Habits.Add(new ActionBackUI());
        panel.Add(HudLook.Line(14, HudLook.Sign(sign, 36, Theme.Faint), new Label(title) { Style = HudLook.Caption }));
        panel.Add(contents);
        Add(shade);
        Add(dim);
        Add(panel);
    }

    /// <summary>The screen gives it its place.</summary>
    public Button toggle { get; }

    public bool IsOpen { get; set; }

    /// <summary>It has slid in, or is on its way.</summary>
    public bool isShowing { get; private set; }

    protected Column contents { get; } = new() { Name = "Rows", Width = Length.Fill, Gap = 8 };

    private bool IsMoving => slid != (isShowing ? 1 : 0);

    public void DOShow() => isShowing |= !IsMoving && !IsOpen;

    public void DOHide() => isShowing &= IsMoving;

    /// <summary>Also turns round halfway.</summary>
    public void Hide() => isShowing = false;

    public void ToggleShowing()
    {
        if (!isShowing)
        {
            DOShow();
            return;
        }

        Canvas!.World.Bus.Post(this, MessageType.OnUserClickOnSpace);
        DOHide();
    }

    protected override void Update(float seconds)
    {
        isShowing &= !IsOpen;
        slid = Math.Clamp(slid + (isShowing ? seconds : -seconds) / showTime, 0, 1);
        (Height, panel.Width) = IsOpen ? (Length.Fit, Length.Fill) : (Length.Fill, SlidingWidth);
        panel.At = IsOpen ? Anchor.Top : new Anchor(1, 0.35f);
        panel.Visible = IsOpen || slid > 0;
        panel.Offset = IsOpen ? default : new Vector2((SlidingWidth + 40) * (1 - Ease.OutCubic(slid)) - 20, 0);
        dim.Visible = isShowing;
        (shade.Visible, shade.Alpha) = (!IsOpen && slid > 0, slid);
    }
}
