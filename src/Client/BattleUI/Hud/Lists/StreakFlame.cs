using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>Flickers beside a player who has won many rounds in a row, the hotter the more.</summary>
internal sealed class StreakFlame : Pictogram
{
    private readonly Func<int> streak;
    private float age;

    public StreakFlame(Func<int> streak) : base(Signs.Flame)
    {
        this.streak = streak;
        Name = "Streak";
        Style = Theme.Strong;
        Pivot = Anchor.Bottom;
        Visible = false;
        VisibleWhen = () => StreakBanner.HeatOf(streak()) > 0;
    }

    protected override void Update(float seconds)
    {
        age += seconds;
        Color = StreakBanner.ColorOf(streak());
        Scale = new Vector2(1, 1 + 0.08f * MathF.Sin(age * 9)) * (0.9f + 0.1f * StreakBanner.HeatOf(streak()));
    }
}
