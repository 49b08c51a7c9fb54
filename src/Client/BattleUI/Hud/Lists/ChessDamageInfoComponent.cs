using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>One piece in the damage meter, with a bar that is full for the best of them.</summary>
public sealed class ChessDamageInfoComponent : Row
{
    private const float WidthWithName = 400;

    public ChessDamageInfoComponent(CharacterData unit, int damage, int highestDamage)
    {
        (chessId, Damage) = (unit.Id, damage);
        Width = Length.Fill;
        Height = 72;
        Gap = 12;
        Align = Anchor.Left;

        var stars = new StarRow(() => unit.Star > 1 ? unit.Star : 0, 18);
        (stars.At, stars.Offset) = (Anchor.Bottom, new(0, 5));
        Add(new Element { Box = Theme.Section, Children = { new Image(Explanations.PortraitOf(unit), 72), stars } });
        Add(HudLook.Stack(2,
            HudLook.FullLine(8,
                new Label(Explanations.NameOf(unit))
                {
                    Style = Theme.Small with { Size = 30 }, Width = Length.Fill, VisibleWhen = () => Size.X > WidthWithName,
                },
                new Label($"{damage} dmg") { Style = Theme.Strong with { Size = 30 } }),
            new Bar(() => (float)damage / Math.Max(1, highestDamage), Theme.Primary) { Height = 20 }));
    }

    public int chessId { get; }

    public int Damage { get; }
}
