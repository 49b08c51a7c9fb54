using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>One piece in the damage meter, with a bar that is full for the best of them.</summary>
public sealed class ChessDamageInfoComponent : Row
{
    public ChessDamageInfoComponent(CharacterData unit, int damage, int highestDamage)
    {
        (chessId, Damage) = (unit.Id, damage);
        Width = Length.Fill;
        Height = 62;
        Gap = 12;
        Align = Anchor.Left;

        var name = HudLook.Line(6,
            new Label(Explanations.NameOf(unit.Id)) { Style = Theme.Text with { Size = 32 } },
            HudLook.StarRow(() => unit.Star > 1 ? unit.Star : 0, 22));
        name.Width = 250;

        Add(new Image(Explanations.PortraitOf(unit), 62));
        Add(name);
        Add(new Bar(() => (float)damage / Math.Max(1, highestDamage), Theme.Primary));
        Add(new Label($"{damage} dmg") { Style = Theme.Strong with { Size = 34 }, Width = 150, TextAlign = 1 });
    }

    public int chessId { get; }

    public int Damage { get; }
}
