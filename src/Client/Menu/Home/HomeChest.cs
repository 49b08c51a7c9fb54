/*
 * Builds the card that the home tab's chests share: picture, title, progress bar, "open now" line
 * and badge. Derived classes supply the state through IsReady, Filled, Progress and CountsOn,
 * which the elements ask again through delegates, while Update swaps the card's box. A press goes
 * to the derived OnClicked, which may call Open; that sends the request and shows the popup with
 * the contents from the response.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A chest on the home tab that fills or waits. It lights up and fidgets when it can be opened.</summary>
public abstract class HomeChest : Column
{
    /// <summary>
    /// Shared by all chests, while the waiting style is made per chest because its border has the
    /// chest's own colour.
    /// </summary>
    private static readonly BoxStyle ready = Theme.Pressable(Theme.Secondary.Darker(0.2f), 40) with
    {
        BorderColor = Theme.Gold, Border = 6, Shine = 0.12f, Shadow = 30, ShadowOffset = default, ShadowColor = Theme.Gold.Fade(0.7f),
    };

    /// <summary>
    /// Kept for the popup that Open shows.
    /// </summary>
    private readonly string title;
    private readonly BoxStyle waiting;

    /// <summary>
    /// The derived constructor's body has not run yet, so the abstract members are wrapped in
    /// delegates here and must not be evaluated.
    /// </summary>
    protected HomeChest(string name, string title, Color color)
    {
        (this.title, Width, Gap, Align) = (title, Length.Fill, 12, Anchor.Right);
        waiting = Theme.Panel with { BorderColor = color, Border = 5 };
        // It is too large for its card, and stands out above.
        var chest = new Image("sp_chest_gold", 226) { Margin = new Edges(-22, -58, -18, -4), Pivot = Anchor.Bottom };

        // Five turns of 0.18 s and a rest of 2 s at zero degrees make a round of 2.9 s.
        chest.Habits.Add(new MyTweenSequence(Tilt(3), Tilt(-6), Tilt(6), Tilt(-4), Tilt(0), Tilt(0, seconds: 2))
        {
            ease = Ease.InOutSine, loop = -1, PlaysWhile = () => IsReady,
        });

        var light = new Element { Children = { new Sunburst(Theme.Gold, 330) { VisibleWhen = () => IsReady }, chest } };
        // A waiting chest shows the bar alone, a ready one the "open now" line, and a ready one
        // that CountsOn shows both.
        var words = new Column
        {
            Width = Length.Fill,
            Gap = 4,
            Children =
            {
                new Label(title) { Style = Theme.Strong },
                new Label(() => Terms.Translate("UI_Open_Now"))
                {
                    Name = "Ready", Style = Theme.Heading with { Size = 46, Color = Theme.Gold }, VisibleWhen = () => IsReady,
                },
                new Bar(() => Filled, color)
                {
                    Height = 44,
                    Children = { new Label(Progress) { Name = "Progress", Style = Theme.Strong with { Size = 32, Outline = 3.5f } } },
                    VisibleWhen = () => !IsReady || CountsOn,
                },
            },
        };

        Add(Card = new Button
        {
            Name = name,
            Width = Length.Fill,
            Height = 176,
            Padding = new Edges(12, 0, 26, 0),
            Pressed = OnClicked,
            Children =
            {
                new Row { Width = Length.Fill, Gap = 8, Align = Anchor.Left, Children = { light, words } },
                new UINotifiyComponent(() => IsReady ? 1 : 0, WayDisplay.Symbols) { Offset = new(38, -16) },
            },
        });
    }

    /// <summary>
    /// Derived classes also use it as the place for their floating texts.
    /// </summary>
    protected Button Card { get; }

    /// <summary>
    /// Asked in every Update and by several elements, so it should stay cheap and change nothing.
    /// </summary>
    protected abstract bool IsReady { get; }

    /// <summary>Its bar has something to tell when it is ready too.</summary>
    protected virtual bool CountsOn => false;

    /// <summary>
    /// The share of the bar, where 1 is full.
    /// </summary>
    protected abstract float Filled { get; }

    /// <summary>
    /// Does not look at IsReady; the caller checks that first. The callback runs after the popup
    /// has been requested, and gets null if the table has no record of the golden chest.
    /// </summary>
    protected void Open(ChestOpenType way, Action<ConfigChestShopRecord?>? opened = null) =>
        VNNetClient.Ask<OpenChestResponse>(new OpenChestRequest(ChestType.GOLD, way), response =>
        {
            var golden = QMConfigManager.Tables.configChestShop.GetConfigByCatalogId(PFConstants.CHEST_GOLD);
            UIManager.Instance.ShowDialog(
                UIDialogName.PopupOpenChest, new ChestParam { title = title, conf = golden, reward = response.Contents });
            opened?.Invoke(golden);
        });

    protected abstract Words Progress();

    /// <summary>
    /// Called whether the chest is ready or not, so an override has to deal with both.
    /// </summary>
    protected abstract void OnClicked();

    protected override void Update(float seconds) => Card.Box = IsReady ? ready : waiting;

    private static TweenData Tilt(float degrees, float seconds = 0.18f) => new(TweenType.Rotation, new(degrees, 0), seconds);
}
