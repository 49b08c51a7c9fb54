/*
 * Plays the ceremony after an upgrade along one clock, the field time. GoTo works out most of the
 * picture from that clock, so Update can move it by a frame and Hurry can jump to the end by the
 * same way. The copies run out between Appeared and Crowned, Crown fires once as the clock passes
 * Crowned, and then each gift takes its half second. OnCloseClick removes the element and calls
 * onCloseCb, on which the owner relies to show its own content again.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// The ceremony of a new star: the copies run into the king, he leaps, and his gifts tell one by one what they do now. A press or
/// the back key goes straight to its end.
/// </summary>
public sealed class UIKingUpgradeAnim : Element
{
    // Seconds from its beginning.
    private const float Appeared = 0.5f, Crowned = 1.5f, EachGift = 0.5f;

    private readonly Action onCloseCb;
    /// <summary>
    /// Worked out from the star before and not asked of the king, whose Star may already be the new
    /// one.
    /// </summary>
    private readonly int starAfter;
    private readonly LiveFigurine figurine;
    private readonly Element avt, slider, rays;
    private readonly Label title;
    private readonly StarRow stars;
    private readonly Column skills = new() { Name = "Gifts", Width = Length.Fill, Gap = Theme.Gap };
    private float time;

    /// <param name="num">The copies that it has taken.</param>
    public UIKingUpgradeAnim(Royalty king, int starBefore, int num, Action onCloseCb)
    {
        (this.onCloseCb, starAfter, figurine) = (onCloseCb, starBefore + 1, new LiveFigurine(king.Record.pathModel));
        (Name, Width, Height, Align) = ("Ceremony", Length.Fill, Length.Fill, Anchor.Center);
        Box = Theme.Ground with { Color = Theme.Dusk, LowerColor = Theme.Banner.Color };
        Habits.Add(new ActionBackUI(OnEnter));
        IsMain = true;
        title = new Label(ItemLook.Of(king.Record).Title) { Style = Theme.Title with { Size = 112 } };
        rays = new Sunburst(Theme.Gold, 1400) { Alpha = 0 };
        avt = new Picture(figurine) { Width = 680, Height = 680, Alpha = 0 };
        // The row itself switches from the old star to the new one when the clock reaches Crowned.
        stars = new StarRow(() => time >= Crowned ? starAfter : starBefore, 116, king.Record.maxStar);

        // Runs from full to empty. With 10 copies, at 1 second half is spent and the label reads
        // 5/10; rounding up keeps it from showing 0 before the last has gone.
        slider = new Bar(() => 1 - Spent, Theme.Confirm)
        {
            Width = 620,
            Height = 64,
            At = Anchor.Top,
            Margin = 30,
            Children = { new Label(() => $"{(int)MathF.Ceiling(num * (1 - Spent))}/{num}") { Style = Theme.Number } },
        };

        // The rows start invisible and GoTo fades them in. Their text is for starAfter, so it
        // tells what the gifts do now.
        foreach (int gift in king.Gifts)
        {
            var better = new Pictogram(Signs.LevelUp) { Style = Theme.Heading, Color = Theme.Good };
            skills.Add(new KingGift(king, gift, starAfter, better) { Alpha = 0 });
        }

        Add(new Wallpaper());
        Add(new Column
        {
            Width = 980,
            Gap = 24,
            Align = Anchor.Center,
            Children =
            {
                title,
                new Element { Children = { rays, avt } },
                stars,
                new Element { Width = Length.Fill, IgnoresPointer = true, Children = { slider, skills } },
            },
        });

        // Not where the price of the next star lies.
        Add(new MainButton(Terms.Translate("UI_KING_UPGRADE_DONE"))
        {
            Name = "Done", Visible = false, VisibleWhen = () => IsOver, At = Anchor.Bottom, Margin = 24, Pressed = OnCloseClick,
        });
    }

    /// <summary>How much of the copies has run out, from 0 to 1.</summary>
    private float Spent => Math.Clamp((time - Appeared) / (Crowned - Appeared), 0, 1);

    /// <summary>
    /// With three gifts this is 1.5 + 3 * 0.5 = 3 seconds, and without any it is the moment of the
    /// crowning.
    /// </summary>
    private float End => Crowned + EachGift * skills.Children.Count;

    private bool IsOver => time >= End;

    public void OnCloseClick()
    {
        // The ceremony goes first, so that it no longer covers what the callback shows.
        Destroy();
        onCloseCb();
    }

    /// <summary>
    /// Also the way of the back key: before the end it hurries, after it closes.
    /// </summary>
    protected internal override void OnEnter() => (IsOver ? OnCloseClick : (Action)Hurry)();

    /// <summary>
    /// A press beside the button only hurries and does not close, even when all is over.
    /// </summary>
    protected internal override bool OnPress(Touch touch)
    {
        Hurry();
        return true;
    }

    protected override void OnShown() => Canvas!.World.Sounds.Play2D("SFX_King_PurchaseEXP");

    protected override void Update(float seconds) => GoTo(time + seconds);

    /// <summary>Not at the very beginning: that would be the second half of the click that has paid.</summary>
    private void Hurry()
    {
        // The greater of the two keeps the clock from running back when the end has already
        // passed.
        if (time >= Appeared)
            GoTo(Math.Max(time, End));
    }

    private void GoTo(float now)
    {
        // Compared with the old time, so this must stand before the assignment. It is true for
        // just one call, also when a jump from 0.8 to 3 leaps over the moment, and so the crowning
        // is not lost by hurrying.
        bool isCrowning = time < Crowned && now >= Crowned;
        time = now;
        avt.Alpha = Math.Min(time / Appeared, 1);
        slider.Visible = time < Crowned;

        // He crouches and trembles with what he takes in.
        float strain = time < Crowned ? Spent : 0;
        (avt.Offset, avt.Scale) = (new Vector2(9 * strain * MathF.Sin(time * 60), 0), new Vector2(1 - 0.12f * strain));

        // Only until the crowning: from then on the scale belongs to the PopIn that Crown starts,
        // and setting it here would fight with that.
        if (time < Crowned)
            (rays.Alpha, rays.Scale, rays.Rotation) = (avt.Alpha, new Vector2(0.85f - 0.4f * strain), 160 * strain * strain);

        for (int i = 0; i < skills.Children.Count; i++)
        {
            // Each row waits for those before it. At 2.25 seconds the second one (i = 1) has 0.75
            // / 0.5 - 1 = 0.5, so it is half visible and still 50 * 0.25 = 12.5 off its place.
            float shown = Math.Clamp((time - Crowned) / EachGift - i, 0, 1);
            (skills.Children[i].Alpha, skills.Children[i].Offset) = (shown, new Vector2(0, 50 * (1 - shown) * (1 - shown)));
        }

        // Last, so that the sounds, sparks and pops start from a picture that already stands at
        // the new time.
        if (isCrowning)
            Crown();
    }

    private void Crown()
    {
        var world = Canvas!.World;
        figurine.Animator.PlayOnce("LevelUp");
        world.Sounds.Play2D("SFX_King_LevelUp");
        world.Display.Sparks.Play($"Chest{ItemRarity.Legendary}", Display.RectOf(avt).Center, unit: 220);
        title.Text = Terms.Translate("UI_KING_UPGRADED");
        title.PopIn();
        rays.PopIn();

        // The new star falls from three times its size to its own. If the row has no star of that
        // name, only this is left out.
        if (stars.Find($"Star{starAfter}") is { } star)
            star.Animate(0.45f, t => star.Scale = new Vector2(3 - 2 * t)).Ease(Ease.OutBack);
    }
}
