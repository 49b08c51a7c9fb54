using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>The level of the king whose board is looked at, and his way to the next. A press tells what levels are good for.</summary>
public sealed class ExpHpComponent : UITooltipComponent
{
    // Lighter than other bars' ways: an empty one would vanish in its dark pill.
    private static readonly BoxStyle way = Theme.Well with { Color = Theme.Dusk, LowerColor = Theme.Quiet, BorderColor = Theme.Edge };

    private readonly Viewpoint view;
    private Spring swell = new(1);
    private int playerLevel;

    public ExpHpComponent(Viewpoint view) : base(() => Explanations.Level(view.Shown))
    {
        this.view = view;
        playerLevel = Seat.playerLevel;
        Name = "Level";
        Width = Height = Length.Fill;
        Box = HudLook.Pill;
        Padding = new Edges(32, 4, 32, 10);

        Add(HudLook.Stack(2,
            HudLook.FullLine(8,
                new Label(() => $"{Terms.Translate("UI_HUD_LEVEL")} {Seat.playerLevel}") { Style = Theme.Strong, Width = Length.Fill },
                new Label(() => WayOf(Seat)) { Name = "Exp", Style = Theme.Small }),
            new Bar(() => IsTop(Seat) ? 1 : (float)Seat.playerExp / Seat.ExpNeeded, Theme.Calm)
            {
                Height = 22, Box = way, Owner = () => view.ShownId,
            }));
    }

    private QMGameManager Seat => view.Shown;

    internal static Words WayOf(QMGameManager seat) => IsTop(seat)
        ? seat.World.Terms.Translate("UI_HUD_TOP_LEVEL")
        : (Words)$"{seat.World.Terms.Translate("UI_HUD_EXP")}: {seat.playerExp}/{seat.ExpNeeded}";

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        if (Seat.playerLevel > playerLevel)
            swell.Kick(4);

        playerLevel = Seat.playerLevel;
        swell.Step(1, seconds, stiffness: 300);
        Scale = new(swell.Value);
    }

    private static bool IsTop(QMGameManager seat) => seat.playerLevel >= seat.maxLevelKing;
}
