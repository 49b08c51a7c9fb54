/*
 * Shows how near the player is to a free crystal chest and lets him claim it. Points come from his
 * statistics and Needed from the global settings; the bar, the labels, the buttons and Update read
 * them anew, so no count is kept here. A claim goes out as a request, and its answer is handed to
 * PopupOpenChest.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The shop's window: the crystal chest, and the bar that other chests fill until it is free.</summary>
public sealed class ChestPoints : Row
{
    private readonly ChestStand stand = new(World.Current, size: 420) { Margin = new Edges(10, -60, 10, 0) };
    private readonly Bar sliderCP;
    private readonly BoxStyle waiting, ready;
    private float time;

    public ChestPoints()
    {
        var crystal = ItemLook.Find(PFConstants.CLASS_CHEST, PFConstants.CHEST_CRYSTAL)!;
        (Name, Width, Padding) = (nameof(ChestPoints), Length.FillFrom(1008), new Edges(10, 20, 36, 20));
        (Align, Visible) = (Anchor.Left, Needed > 0);

        waiting = Theme.Panel with
        {
            Color = crystal.Color.Mix(Theme.Dusk, 0.5f), Border = 5, BorderColor = crystal.Color.Lighter(0.3f),
        };
        ready = waiting with { Color = Theme.Secondary, Border = 7, BorderColor = Theme.Gold };
        stand.Show(crystal.Sprite);

        // Max keeps the divisor from being 0 when nothing is needed, in which case the row is
        // hidden but still built. 12 points of 30 fill 0.4.
        sliderCP = new Bar(() => (float)Points / Math.Max(Needed, 1), Theme.Calm)
        {
            Height = 58,
            Children = { new Label(() => $"{Points}/{Needed}") { Name = "Points", Style = Theme.Number with { Size = 40, Outline = 4 } } },
        };
        Add(new Element { Children = { new Sunburst(Theme.Gold, 480) { VisibleWhen = () => IsFull }, stand } });
        Add(new Column
        {
            Width = Length.Fill,
            Gap = Theme.Gap,
            Children =
            {
                new Label(crystal.Title) { Style = Theme.Title with { Size = 68 } },
                new Label(() => Terms.Translate(IsFull ? "UI_OPEN_RECEIVE_MASTER" : "UI_CHEST_POINTS_HELP"))
                {
                    Style = Theme.Text with { Size = 34, Color = Theme.Cream }, Wraps = true,
                },
                sliderCP,
                Claim(() => Terms.Translate("UI_CLAIM"), Theme.Confirm, whenFull: true),
                Claim(() => Terms.Translate("UI_CHEST_POINTS_LEFT", Needed - Points), Theme.Quiet, whenFull: false),
            },
        });
    }

    /// <summary>
    /// Counts as 0 while no player is loaded.
    /// </summary>
    private static int Points => VNPlayersManager.PlayerMe?.Statistics.CountChestOpened ?? 0;

    private static int Needed => ConfigGlobalSetting.requiredGuaranteeChest;

    private static bool IsFull => Points >= Needed;

    public void OnClickedClaimRewardChestPoint()
    {
        if (!IsFull)
        {
            UIManager.Instance.AddFloatingText(Terms.Translate("UI_OPEN_CHEST_COLLECT_CP"));
            return;
        }

        VNNetClient.Ask<OpenChestResponse>(new OpenChestRequest(ChestType.CRYSTAL, ChestOpenType.CP), response =>
        {
            // Reveal gets the contents alone, so the chest's type is written into them first.
            response.Contents.chestType = (int)ChestType.CRYSTAL;
            PopupOpenChest.Reveal(response.Contents);
        }, PopupOpenChest.ShowRefusal);
    }

    protected override void Update(float seconds)
    {
        time += seconds;
        (Box, sliderCP.Color) = IsFull ? (ready, Theme.Primary) : (waiting, Theme.Calm);
        // Swings once a second between 1 and 1.1: at time 0 the cosine is 1 and gives 1.00, at 0.5
        // it is -1 and gives 1.10. Time also runs on while the chest waits, so the swing may start
        // midway.
        stand.Scale = new(IsFull ? 1.05f - 0.05f * MathF.Cos(time * MathF.Tau) : 1);
    }

    /// <summary>
    /// The two buttons take turns, as IsFull can match one whenFull at a time. Both call the same
    /// handler, which answers with a hint while the bar is not full.
    /// </summary>
    private TextButton Claim(AskWords text, Color color, bool whenFull) => new(text, color)
    {
        Name = "ClaimPoints", Width = Length.Fill, Height = 100, Pressed = OnClickedClaimRewardChestPoint,
        VisibleWhen = () => IsFull == whenFull,
    };
}
