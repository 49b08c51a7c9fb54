/*
 * Fills a grid of two columns with the numbers of a piece. The attributes for stars one to three
 * are looked up once, in the constructor, and the labels ask the star function for the one to
 * show, so a change of star needs no rebuilding. Each attribute goes through the private Add,
 * which compares it with the first star, and Cell gives each entry the same look.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Showcase;

/// <summary>The numbers of a piece at the star that is looked at. Those that the stars have raised are lit.</summary>
public sealed class UIChessStatComponent : VNUIGrid
{
    /// <summary>The chance to draw an Ultimate piece is its owner's count out of this.</summary>
    private const int RollsOfUltimate = 100_000;

    /// <summary>
    /// Has to give 1 to 3, since the labels use it less one as the index into byStar.
    /// </summary>
    private readonly Func<int> star;
    private readonly CharacterAttribute[] byStar;

    public UIChessStatComponent(UnitInfoData piece, Func<int> star)
    {
        (this.star, Name, Width, Columns, Gap) = (star, "Stats", Length.Fill, 2, 12);
        // A star without data gets a fresh attribute, so that the array has three entries in any
        // case and the index holds.
        byStar = [.. Enumerable.Range(1, 3).Select(stars => CharacterData.TryCreate(piece.id, stars)?.attribute ?? new())];
        Add("Health", "UI_HEALTH", Signs.Heart, Theme.Bad, stats => stats.maxHP);
        Add("Damage", "UI_BASE_DAMAGE", Signs.Swords, Theme.Ready, stats => stats.atkDamage);
        Add("Speed", "UI_ATTACK_SPEED", Signs.Bolt, Theme.Gold, stats => stats.atkSpeed);
        Add("Range", "UI_ATT_RANGE", Signs.Target, Theme.Mana, stats => stats.atkRange);
        Add("Armour", "UI_PHYSIC_RESIST", Signs.Shield, Theme.Cream, stats => stats.physicResist);
        Add("Resistance", "UI_MAGIC_RESIST", Signs.Of(EClass.Mage), Theme.Faint, stats => stats.magicResist);

        // The speed of a shot comes from the effect's record and is the same at each star, so it
        // is never lit. Without a record, or with projectile "0", the cell is left out.
        if (QMConfigManager.Tables.configEffect.GetConfigById(piece.id) is { projectile: not "0" } shot)
            Add("Shots", "UI_PROJECTILE_SPEED", Signs.Faster, Theme.Prepare, _ => shot.projectileSpeed);

        if (UIChessComponent.ItemOf(piece) is { } item)
            Add(Cell("RollRate", "UI_SSR_ROLL_RATE", Signs.Dice, Theme.Battle, new Label(() => $"{item.Owned}/{RollsOfUltimate:N0}")));
    }

    private void Add(string name, string term, char sign, Color color, Func<CharacterAttribute, float> of)
    {
        float Now() => of(byStar[star() - 1]);
        // The first star is the measure: 500 there and 900 at the second star light the 900. At
        // the first star the value meets itself and stays plain.
        Words Text() => Now() > of(byStar[0]) ? (Words)$"<color=green>{Now()}</color>" : (Words)$"{Now()}";
        Add(Cell(name, term, sign, color, new Label(Text) { HasMarkup = true }));
    }

    /// <summary>
    /// Names and styles the label it is handed, so callers need to set only its words.
    /// </summary>
    private Row Cell(string name, string term, char sign, Color color, Label value)
    {
        (value.Name, value.Style) = ("Value", Theme.Number with { Size = 44 });

        return new Row
        {
            Name = name,
            Width = Length.Fill,
            Height = 112,
            Box = Theme.Section,
            Padding = new Edges(26, 0),
            Gap = 22,
            Align = Anchor.Left,
            Children =
            {
                new Pictogram(sign) { Style = Theme.Strong with { Size = 52 }, Color = color },
                new Column { Children = { value, new Label(Terms.Translate(term)) { Style = Theme.Small with { Size = 30 } } } },
            },
        };
    }
}
