using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Tells a player whose fight is over why the round goes on: who still fights, for how long at most, and what he can do meanwhile.
/// A face leads to its fight.
/// </summary>
public sealed class WaitingNote : Row
{
    private const float FaceSize = 68;

    private readonly MainGameUI screen;
    private readonly Label why = new() { Name = "Why", Style = Theme.Strong with { Size = 40 }, Color = Theme.Prepare };
    private (int Fights, string Name, int Seconds) told = (-1, "", 0);

    /// <param name="isHeldBack">Something else has to be read first.</param>
    public WaitingNote(MainGameUI screen, Func<bool> isHeldBack)
    {
        this.screen = screen;
        (Name, Visible, Gap, Align) = (nameof(WaitingNote), false, 4, Anchor.Left);
        (Margin, Padding) = (new Edges(0, 6), new Edges(28, 10, 20, 12));
        (Box, BlocksPointer) = (Theme.Note(Theme.Prepare) with { Radius = 36, Shadow = 12 }, false);
        VisibleWhen = () => screen is { IsAtHome: true, gameManager: { isWaitingPhase: true, IsOfflineMode: false, isEndGame: false } }
            && !isHeldBack();

        // Below what hangs over the board there is room for one line, and with a shop no need to say that he may buy.
        var how = new Label(() => Terms.Translate(told.Fights > 0 ? "UI_HUD_WAIT_HOW" : "UI_HUD_WAIT_NEXT"))
        {
            Style = Theme.Small with { Size = 32 }, VisibleWhen = () => !screen.IsFarHalfTaken,
        };

        Add(new Column { Margin = new Edges(0, 0, 14, 0), Children = { why, how } });

        foreach (var row in screen.matchInfo.Rows)
        {
            Add(new Button
            {
                Name = $"Watch{row.Name}",
                Width = FaceSize,
                Height = FaceSize,
                Pressed = row.OnClickViewBattle,
                VisibleWhen = () => IsAwaited(row),
                Children = { new AvatarFrame(FaceSize) { Of = () => row.Face } },
            });
        }
    }

    protected override void OnShown() => this.PopIn();

    protected override void Update(float seconds)
    {
        // A piece that is let go here goes to the marked cell, as it does over the rest of the far half.
        IgnoresPointer = screen.Selector.IsDragging;

        var rows = screen.matchInfo.Rows;
        var now = (rows.Count(IsAwaited), rows.FirstOrDefault(IsAwaited)?.playerName ?? "", Math.Max(1, screen.gameManager.intCountdown));

        if (now == told)
            return;

        told = now;
        why.Text = told.Fights switch
        {
            0 => Terms.Translate("UI_HUD_WAIT_OVER"),
            1 => Terms.Translate("UI_HUD_WAIT_ONE", Markup.Plain(told.Name, longest: 16), told.Seconds),
            _ => Terms.Translate("UI_HUD_WAIT_MANY", told.Fights, told.Seconds),
        };
    }

    private static bool IsAwaited(PlayerInfoComponent row) => row is { Visible: true, HasResult: false, IsOut: false, IsMe: false };
}
