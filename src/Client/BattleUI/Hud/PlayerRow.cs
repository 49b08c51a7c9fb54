using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>What the list of players tells of one of them.</summary>
public readonly record struct PlayerView(string Name, int Health, int Level, bool IsMe, bool IsOpponent, IPicture? Portrait);

/// <summary>One of the eight players. It stands at the right edge and reaches a little beyond it. Pressing it shows that player's board.</summary>
public sealed class PlayerRow : Button
{
    private const float Beyond = 40;

    private static readonly BoxStyle other = new()
    {
        Color = new(0x3B, 0x31, 0x63, 235), LowerColor = new(0x1B, 0x15, 0x32, 235), Radius = 46, Border = 4, BorderColor = Theme.Edge, Shadow = 10, ShadowOffset = new(0, 5),
    };
    private static readonly BoxStyle me = other with { Color = 0x6A4A1E, LowerColor = 0x33200C, BorderColor = Theme.Gold };
    private static readonly BoxStyle foe = other with { Color = 0x6E2440, LowerColor = 0x35102A, BorderColor = Theme.Battle };
    private static readonly BoxStyle portraitRing = new() { Color = 0x5A4A9A, LowerColor = 0x241A48, Radius = 50 };

    private readonly Func<PlayerView> player;
    private readonly Bar bar;

    public PlayerRow(Func<PlayerView> player)
    {
        this.player = player;
        Width = 212 + Beyond;
        Height = 84;
        Margin = new Edges(0, 0, -Beyond, 0);
        Padding = new Edges(9, 9, 16 + Beyond, 9);

        bar = new Bar(() => this.player().Health / 100f, Theme.Good) { Height = 20 };

        Add(new Row
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Gap = 10,
            Align = Anchor.Left,
            Children =
            {
                new Element
                {
                    Width = 66,
                    Height = 66,
                    Box = portraitRing,
                    Align = Anchor.Center,
                    Children =
                    {
                        new Pictogram(Signs.King) { Style = Theme.Strong with { Size = 40 }, Color = Theme.Faint, VisibleWhen = () => this.player().Portrait is null },
                        new Picture { SourceWhen = () => this.player().Portrait, Covers = true, Radius = 33, Width = Length.Fill, Height = Length.Fill },
                    },
                },
                new Column
                {
                    Width = Length.Fill,
                    Children =
                    {
                        new Row
                        {
                            Width = Length.Fill,
                            Gap = 6,
                            Align = Anchor.Left,
                            Children =
                            {
                                new Label(() => $"{this.player().Health}") { Style = Theme.Number with { Size = 38 }, Width = Length.Fill, VisibleWhen = IsAlive },
                                new Pictogram(Signs.Swords) { Style = Theme.Strong with { Size = 30 }, Color = Theme.Battle, VisibleWhen = () => this.player().IsOpponent },
                                new Label("OUT") { Style = Theme.Number with { Size = 34 }, Color = Theme.Faint, VisibleWhen = () => !IsAlive() },
                            },
                        },
                        bar,
                    },
                },
            },
        });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        var now = player();
        Box = now.IsMe ? me : now.IsOpponent ? foe : other;
        Alpha = now.Health > 0 ? 1 : 0.6f;
        bar.Color = now.Health > 50 ? Theme.Good : now.Health > 25 ? Theme.Ready : Theme.Bad;
    }

    private bool IsAlive() => player().Health > 0;
}
