using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>The hit points of a king, which turn from green over amber to red.</summary>
internal sealed class HealthBar : Element
{
    private readonly Func<int> hitPoints;
    private readonly Bar bar;

    /// <param name="owner">Whose king it is, where that can change.</param>
    public HealthBar(Func<int> hitPoints, float height, Func<string>? owner = null)
    {
        this.hitPoints = hitPoints;
        (Width, Align) = (Length.Fill, Anchor.Center);
        Add(bar = new Bar(() => hitPoints() / 100f, Theme.Good) { Height = height, Owner = owner });
    }

    public static Color ColorOf(int hitPoints) => hitPoints > 50 ? Theme.Good : hitPoints > 25 ? Theme.Ready : Theme.Bad;

    protected override void Update(float seconds) => bar.Color = ColorOf(hitPoints());
}
