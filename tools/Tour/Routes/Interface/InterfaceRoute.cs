/*
 * Builds a tour of overlays above the title's box: badges, dialogs, toasts, a ticker, tooltips,
 * flying rewards, loading and a lost link. The first station creates Player through Venue.Peek,
 * handing over Furnish and the two dialog controllers, and later stations act on that same Player,
 * so they only make sense in list order. Stations made by Next first go back and wait, while those
 * made directly build on whatever the station before left open. What they show goes mostly through
 * UIManager.Instance, and the Gold and Skill elements from Furnish serve as targets.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.Start;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Wire;

namespace Quellmark.Tour;

/// <summary>What lies over every screen, shown over the title's box with made-up words.</summary>
public sealed class InterfaceRoute : Route
{
    /// <summary>
    /// Troublesome input for one label: a colour tag, a right-to-left override, a null character, a
    /// private-use character, stacked combining accents and a line break. It runs to 69 UTF-16
    /// units, so it also exceeds the limit of 60 that Faces passes to its label.
    /// </summary>
    private const string Hostile = "<color=red>Sir</color> \u202Eevil\0 \uF521 王様 Z\u0301\u0301\u0301algo\nand a name without an end";

    /// <summary>
    /// Two existing dialog names are borrowed for the samples. Lower is opened first, and the
    /// button inside it opens Upper.
    /// </summary>
    private const UIDialogName Lower = UIDialogName.PopupProfile, Upper = UIDialogName.PopupOpenChest;

    /// <summary>
    /// Ties each name to a factory for its sample dialog. ShowDialog is later called with the names
    /// alone, so both must be in the array that goes to Peek.
    /// </summary>
    private static readonly UIDialogController[] dialogs = [new(Lower, () => new Faces()), new(Upper, () => new Chest())];

    public override IReadOnlyList<Station> Stations =>
    [
        new("badges", () => (Player = Venue.Peek(Furnish, dialogs)).Wait(2)),
        Next("dialog", root => root.ShowDialog(Lower)),
        new("stacked-dialogs", () => Player.Press("Chest")),
        new("message-over-dialogs", () => Player.Do(() => UIManager.Instance.ShowBuyMoreGemPopup())),
        Next("toasts", root =>
        {
            // Next has called Back once, but the three stations before opened two dialogs and a
            // message, so the remaining dialogs are put away here before the toasts.
            root.uiDialogManager.HideAllActiveDialogs();
            root.AddFloatingText("Not enough gold");
            root.AddFloatingText("Your bench is nearly full, and the next piece that you buy has nowhere to sit", FloatingType.WARNING);
            root.AddFloatingText("Sir Pip is yours", FloatingType.OK);
        }),
        Next("ticker", root =>
        {
            root.AddNotifyMessage("Mirabel invites you to her table", NotificationType.Alerts);
            root.AddNotifyMessage("The box closes for dusting at midnight and opens again at one.", NotificationType.System);
        }) with { Settles = 2.3 },
        new("tooltip", () => Press("Gold", after: 10)),
        new("tooltip-icons", () =>
        {
            // Takes away the Gold tooltip first, so that only the Skill one is in view.
            Player.Back();
            Press("Skill", after: 0.5);
        }),
        Next("flying-rewards", root => EffectClaimReward.PlayEffect(
            14, 1.2f, SpriteResource.Instance.GetGoldSprite(), Player.Find("Gold"), root.Root.Size / 2)) with { Settles = 0.5 },
        Next("loading", root => root.ShowLoading()),
        Next("link-lost", _ => Player.World.Bus.Post(this, MessageType.OnNetworkNotAvailable)),
        new("fading", () => Player.Do(() =>
        {
            // Undoes the loading station, whose cover would otherwise still lie over the fade.
            UIManager.Instance.HideLoading();
            // Needs an open message, or the assignment throws; the station before posts the lost
            // link for that. It comes before EventBack so that the message no longer carries a
            // closeAnswer when the back event is handled.
            UIManager.Instance.messageBox.Newest!.closeAnswer = null;
            ActionBackUI.EventBack();
            UIManager.Instance.FadeOut();
        })) { Settles = 0.25 },
    ];

    /// <summary>
    /// Runs as the set-up step of Venue.Peek, and lays the samples on the scene layer after the
    /// title's box is built.
    /// </summary>
    private static void Furnish(Engine.World world)
    {
        TitleBox.Build(world);

        var income = new Tooltip("", "Round: <color=yellow>5</color>\nInterest: <color=yellow>3</color>\nStreak: <color=yellow>1</color>")
        {
            sizeX = 400, bottomContent = "Paid when the round begins",
        };
        var skill = new Tooltip("A Kind Word", "Heals one friend by <color=green>200</color> when the fight begins.")
        {
            direction = ShowDirection.Lower, iconTitle = "Works on", icons = ["ava_chess_1", "ava_chess_12", "ico_race_elf"],
        };

        // The name Gold is used twice: the tooltip station presses it, and the flying rewards are
        // given the found element as an argument. Renaming it breaks both.
        world.Display.SceneLayer.Add(new UITooltipComponent(() => income)
        {
            Name = "Gold", At = Anchor.TopRight, Margin = 30,
            Children = { new CurrencyPill(new Image("icon_gold", 76), () => 1240) { Width = 260 } },
        });
        // The four badges differ on purpose: a one-digit count, a two-digit count, and a count of
        // 1 in each of the Symbols and News displays.
        world.Display.SceneLayer.Add(new Row
        {
            At = Anchor.BottomLeft,
            Margin = 40,
            Gap = 36,
            Children =
            {
                new UITooltipComponent(() => skill) { Name = "Skill", Children = { new Image("king0_buff3", 120) } },
                new SignButton(Signs.Mail, Theme.Calm, 120) { Children = { new UINotifiyComponent(() => 3) } },
                new SignButton(Signs.People, Theme.Secondary, 120) { Children = { new UINotifiyComponent(() => 12) } },
                new SignButton(Signs.Shop, Theme.Confirm, 120) { Children = { new UINotifiyComponent(() => 1, WayDisplay.Symbols) } },
                new SignButton(Signs.Settings, Theme.Quiet, 120) { Children = { new UINotifiyComponent(() => 1, WayDisplay.News) } },
            },
        });
    }

    /// <summary>Puts away what the station before has left, and shows the next thing.</summary>
    private Station Next(string name, Action<UIManager> show) => new(name, () =>
    {
        // The body runs when the station is visited, not when the list is built, so Back meets
        // whatever is open at that moment and UIManager.Instance is read only then.
        Player.Back();
        Player.Wait(2);
        Player.Do(() => show(UIManager.Instance));
    });

    /// <summary>
    /// Lets time pass before the press: 10 for Gold, which follows the ticker, and 0.5 for Skill,
    /// which follows a Back.
    /// </summary>
    private void Press(string what, double after)
    {
        Player.Wait(after);
        Player.Press(what);
    }

    private sealed class Faces : UIDialog
    {
        protected override void Init()
        {
            var faces = new VNUIGrid { Columns = 4, Gap = 24, Width = Length.Fill, Align = Anchor.Center };

            // Eight frames fill two rows of four. Each lambda keeps its own id, so the frame for
            // id 3 gives 6 and 3, and no two frames share a pair.
            foreach (int id in Enumerable.Range(0, 8))
                faces.Add(new AvatarFrame(180) { Of = () => (2 * id, id, HasEffect: true) });

            // The stacked-dialogs station finds the button by the name Chest. Pressing it opens
            // Upper without closing this dialog, which is what stacks the two.
            Add(new DialogFrame("Your face", new OutsideLabel(Hostile, longest: 60) { At = Anchor.Center }, faces,
                new TextButton("Open the chest", Theme.Primary, Signs.Gift)
                {
                    Name = "Chest", At = Anchor.Center, Pressed = () => UIManager.Instance.ShowDialog(Upper),
                }) { Closed = CloseDialog });
        }
    }

    private sealed class Chest : UIDialog
    {
        protected override void Init() =>
            Add(new DialogFrame("Golden Chest", new Showpiece("sp_chest_gold", 320)) { Width = 720, Closed = CloseDialog });
    }
}
