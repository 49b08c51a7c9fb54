/*
 * Draws one player as a wide row with portrait, name, level, health bar and hit points. It keeps
 * no copy of the player: the labels, the portrait and the bar call the given function themselves,
 * and Update calls it once more for what depends on the state, namely the ground, the greying and
 * the bar's colour. A row can therefore come to stand for another player without being rebuilt.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>One of the eight players in the list that tells more of them. Pressing it shows that player's board.</summary>
public sealed class PlayerRow : Button
{
    private static readonly BoxStyle other = Ground(Theme.Quiet, Theme.Edge);
    private static readonly BoxStyle me = Ground(Theme.Primary.Darker(0.5f), Theme.Gold);
    private static readonly BoxStyle foe = Ground(Theme.Danger.Darker(0.45f), Theme.Battle);

    private readonly Func<PlayerView> player;
    private readonly Bar bar;

    public PlayerRow(Func<PlayerView> player)
    {
        this.player = player;
        Width = Length.Fill;
        Height = 112;
        Padding = new Edges(12, 10, 26, 10);
        // Full health counts as 100, so 45 hit points fill 0.45 of the bar. The float divisor
        // matters: whole numbers would give 0 for anything below 100.
        bar = new Bar(() => player().Health / 100f, Theme.Good) { Height = 26 };

        Add(new Row
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Gap = 20,
            Align = Anchor.Left,
            Children =
            {
                new AvatarFrame(92) { Face = { SourceWhen = () => player().Portrait } },
                new Column
                {
                    Width = Length.Fill,
                    Gap = 6,
                    Children =
                    {
                        new Row
                        {
                            // The name takes the width that is left, which pushes the level to the
                            // right end above the bar.
                            Width = Length.Fill,
                            Gap = 14,
                            Align = Anchor.Left,
                            Children =
                            {
                                new Label(() => player().Name) { Style = Theme.Strong, Width = Length.Fill },
                                new Label(() => $"{Terms.Translate("UI_HUD_LEVEL")} {player().Level}") { Style = Theme.Small },
                            },
                        },
                        bar,
                    },
                },
                new Pictogram(Signs.Swords)
                {
                    Style = Theme.Strong with { Size = 48 },
                    Color = Theme.Battle,
                    VisibleWhen = () => player().IsOpponent,
                },
                new Label(() => player().IsOut ? Terms.Translate("UI_HUD_OUT") : $"{player().Health}")
                {
                    Style = Theme.Number with { Size = 52 },
                    Width = 84,
                    TextAlign = 1,
                    Align = Anchor.Right,
                },
            },
        });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        var now = player();
        // The player's own row stays gold even if the view also marks it as the opponent, because
        // IsMe is asked first.
        Box = now.IsMe ? me : now.IsOpponent ? foe : other;
        Grey = now.IsOut ? 1 : 0;
        // Set again in each Update, since the colour given to the constructor knows nothing of the
        // health.
        bar.Color = now.HealthColor;
    }

    private static BoxStyle Ground(Color color, Color edge) => new()
    {
        Color = color, LowerColor = color.Darker(0.45f), Radius = 34, Border = 4, BorderColor = edge, Shadow = 8, ShadowOffset = new(0, 4),
        Bevel = 6,
    };
}
