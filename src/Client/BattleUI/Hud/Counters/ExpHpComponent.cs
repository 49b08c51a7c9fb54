using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>The king's numbers in one line: level with experience, and hit points. A press on either explains it.</summary>
public sealed class ExpHpComponent : Row
{
    public ExpHpComponent(Viewpoint view)
    {
        Name = "ExpHp";
        Width = Length.Fill;
        Height = 88;
        Gap = 14;

        Add(new UITooltipComponent(() => Explanations.Level(view.Shown))
        {
            Name = "Level",
            Width = Length.Fill,
            Height = Length.Fill,
            Box = HudLook.Pill,
            Padding = new Edges(30, 4, 30, 10),
            Children = { Experience(view) },
        });

        Add(new UITooltipComponent(() => Explanations.HitPoints(view.Shown))
        {
            Name = "HitPoints",
            Width = 170,
            Height = Length.Fill,
            Box = HudLook.Pill,
            Children = { HudLook.Line(8, HudLook.Sign(Signs.Heart, 42, Theme.Bad), new Amount(() => view.Shown.playerHP)) },
        });
    }

    /// <summary>The level over the bar that leads to the next.</summary>
    internal static Column Experience(Viewpoint view)
    {
        var terms = view.Own.World.Terms;

        return HudLook.Stack(2,
            HudLook.FullLine(8,
                new Label(() => $"{terms.Translate("UI_HUD_LEVEL")} {view.Shown.playerLevel}")
                {
                    Style = Theme.Strong, Width = Length.Fill,
                },
                new Label(() => IsTop(view.Shown)
                    ? terms.Translate("UI_HUD_TOP_LEVEL")
                    : (Words)$"EXP: {view.Shown.playerExp}/{view.Shown.ExpNeeded}") { Name = "Exp", Style = Theme.Small }),
            new Bar(() => IsTop(view.Shown) ? 1 : (float)view.Shown.playerExp / view.Shown.ExpNeeded, Theme.Calm) { Height = 24 });
    }

    private static bool IsTop(QMGameManager seat) => seat.playerLevel >= seat.maxLevelKing;
}
