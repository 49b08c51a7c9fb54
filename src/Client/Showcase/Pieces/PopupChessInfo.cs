/*
 * Builds the dialog from the piece that it gets as its Parameter: a turntable on top, a tab bar
 * below it, and one page for each tab. SetData gathers the tabs in a single list, from which both
 * the bar and the pages are made, so a tab and its page share an index. The star chosen on the
 * turntable is the state that the rest depends on. The numbers and the skill texts ask for it
 * through delegates, and so can follow it without being built again.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Showcase;

/// <summary>All about one piece: how it looks with each star, its numbers, and a tab for each race, class and skill.</summary>
public sealed class PopupChessInfo : UIDialog
{
    private const float SignSize = 84, LineOfStats = 124;

    protected override void Shown()
    {
        // Without this, what was built for an earlier piece would stay beside the new. A Parameter
        // of another type leaves the dialog empty.
        Children.Clear();

        if (Parameter is UnitInfoData config)
            SetData(config);
    }

    /// <summary>
    /// The words come from a delegate, so that a skill's page can change them with the star. The
    /// empty element that fills the height takes up the slack and so keeps what is below at the
    /// foot of the page.
    /// </summary>
    private static Column Page(string title, AskWords text, Element? below = null) => new()
    {
        Name = "Page",
        Width = Length.Fill,
        Height = Length.Fill,
        Box = Theme.Section,
        Padding = new Edges(36, 26),
        Gap = 12,
        Children =
        {
            new Label(title) { Name = "Title", Style = Theme.Heading with { Size = 50 }, Color = Theme.Gold },
            new Label(text)
            {
                Name = "Text",
                Text = text().Take(""),
                Style = Theme.Text with { Size = 42, Color = Theme.Cream },
                Width = Length.Fill,
                Wraps = true,
                HasMarkup = true,
            },
            new Element { Height = Length.Fill },
            below ?? new Element(),
        },
    };

    /// <summary>The faces of the others who count for the same synergy.</summary>
    private Column Kin(Synergy synergy, UnitInfoData piece)
    {
        const float Room = 860, Gap = 8;

        // Leaves out the piece itself and the locked ones.
        var others = QMConfigManager.Tables.configUnitData.Records
            .Where(unit => unit.isLock != 1 && unit.id != piece.id && Synergy.Of(unit.pieces, unit.grades).Contains(synergy))
            .ToList();

        var row = new Row { Name = "Kin", Gap = Gap };

        // Many faces shrink to share the room: six would get 135 each and are held to 120, while
        // ten get 860 / 10 - 8 = 78.
        foreach (var other in others)
            row.Add(Face(other, Math.Min(120, Room / others.Count - Gap)));

        var caption = new Label(Terms.Translate("UI_PIECE_KIN")) { Style = Theme.Small with { Size = 32 }, Visible = others.Count > 0 };

        return new Column { Gap = 10, Children = { caption, row } };

        static Picture Face(UnitInfoDataRecord unit, float size) =>
            new(new Portrait(SpriteBook.ModelOf(unit.name), Framing: Framing.Head)) { Width = size, Height = size, Radius = size * 0.24f };
    }

    /// <summary>Pages in one place. It is as high as the highest, open or not, so that nothing moves when another opens.</summary>
    private sealed class Leaves : Element
    {
        /// <summary>
        /// Asks hidden pages as well, and takes the greatest width and the greatest height
        /// separately, so the two may come from different pages.
        /// </summary>
        protected override Vector2 MeasureContent(Vector2 room) =>
            Children.Aggregate(Vector2.Zero, (most, page) => Vector2.Max(most, page.Measure(room)));
    }

    /// <summary>
    /// Needs the Canvas to be set already, for its world. The turntable comes before the tabs
    /// because their delegates read its star.
    /// </summary>
    private void SetData(UnitInfoData config)
    {
        var look = ItemLook.Of(config);
        var table = new Turntable(Canvas!.World, config, look.Color);
        var stats = new UIChessStatComponent(config, () => table.Star);
        var chart = new Pictogram(Signs.Chart) { Style = Theme.Strong with { Size = 64 }, Padding = 10 };
        List<(string Name, Element Sign, Element Page)> tabs = [(Terms.Translate("UI_PIECE_NUMBERS"), chart, stats)];

        foreach (var synergy in Synergy.Of(config.Pieces, config.Grade))
        {
            string text = synergy.Text;
            tabs.Add((synergy.Title, new Image(synergy.Sprite, SignSize), Page(synergy.Title, () => text, Kin(synergy, config))));
        }

        // If no unit can be made from the id, there are just no skill tabs; the numbers and the
        // synergies remain.
        foreach (string skill in CharacterData.TryCreate(config.id, star: 1) is { } unit ? Explanations.SkillsOf(unit) : [])
        {
            // One text for each star from 1 to 3, worked out beforehand; star 1 is at index 0,
            // hence the "- 1" below. The help under it is that of star 1, whatever the turntable
            // shows.
            string[] byStar = [.. Enumerable.Range(1, 3).Select(star => Explanations.Skill(skill, star).text)];
            var sign = new Image(SpriteResource.Instance.GetAbilitySprite(skill), SignSize);
            var help = new Label(Explanations.Skill(skill, 1).bottomContent) { Style = Theme.Small, Color = Theme.Faint, Wraps = true };
            tabs.Add((Terms.Translate("UI_PIECE_SKILL"), sign, Page(Explanations.SkillName(skill), () => byStar[table.Star - 1], help)));
        }

        var bar = new TabBar([.. tabs.Select(tab => (tab.Name, tab.Sign))]) { Name = "Topics" };
        // Reckons with two stats to a line and rounds up: 7 of them need 4 lines, so at least 496.
        var pages = new Leaves { Width = Length.Fill, Height = Length.AtLeast((stats.Children.Count + 1) / 2 * LineOfStats) };

        // The first page is made visible at once, and from then on the bar's choice decides.
        foreach (var (index, tab) in tabs.Index())
        {
            (tab.Page.Visible, tab.Page.VisibleWhen) = (index == 0, () => bar.Chosen == index);
            pages.Add(tab.Page);
        }

        var corner = new Column { Margin = 10, Gap = 12, Children = { Kinship.Rarity(look) } };

        // A piece without an item gets no such line. The count is asked for through a delegate, so
        // it follows the inventory while the dialog is open.
        if (UIChessComponent.ItemOf(config) is { } item)
            corner.Add(new Label(() => $"{Terms.Translate("UI_YOU_OWN")}: {item.Owned}") { Name = "Owned", Style = Theme.Strong });

        table.Add(corner);
        table.Add(UIChessComponent.Cost(config, size: 46, Anchor.TopRight));

        Add(new DialogFrame(Explanations.NameOf(config.id), table, bar, pages)
        {
            Width = 1020, Left = 1, Content = { Gap = Theme.Gap, Margin = new Edges(-12, -20, -12, -20) }, Closed = CloseDialog,
        });
    }
}
