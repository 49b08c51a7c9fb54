/*
 * Mirrors the rows of UIMatchInfo as small tiles and adds that list's toggle at the end. A tile
 * reads name, hit points and marks live from its PlayerInfoComponent, so filling the list
 * refreshes the strip as well. A press goes to the row's own handler, which hides the list and
 * opens the board. What a tile keeps itself is the state of its animation: the spring and the
 * player and health it last saw.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>The list of players where there is no room for it: faces and hit points in a row. A face leads to its board.</summary>
public sealed class PlayerStrip : Row
{
    public PlayerStrip(UIMatchInfo list)
    {
        Name = "PlayerStrip";
        Width = Length.Fill;
        Gap = 15;
        Align = Anchor.Center;

        // The tiles are made once and stay bound to their row, not to a player; when the standings
        // change, another player appears in the same tile. Visibility follows the row, so seats
        // that nobody fills show no tile.
        foreach (var row in list.Rows)
            Add(new Tile(row) { Name = row.Name, Pressed = row.OnClickViewBattle, Visible = false, VisibleWhen = () => row.Visible });

        Add(list.toggle);
    }

    private sealed class Tile : Button
    {
        private static readonly BoxStyle other = new()
        {
            Color = Theme.Dusk, LowerColor = Theme.Night, Radius = 20, Border = 3, BorderColor = Theme.Edge,
        };

        private static readonly BoxStyle me = other with { Color = Theme.Primary.Darker(0.45f), BorderColor = Theme.Gold, Border = 4 };
        private static readonly BoxStyle foe = other with { Color = Theme.Danger.Darker(0.3f), BorderColor = Theme.Battle, Border = 4 };
        private static readonly BoxStyle halo = new() { Color = Theme.Gold, Radius = 26, Shadow = 12, ShadowColor = Theme.GoldDeep };
        private static readonly BoxStyle threat = halo with { Color = Theme.Battle, ShadowColor = Theme.Danger };

        private readonly PlayerInfoComponent player;
        private readonly Element head, plate;
        private readonly Label health;
        /// <summary>
        /// It rests at 1, the normal scale of the head; a kick of -6 makes the head shrink and
        /// spring back.
        /// </summary>
        private Spring hurt = new(1);
        /// <summary>
        /// Id is null until the first Update, so that one counts as a change of player.
        /// </summary>
        private (string Id, int Health) shown;

        public Tile(PlayerInfoComponent player)
        {
            this.player = player;
            Width = 100;
            Height = 118;
            Align = Anchor.Top;
            health = new Label(() => player.IsOut ? Terms.Translate("UI_HUD_OUT") : (Words)$"{player.Health}")
            {
                Style = Theme.Number with { Size = 34, Drop = 0 },
            };

            Add(head = new Element { Padding = 6, Children = { new AvatarFrame(86) { Of = () => player.Face } } });
            Add(plate = new Element { At = Anchor.Bottom, Width = 76, Height = 42, Align = Anchor.Center, Children = { health } });
            Add(new StreakFlame(() => player.Streak) { At = Anchor.TopLeft, Offset = new(-6, -6) });
            // The three marks share one corner, so their conditions exclude each other: the eye
            // goes before the swords, the swords before the shield. A player who is both fought
            // and opponent shows the swords alone.
            Add(Mark(Signs.Swords, Theme.Confirm, () => player.IsFought && !player.IsLookedAt));
            Add(Mark(Signs.Shield, Theme.Danger, () => player is { IsOpponent: true, IsFought: false, IsLookedAt: false }));
            Add(Mark(Signs.Eye, Theme.Calm, () => player.IsLookedAt));
        }

        protected override void Update(float seconds)
        {
            base.Update(seconds);

            // Compares with the previous frame, so this must run before shown is overwritten. A
            // fall from 80 to 72 kicks once, as 72 is not below 72 in the next frame; a rise does
            // not kick, but a new player in the row does.
            if (player.playerId != shown.Id || player.Health < shown.Health)
                hurt.Kick(-6);

            shown = (player.playerId, player.Health);
            hurt.Step(1, seconds, 500, 0.3f);
            (head.Scale, head.Box) = (new(hurt.Value), player.IsMe ? halo : player.IsOpponent ? threat : null);
            // The own player is tested before the opponent, in the same order as for the halo
            // behind the head.
            plate.Box = player.IsMe ? me : player.IsOpponent ? foe : other;
            health.Color = player.IsOut ? Theme.Faint : HealthBar.ColorOf(player.Health).Lighter(0.2f);
            (Grey, Alpha) = player.IsOut ? (1, 0.65f) : (0, 1);
        }

        private static Element Mark(char sign, Color color, Func<bool> isShown) => new()
        {
            At = Anchor.TopRight,
            Offset = new(6, -6),
            Width = 44,
            Height = 44,
            Box = Theme.Pressable(color, 30) with { Border = 3, Shine = 0, Shadow = 0, Bevel = 4 },
            Align = Anchor.Center,
            Children = { new Pictogram(sign) { Style = Theme.Strong with { Size = 26, Outline = 0, Drop = 0 } } },
            VisibleWhen = isShown,
        };
    }
}
