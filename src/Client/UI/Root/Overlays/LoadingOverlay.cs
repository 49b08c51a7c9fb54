using Quellmark.Client.UI.Elements;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Resources;

namespace Quellmark.Client.UI;

/// <summary>Keeps the player from the screen while an answer is on its way.</summary>
internal sealed class LoadingOverlay : Veil
{
    private const float TIME_OUT_LOADING = 60;

    // Most answers are here before this, and the screen should not flicker for them.
    private const float UnseenSeconds = 0.2f;

    private float curTimeOutLoading, upFor;

    public LoadingOverlay() : base("Loading")
    {
        Add(new Column
        {
            At = Anchor.Center,
            Box = Theme.Panel with { Radius = 56 },
            Padding = new Edges(64, 36),
            Gap = 22,
            Align = Anchor.Center,
            Children =
            {
                new HoppingMen(),
                new Label(() => Terms.Translate(IsWayBack ? "UI_BACK_TO_MATCH" : "UI_LOADING"))
                {
                    Style = Theme.Strong with { Color = Theme.Cream },
                },
            },
        });
    }

    protected override float Density => upFor < UnseenSeconds ? 0 : 1;

    // Whoever has closed the program in the middle of a match may have thought that it was over.
    private static bool IsWayBack => SceneName.IsMenuScene && QMBattleClient.Instance is { IsResumeConnect: true, IsEndGame: false };

    public void Show()
    {
        if (!Visible)
            upFor = 0;

        IsUp = true;
        curTimeOutLoading = 0;
    }

    protected override void Update(float seconds)
    {
        upFor += seconds;

        if ((curTimeOutLoading += seconds) >= TIME_OUT_LOADING)
            IsUp = false;

        base.Update(seconds);
    }
}
