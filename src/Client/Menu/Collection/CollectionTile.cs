using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Badges;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// A thing of the collection. It is grey until the player has it and marked until he has looked at it; a press lays the buttons
/// for what can be done with it over its picture.
/// </summary>
public class CollectionTile : ItemTile
{
    // The second half of a double click must not land on a button that the first has brought.
    private const float DeafSeconds = 0.25f;

    private readonly NotificationNewItem? news;
    private readonly Column options;

    /// <param name="news">Knows whether it is new.</param>
    public CollectionTile(ItemLook item, bool isCollected, NotificationNewItem? news, float pictureHeight) : base(item, pictureHeight)
    {
        (this.news, IsCollected, Pressed) = (news, isCollected, OnClick);
        State = () => isCollected ? TileState.Normal : TileState.Missing;
        Face.Glows = isCollected && item.Rarity > ItemRarity.Common;
        Add(new NewMark(() => isCollected && news?.IsNew(item.Id) == true) { Offset = new(-14, -24) });

        Add(options = new Column
        {
            Name = "Options",
            Width = Length.Fill,
            Height = pictureHeight,
            Box = new BoxStyle { Color = Theme.Night.Fade(0.1f), LowerColor = Theme.Night.Fade(0.8f), Radius = 25 },
            BlocksPointer = false,
            Padding = 16,
            Gap = 14,
            Align = Anchor.Bottom,
            Visible = false,
            VisibleWhen = () => Page?.Chosen == this && options!.Children.Count > 0,
        });
    }

    public bool IsCollected { get; }

    /// <summary>The player has pressed it, and it is his.</summary>
    public Action? Looked { get; set; }

    private CollectionPage? Page
    {
        get
        {
            var above = Parent;

            while (above is not (null or CollectionPage))
                above = above.Parent;

            return (CollectionPage?)above;
        }
    }

    public void OnClick()
    {
        Canvas!.World.Get<Presentation>().Play2D("SFX_Menu_Piece_Select");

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
        var button = new TextButton(Terms.Translate(term), color) { Name = name, Width = Length.Fill, Height = 92 };

        button.Pressed = () =>
        {
            Page?.Chosen = null;
            action();
        };

        options.Add(button);
        return button;
    }

    private void Choose()
    {
        if (Page is not { } page || page.Chosen == this || options.Children.Count == 0)
            return;

        (page.Chosen, options.IgnoresPointer) = (this, true);
        options.Animate(DeafSeconds, t => options.Alpha = t).OnComplete(() => options.IgnoresPointer = false);
        var (own, window) = (Display.RectOf(this), Display.RectOf(page));

        if (own.Y < window.Y || own.Bottom > window.Bottom)
            page.Show(this);
    }
}
