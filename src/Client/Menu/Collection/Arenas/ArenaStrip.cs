/*
 * Lets the player choose an arena by dragging, turning the wheel or pressing a cell, and reports
 * the choice through a callback. Each way leads to SelectArena, which keeps current, marks the
 * arena's badge as read and calls chosen; SnapTo also scrolls there. A scroll position of index
 * times Pitch means that this cell is in the middle, and a drag reads the same relation backwards.
 * Cells are not told of a change: each asks a delegate in its Update.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>All arenas side by side. The one in the middle is chosen, and the strip comes to rest only with one there.</summary>
public sealed class ArenaStrip : ShadedScroll
{
    /// <summary>
    /// A cell of 220 and a gap of 46 make the Pitch. With bookends of (960 - 220) / 2 = 370, cell 0
    /// is in the middle at position 0 and cell 3 at 798.
    /// </summary>
    private const float Window = 960, CellWidth = 220, Pitch = 266;

    private readonly Row cells = new() { Gap = Pitch - CellWidth };
    private readonly Action<ConfigArenaRecord> chosen;
    /// <summary>
    /// No cell yet, so that the first SelectArena is not taken for a repeated choice.
    /// </summary>
    private int current = -1;
    private bool isPlaced;

    public ArenaStrip(IReadOnlyList<ConfigArenaRecord> arenas, int first, Action<ConfigArenaRecord> chosen)
    {
        (this.chosen, Name, Width, At, IsHorizontal, IsVertical) = (chosen, "Strip", Window, Anchor.Center, true, false);
        (Box, Padding) = (Theme.Well with { Radius = 12 }, new Edges(0, 46));

        Add(new Row
        {
            Align = Anchor.Center,
            Children = { Bookend("emote_tea", "UI_ARENA_HELP"), cells, Bookend("sp_chest_gold", "UI_COLLECTION_FIND_HELP") },
        });

        foreach (var (index, arena) in arenas.Index())
            cells.Add(new ArenaSelectComp(arena, () => current == index) { Width = CellWidth, Pressed = () => SnapTo(index) });

        // Calls chosen before the constructor returns, so all that the callback uses must exist by
        // then.
        SelectArena(first);
    }

    public void OnEndDrag() => SnapTo(current);

    protected internal override void OnDrag(Touch touch)
    {
        base.OnDrag(touch);

        // The choice changes halfway between two cells: position 390 gives 1, 410 gives 2.
        if (touch.IsHeld)
            SelectArena((int)MathF.Round(Position.X / Pitch));
    }

    protected internal override void OnRelease(Touch touch)
    {
        base.OnRelease(touch);
        OnEndDrag();
    }

    protected internal override bool OnWheel(Vector2 notches)
    {
        // One cell for each event, however many notches it has; sideways notches win over upright
        // ones, and positive ones lead back.
        SnapTo(current - Math.Sign(notches.X == 0 ? notches.Y : notches.X));
        return true;
    }

    protected override void ArrangeContent()
    {
        base.ArrangeContent();

        // Before its first layout it has nowhere to scroll to.
        if (!isPlaced)
            (isPlaced, Position) = (true, new Vector2(current * Pitch, 0));
    }

    /// <summary>Takes the room that lets the first and the last arena come to the middle.</summary>
    private Column Bookend(string sprite, string term) => new()
    {
        Width = (Window - CellWidth) / 2,
        Padding = new Edges(36, 0),
        Align = Anchor.Center,
        Children =
        {
            new Image(sprite, 150),
            new Label(Terms.Translate(term)) { Style = Theme.Small, Width = Length.Fill, Wraps = true, TextAlign = 0.5f },
        },
    };

    private void SnapTo(int index)
    {
        SelectArena(index);
        // Takes current, not index, which may lie beyond the ends until SelectArena has clamped
        // it.
        GoTo(new Vector2(current * Pitch, 0));
    }

    private void SelectArena(int index)
    {
        index = Math.Clamp(index, 0, cells.Children.Count - 1);

        if (index == current)
            return;

        var arena = ((ArenaSelectComp)cells.Children[current = index]).config;
        UINotificationManager.Instance._ArenaNotify.Read(arena.catalogItemId);
        chosen(arena);
    }
}

/// <summary>One arena of the strip; the chosen one is larger.</summary>
public sealed class ArenaSelectComp : ItemTile
{
    private const float Grown = 1.2f;

    private readonly Func<bool> isChosen;

    public ArenaSelectComp(ConfigArenaRecord config, Func<bool> isChosen) : base(ItemLook.Of(config), pictureHeight: 170)
    {
        (this.config, this.isChosen) = (config, isChosen);

        // Equipped is asked first, so it wins whatever the owned count says.
        State = () => config.id == VNPlayersManager.PlayerMe!.ArenaIdEquipped ? TileState.Equipped
            : Item.Owned > 0 ? TileState.Normal
            : TileState.Missing;

        Add(new NewMark(() => UINotificationManager.Instance._ArenaNotify.IsNew(Item.Id)));
    }

    public ConfigArenaRecord config { get; }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Scale = new Vector2(Ease.Towards(Scale.X, isChosen() ? Grown : 1, halfLife: 0.08f, seconds));
    }
}
