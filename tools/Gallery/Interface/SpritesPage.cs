/*
 * Picks the names once, in the constructor, and gives the scrolling list their number and a way to
 * build an item.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Resources;

namespace Quellmark.Gallery;

/// <summary>Every sprite with its name. "sprites/Tile,pack" shows those of a kind and those with a word in their name.</summary>
public sealed class SpritesPage : Page
{
    public SpritesPage(Browser browser, World world) : base(world)
    {
        // A word must equal the kind or occur in the name, with capitals counting in both. Without
        // a subject the split gives one empty word, which is part of any name, so all sprites are
        // shown.
        string[] wanted = browser.Subject.Split(',');
        string[] names =
        [
            .. from sprite in world.Get<SpriteBook>().Recipes
               where wanted.Any(word => sprite.Value.Kind.ToString() == word || sprite.Key.Contains(word))
               select sprite.Key,
        ];

        // The delegates look up DataIndex when asked, so an item follows along if its index
        // changes.
        var list = new UIWrapScrollRect(item => new Column
        {
            Width = Length.Fill,
            Align = Anchor.Top,
            Gap = 4,
            Children =
            {
                new Image(() => names[item.DataIndex], 116) { Radius = 24 },
                new Label(() => names[item.DataIndex]) { Style = Theme.Small with { Size = 20 } },
            },
        })
        {
            Width = Length.Fill, Height = Length.Fill, Padding = 20, itemSize = new(130, 152), maxPerLine = 8, totalItem = names.Length,
        };

        Stack(new GalleryBar(browser, () => "Sprites", () => $"{names.Length} pictures that go by a name"), list);
    }
}
