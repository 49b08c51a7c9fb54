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
        Height = 70;
        Gap = 8;
        Align = Anchor.Left;

        var stars = HudLook.StarRow(() => unit.Star > 1 ? unit.Star : 0, 22);
        stars.At = Anchor.Bottom;
        Add(new Element { Children = { new Image(Explanations.PortraitOf(unit), 70), stars } });
        Add(HudLook.Stack(2,
            HudLook.FullLine(8,
                new Label(Explanations.NameOf(unit.Id)) { Style = Theme.Small with { Size = 30 }, Width = Length.Fill },
                new Label($"{damage} dmg") { Style = Theme.Strong with { Size = 30 } }),
            new Bar(() => (float)damage / Math.Max(1, highestDamage), Theme.Primary) { Height = 20 }));
    }

    public int chessId { get; }

    public int Damage { get; }
}
