using System.Numerics;
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

/// <summary>What hangs over the head of a unit.</summary>
/// <param name="Mana">A share, or null for units without mana.</param>
/// <param name="Troubles">The signs of what ails it: stunned, silenced ...</param>
public readonly record struct UnitView(float Health, float MaxHealth, float? Mana, int Stars, bool IsFriend, string Troubles = "")
{
    // A unit that has just gone is the default, without a text.
    public string Troubles { get => field ?? ""; init; } = Troubles;
}

/// <summary>
/// Stars, hit points and mana over a unit. A line stands for every 500 hit points, so that a strong unit is known by
/// its bar. It draws itself in one go: there are many of them, and all of them move.
/// </summary>
public sealed class UnitBar : Element
{
    private const float HealthPerLine = 500;
    private const float HealthHeight = 13, ManaHeight = 6, Edge = 3, StarSize = 24;

    private static readonly BoxStyle ground = new() { Color = Theme.Night, Radius = 7 };
    private static readonly BoxStyle loss = new() { Color = Theme.Lost, Radius = 4 };
    private static readonly BoxStyle friend = new() { Color = Theme.Friend, LowerColor = Theme.FriendDeep, Radius = 4 };
    private static readonly BoxStyle enemy = new() { Color = Theme.Enemy, LowerColor = Theme.EnemyDeep, Radius = 4 };
    private static readonly BoxStyle mana = new() { Color = Theme.Mana, LowerColor = Theme.Calm, Radius = 3 };
    private static readonly BoxStyle line = new() { Color = Theme.Night.Fade(0.75f) };
    private static readonly TextStyle star = new()
    {
        Size = StarSize, Outline = 3, Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, OutlineColor = Theme.GoldRim,
    };

    private static readonly BoxStyle trouble = new() { Color = Theme.Dusk, Radius = 100, Border = 2, BorderColor = Theme.Cream };
    private static readonly TextStyle sign = new() { Size = 17, Color = Theme.Cream };

    private readonly Func<UnitView> unit;
    private UnitView now;
    private float lost = 1;

    public UnitBar(Func<UnitView> unit)
    {
        this.unit = unit;
        Width = 90;
        Height = 50;
        Pivot = Anchor.Bottom;
    }

    private float Share => now.MaxHealth > 0 ? Math.Clamp(now.Health / now.MaxHealth, 0, 1) : 0;

    /// <summary>Puts the lower edge at a place of the canvas: over the unit's head.</summary>
    public void StandAt(Vector2 place) => Offset = place - new Vector2(Size.X / 2, Size.Y) - Bounds.From;

    protected override void Update(float seconds)
    {
        now = unit();
        lost = Math.Max(Share, Ease.Towards(lost, Share, 0.2f, seconds));
    }

    protected override void Draw(Painter painter)
    {
        float height = HealthHeight + (now.Mana is null ? 0 : ManaHeight + 1) + 2 * Edge;
        var whole = new Rect(0, Size.Y - height, Size.X, height);
        painter.Box(whole, ground);

        var health = new Rect(Edge, whole.Y + Edge, Size.X - 2 * Edge, HealthHeight);
        painter.Box(health with { Width = health.Width * lost }, loss);
        painter.Box(health with { Width = health.Width * Share }, now.IsFriend ? friend : enemy);

        for (float at = HealthPerLine; at < now.MaxHealth; at += HealthPerLine)
            painter.Box(new Rect(health.X + health.Width * at / now.MaxHealth - 1, health.Y, 2, HealthHeight * 0.6f), line);

        if (now.Mana is { } share)
            painter.Box(new Rect(Edge, health.Bottom + 1, health.Width * share, ManaHeight), mana);

        for (int i = 0; i < now.Stars; i++)
            painter.Pictogram(
                new Rect(Size.X / 2 + (i - now.Stars / 2f) * StarSize, whole.Y - StarSize + 2, StarSize, StarSize), Signs.Star, star);

        for (int i = 0; i < now.Troubles.Length; i++)
        {
            var place = new Rect(i * 34, Size.Y + 5, 30, 30);
            painter.Box(place, trouble);
            painter.Pictogram(place, now.Troubles[i], sign);
        }
    }
}
