/*
 * Holds the snapshot of a player that the lists share, and draws it as a small tile: a ringed
 * head, a plate with the hit points and crossed swords on the opponent. The children ask the given
 * function for text, portrait and visibility, while Update sets colours and greying and compares
 * the health with the last one seen, so that a loss makes the head flinch.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>What the lists of players tell of one of them.</summary>
public readonly record struct PlayerView(string Name, int Health, int Level, bool IsMe, bool IsOpponent, IPicture? Portrait)
{
    /// <summary>
    /// The health may fall below zero; that counts as out just as zero does.
    /// </summary>
    public bool IsOut => Health <= 0;

    /// <summary>
    /// The limits belong to the lower colour: 51 is Good, 50 and 26 are Ready, 25 is Bad.
    /// </summary>
    public Color HealthColor => Health > 50 ? Theme.Good : Health > 25 ? Theme.Ready : Theme.Bad;
}

/// <summary>
/// One of the eight players above the board: the head of the king, and the hit points. Pressing it shows that player's board.
/// </summary>
public sealed class PlayerTile : Button
{
    private static readonly BoxStyle other = Ring(Theme.Edge);
    private static readonly BoxStyle me = Ring(Theme.Gold);
    private static readonly BoxStyle foe = Ring(Theme.Battle);
    private static readonly BoxStyle plate = new()
    {
        Color = Theme.Dusk, LowerColor = Theme.Night, Radius = 20, Border = 3, BorderColor = Theme.Edge,
    };

    private readonly Func<PlayerView> player;
    /// <summary>
    /// Kept apart from the plate and the swords because Update scales it alone; they hold still
    /// when the head flinches.
    /// </summary>
    private readonly Element head;
    private readonly Label health;
    private Spring hurt = new(1);
    private int shown;

    public PlayerTile(Func<PlayerView> player)
    {
        this.player = player;
        Width = 118;
        Height = 124;
        Align = Anchor.Top;

        head = new Element
        {
            Width = 102,
            Height = 102,
            Padding = 7,
            Align = Anchor.Center,
            Children =
            {
                new Pictogram(Signs.King)
                {
                    Style = Theme.Strong with { Size = 60 },
                    Color = Theme.Faint,
                    VisibleWhen = () => player().Portrait is null,
                },
                new Picture { SourceWhen = () => player().Portrait, Covers = true, Radius = 44, Width = Length.Fill, Height = Length.Fill },
            },
        };

        health = new Label(() => player().IsOut ? Terms.Translate("UI_HUD_OUT") : $"{player().Health}")
        {
            Style = Theme.Number with { Size = 34, Drop = 0 },
        };

        Add(head);
        Add(new Element { At = Anchor.Bottom, Width = 78, Height = 42, Box = plate, Align = Anchor.Center, Children = { health } });
        Add(new Element
        {
            At = Anchor.TopRight,
            Width = 44,
            Height = 44,
            Box = Theme.Pressable(Theme.Danger, 30) with { Border = 3, Shine = 0, Shadow = 0, Bevel = 4 },
            Align = Anchor.Center,
            Children = { new Pictogram(Signs.Swords) { Style = Theme.Strong with { Size = 26, Outline = 0, Drop = 0 } } },
            VisibleWhen = () => player().IsOpponent,
        });
    }

    /// <summary>
    /// Starts from the present health, so that a loss from before is not played now: with 80
    /// remembered and 60 at this call, the head stays calm.
    /// </summary>
    protected override void OnShown() => shown = player().Health;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        var now = player();

        // Only a loss kicks, and with the same force whatever its size: 80 to 72 does, 72 to 80 is
        // merely remembered. The comparison needs the old value, so shown is updated after it.
        if (now.Health < shown)
            hurt.Kick(-8);

        shown = now.Health;
        hurt.Step(1, seconds, 500, 0.25f);
        head.Scale = new(hurt.Value);
        head.Box = now.IsMe ? me : now.IsOpponent ? foe : other;
        // Being out is asked first, as HealthColor would otherwise give Bad for a health of zero.
        health.Color = now.IsOut ? Theme.Faint : now.HealthColor.Lighter(0.2f);
        Grey = now.IsOut ? 1 : 0;
        Alpha = now.IsOut ? 0.65f : 1;
    }

    private static BoxStyle Ring(Color color) => new()
    {
        Color = color.Mix(Theme.Dusk, 0.55f), LowerColor = Theme.Night, Radius = 60, Border = 7, BorderColor = color, Shadow = 10,
        ShadowOffset = new(0, 5),
    };
}
