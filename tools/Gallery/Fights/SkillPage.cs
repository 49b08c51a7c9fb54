using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Gallery;

/// <summary>
/// One piece casts its skill again and again, among others who only fight. Left and right leaf through the pieces, up
/// and down through the stars. "skills/Potlid" begins with that piece.
/// </summary>
public sealed class SkillPage : Page
{
    private const float SecondsPerFight = 12;
    private const int Durable = 5;

    // Each stands on its own half, as its owner sees it; the first friend is the one who casts.
    private static readonly (string Name, Cell Cell)[] friends = [("", new(3, 3)), ("Sir Pip", new(4, 3)), ("Fernby", new(3, 2))];
    private static readonly (string Name, Cell Cell)[] enemies =
        [("Grumbold", new(3, 3)), ("Chopwell", new(4, 3)), ("Cobble", new(2, 3)), ("Larkshot", new(3, 1))];

    private readonly FightScene scene;
    private readonly List<UnitInfoDataRecord> units;
    private Fight? fight;
    private AIController? caster;
    private int shown;
    private int star = 1;

    public SkillPage(Browser browser, World world) : base(world)
    {
        scene = new FightScene(world);
        Stage.Camera = Arena.Camera with { Target = Arena.Middle, FieldOfView = 23 };
        units = [.. QMConfigManager.Tables.configUnitData.Records];
        shown = Math.Max(0, units.FindIndex(unit => SpriteBook.ModelOf(unit.name) == browser.Subject));

        Layer.Add(scene.Overhead);
        Layer.Add(new GalleryBar(browser, () => $"{units[shown].name}: {Term("NAME")}", () => Term("DESC"), Leaf)
        {
            Box = Theme.Dim with { Radius = 40 },
        });
        Layer.Add(new TextButton(() => $"{star}", Theme.Primary, Signs.Star)
        {
            Name = "Star",
            At = Anchor.BottomRight,
            Margin = 28,
            Pressed = () => Show(0, star == 3 ? -2 : 1),
        });

        Show(0, 0);
    }

    public override bool Handle(in InputEvent input)
    {
        if (input is not { Kind: InputKind.KeyDown, Code: Keys.Up or Keys.Down })
            return false;

        Show(0, input.Code == Keys.Up ? 1 : -1);
        return true;
    }

    public override void Leaf(int way) => Show(way, 0);

    public override void Update(float seconds)
    {
        if (fight!.Seconds > SecondsPerFight)
            Show(0, 0);
    }

    private string Term(string kind)
    {
        // "dinner_gong_1" is the first star of the skill whose texts are those of DINNER_GONG.
        string skill = caster!.Character.AbilityExecutioners is [var first, ..] ? first.abilityData.AbilityId[..^2] : "";
        return World.Terms.Translate($"Ability/ABILITY_{kind}_{skill.ToUpperInvariant()}");
    }

    private void Show(int further, int more)
    {
        shown = (shown + further + units.Count) % units.Count;
        star = Math.Clamp(star + more, 1, 3);
        fight?.End();
        fight = scene.Begin(Place(friends), Place(enemies), level: 1);

        // Noted now, for a lot changes their order when the fight begins.
        caster = fight.Units[0];

        foreach (var unit in fight.Units)
        {
            var numbers = unit.Character.totalAttr;
            numbers.currentHP = numbers.maxHP *= Durable;
            numbers.currentMana = unit == caster ? numbers.mana : int.MinValue / 2;
        }
    }

    private IEnumerable<PiecesInfo> Place((string Name, Cell Cell)[] army) =>
        army.Select(piece => new PiecesInfo((units.Find(unit => unit.name == piece.Name) ?? units[shown]).id, star, piece.Cell));
}
