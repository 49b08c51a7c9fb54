/*
 * Builds the home menu's player plate, side buttons and chest cards out of delegates. The plate
 * and the chest card each take a Func that hands out a small view record, and their labels, bars
 * and pictures keep lambdas over it rather than copied values. The layout is made once, in the
 * constructors; what changes later comes through those lambdas, or through ChestCard.Update, which
 * swaps the card's box and sways it.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>Who the player is, and how far on the ladder.</summary>
public readonly record struct PlateView(string Name, string Guild, string League, int Points, float ToNextLeague, IPicture? Portrait);

/// <summary>The player's own plate in the menu. Pressing it opens the profile.</summary>
public sealed class PlayerPlate : Button
{
    /// <summary>
    /// The constructor only stores the delegate in lambdas and does not call it itself. Each part
    /// asks for its own PlateView, so one refresh may call it several times; it should be cheap and
    /// have no side effects.
    /// </summary>
    public PlayerPlate(Func<PlateView> player)
    {
        Name = "Profile";
        Width = 640;
        Height = 184;
        Box = Theme.Panel with { BorderColor = Theme.BrightEdge, Border = 5 };
        Padding = new Edges(22, 20, 34, 20);

        Add(new Row
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Gap = 26,
            Align = Anchor.Left,
            Children =
            {
                new AvatarFrame(144) { Face = { SourceWhen = () => player().Portrait } },
                new Column
                {
                    Width = Length.Fill,
                    Gap = 4,
                    Children =
                    {
                        new Label(() => player().Name) { Style = Theme.Heading with { Size = 52 } },
                        new Row
                        {
                            Width = Length.Fill,
                            Gap = 16,
                            Align = Anchor.Left,
                            Children =
                            {
                                new Label(() => player().League)
                                {
                                    // The league name takes the width that is left, which pushes
                                    // the trophy and the points to the right end of the row.
                                    Style = Theme.Strong with { Size = 36, Color = Theme.Gold },
                                    Width = Length.Fill,
                                },
                                new Pictogram(Signs.Trophy) { Style = Theme.Strong with { Size = 32 }, Color = Theme.Gold },
                                new Label(() => $"{player().Points:N0}") { Style = Theme.Strong with { Size = 36 } },
                            },
                        },
                        new Bar(() => player().ToNextLeague, Theme.Primary) { Height = 28, Margin = new Edges(0, 6, 0, 0) },
                    },
                },
            },
        });
    }
}

/// <summary>A room beside the stage: a sign, its name, and a badge when something waits there.</summary>
public sealed class SideButton : ThemeButton
{
    /// <summary>
    /// The name serves twice, as the element's Name and as the text on the button, so changing the
    /// wording also changes the name it is found by.
    /// </summary>
    public SideButton(char sign, string name, Color color, Func<int>? news = null) : base(color, radius: 38)
    {
        Name = name;
        Width = Height = 146;
        Padding = new Edges(6, 10);

        Add(new Column
        {
            Gap = 4,
            Align = Anchor.Center,
            Children =
            {
                new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = 70 }) },
                new Label(name) { Style = Theme.On(color, Theme.Strong with { Size = 32 }) },
            },
        });

        // Without a news delegate there is no badge at all. It is added to the button and not to
        // the column, so it takes no room from the sign and the label; the offset moves it 20
        // right and 26 up.
        if (news is not null)
            Add(new UINotifiyComponent(news) { Offset = new(20, -26) });
    }
}

/// <summary>A chest that fills or waits. Its edge glows when it can be opened.</summary>
public readonly record struct ChestView(string Name, string Progress, float Filled, bool IsReady, IPicture? Chest);

/// <summary>
/// A chest's picture and name beside either a progress bar or the call to open it. IsReady decides
/// between the two, and also picks the box and starts the sway in Update.
/// </summary>
public sealed class ChestCard : Button
{
    private readonly Func<ChestView> chest;
    /// <summary>
    /// Both styles are made once in the constructor, so Update only has to choose between them.
    /// </summary>
    private readonly BoxStyle waiting, ready;
    /// <summary>
    /// Seconds counted since the card began to update, whether the chest is ready or not; a chest
    /// that becomes ready may therefore start anywhere in the sway.
    /// </summary>
    private float time;

    public ChestCard(Func<ChestView> chest, Color color)
    {
        this.chest = chest;
        Width = Length.Fill;
        Height = 184;
        Padding = new Edges(18, 18, 28, 18);
        waiting = Theme.Panel with { BorderColor = color, Border = 5 };
        ready = Theme.Pressable(color.Mix(Theme.Primary, 0.5f), 40);

        Add(new Row
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Gap = 14,
            Align = Anchor.Left,
            Children =
            {
                new Element
                {
                    // The picture's 210 is more than the 148 left inside the card's padding (184 -
                    // 2 * 18), so the chest is larger than its place.
                    Width = 168,
                    Height = Length.Fill,
                    Align = Anchor.Center,
                    Children =
                    {
                        new Pictogram(Signs.Gift)
                        {
                            // The gift sign stands in for as long as the view has no picture of
                            // the chest.
                            Style = Theme.Strong with { Size = 110, Outline = 4 },
                            Color = color,
                            VisibleWhen = () => chest().Chest is null,
                        },
                        new Picture { SourceWhen = () => chest().Chest, Width = Length.Fill, Height = 210, Offset = new(0, -12) },
                    },
                },
                new Column
                {
                    Width = Length.Fill,
                    Gap = 14,
                    Children =
                    {
                        new Label(() => chest().Name) { Style = Theme.Strong with { Size = 42 } },
                        new Bar(() => chest().Filled, color)
                        {
                            Height = 44,
                            Children = { new Label(() => chest().Progress) { Style = Theme.Strong with { Size = 32 } } },
                            VisibleWhen = () => !chest().IsReady,
                        },
                        new Label(() => Terms.Translate("UI_MENU_OPEN_CHEST"))
                        {
                            Style = Theme.Heading with { Size = 50, Color = Theme.Gold },
                            VisibleWhen = () => chest().IsReady,
                        },
                    },
                },
            },
        });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        time += seconds;
        Box = chest().IsReady ? ready : waiting;
        // The fast sine swings about every 0.7 seconds, and the slow one, cut off below zero, lets
        // it through for about 1.85 seconds and then holds it still for as long. The turn is never
        // more than 1.2 either way. The 0 sets the card straight again once the chest is no longer
        // ready.
        Rotation = chest().IsReady ? 1.2f * MathF.Sin(time * 9) * MathF.Max(0, MathF.Sin(time * 1.7f)) : 0;
    }
}
