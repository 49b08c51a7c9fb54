using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// A thing of the collection. It is grey until the player has it and marked until he has looked at it; a press lays the buttons
/// for what can be done with it over its foot.
/// </summary>
public class CollectionTile : ItemTile
{
    private static readonly BoxStyle ring = new() { Color = Color.Clear, Radius = 34, Border = 10, BorderColor = Theme.Gold };

    private readonly NotificationNewItem? news;
    private readonly Row options;

    /// <param name="news">Knows whether it is new.</param>
    public CollectionTile(ItemLook item, bool isCollected, NotificationNewItem? news, float pictureHeight) : base(item, pictureHeight)
    {
        (this.news, IsCollected, Pressed) = (news, isCollected, OnClick);
        OnClickSFX = "";
        State = () => isCollected ? TileState.Normal : TileState.Missing;
        Face.Glows = isCollected && item.Rarity > ItemRarity.Common;
        Add(new NewMark(() => isCollected && news?.IsNew(item.Id) == true) { Offset = new(-14, -24) });

        Add(options = new Row
        {
            Name = "Options",
            Width = Length.Fill,
            At = Anchor.Bottom,
            Box = new BoxStyle { Color = Theme.Night, Radius = 25 },
            Padding = 6,
            Gap = 8,
            Visible = false,
            VisibleWhen = () => Page?.Chosen == this && options!.Children.Count > 0,
        });
    }

    public bool IsCollected { get; }

    /// <summary>The player has pressed it, and it is his.</summary>
    public Action? Looked { get; set; }

    private CollectionPage? Page => Nearest<CollectionPage>();

    public void OnClick()
    {
        Canvas!.World.Sounds.Play2D("SFX_Menu_Piece_Select");

        if (IsCollected)
        {
            news?.Read(Item.Id);
            Choose();
            Looked?.Invoke();
        }
        else
        {
            UIManager.Instance.AddFloatingText(Terms.Translate("UI_NOT_UNLOCKED"));
        }
    }

    /// <summary>Adds a button; pressing it puts all of them away.</summary>
    public TextButton Offer(string name, string term, Color color, Action action)
    {
        var button = new TextButton(Terms.Translate(term), color) { Name = name, Width = Length.Fill, Height = 84, Padding = 10 };

        button.Pressed = () =>
        {
            Page?.Chosen = null;
            action();
        };

        options.Add(button);
        return button;
    }

    protected override void DrawAbove(Painter painter)
    {
        base.DrawAbove(painter);

        if (options.Visible)
            painter.Box(new Rect(Vector2.Zero, Size).Grow(4), ring);
    }

    private void Choose()
    {
        if (Page is not { } page || page.Chosen == this || options.Children.Count == 0)
            return;

        page.Chosen = this;
        options.Animate(0.25f, t => options.Alpha = t);
        var (own, window) = (Display.RectOf(this), Display.RectOf(page));

        if (own.Y < window.Y || own.Bottom > window.Bottom - page.Padding.Bottom)
            page.Show(this);
    }
}
