/*
 * Builds a dialog with a live picture of an arena above an ArenaStrip, and asks the server to
 * equip the arena that is shown. Shown makes the elements, and the strip calls ShowArena for the
 * first arena and for each new choice. ShowArena sets current and isOwned, on which the marks
 * below the picture and the lock over it depend through their VisibleWhen conditions. Update only
 * moves the camera.
 */
using System.Numerics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>Shows the player's king in one arena after the other, and moves him into one that he owns.</summary>
public sealed class ChooseArenaPopup : UIDialog
{
    private static readonly BoxStyle shade = new() { Color = Theme.Night.Fade(0), LowerColor = Theme.Night.Fade(0.9f), Radius = 40 };

    private Diorama view = null!;
    private FigurineView king = null!;
    private Label arenaName = null!;
    private Element rarity = null!;
    /// <summary>
    /// Set by ShowArena, which the strip first calls while Shown is still building; IsEquipped and
    /// the conditions in Marks can't be read before that.
    /// </summary>
    private ConfigArenaRecord current = null!;
    private bool isOwned;
    private float time;

    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    /// <summary>
    /// Compared afresh at each call, while isOwned keeps what ShowArena found.
    /// </summary>
    private bool IsEquipped => current.id == Me.ArenaIdEquipped;

    /// <summary>
    /// The id is taken at the press, and the king cheers only when the response arrives. Nothing
    /// here sets ArenaIdEquipped; the marks change once the player's model holds the new id.
    /// </summary>
    public void OnEquipClick() => VNNetClient.Ask<EquipArenaResponse>(new EquipArenaRequest(current.id), response =>
    {
        RXDebug.Log($"Equip Arena Success: ArenaId = {response.arenaId}");
        king.Animator.PlayOnce("Victory");
    });

    protected override void Shown()
    {
        var arenas = QMConfigManager.Tables.configArena.Records;
        var ruler = QMConfigManager.Tables.configKing.GetConfigOrFirst(Me.KingIdEquipped);
        // All elements are made anew each time, so those of the last showing have to go first.
        Children.Clear();
        view = new Diorama(Canvas!.World) { Width = Length.Fill, Height = Length.Fill, Radius = Theme.PictureEdge.Radius };
        view.Stage.ShadowBox = Arena.ShadowBox;
        king = view.Stand(ruler.pathModel, Arena.Middle, scale: 3);
        arenaName = new Label { Name = "ArenaName", Style = Theme.Title, At = Anchor.Bottom, Margin = 26 };
        rarity = new Element { Margin = 26 };

        var picture = new Element
        {
            Width = Length.Fill,
            Height = 820,
            Children =
            {
                view,
                new Element { Width = Length.Fill, Height = 280, At = Anchor.Bottom, Box = shade },
                new Element { Width = Length.Fill, Height = Length.Fill, Box = Theme.PictureEdge },
                new Pictogram(Signs.Locked)
                {
                    Style = Theme.Title with { Size = 150 }, At = Anchor.Center, VisibleWhen = () => !isOwned && !IsEquipped,
                },
                rarity,
                arenaName,
            },
        };

        // Has to come after view, king, arenaName and rarity are set, because the strip's
        // constructor already calls ShowArena, which uses all four. If the equipped id is not in
        // the table, FindIndex gives -1 and Max turns it into 0, the first arena.
        var strip = new ArenaStrip(arenas, Math.Max(arenas.ToList().FindIndex(arena => arena.id == Me.ArenaIdEquipped), 0), ShowArena);

        Add(new DialogFrame(Terms.Translate("UI_ARENA_TITLE"), picture, strip, Marks())
        {
            Width = 1020, Left = 1, Content = { Gap = Theme.Gap, Margin = new Edges(-18, -8, -18, -12) }, Closed = CloseDialog,
        });
    }

    protected override void Update(float seconds)
    {
        // Without children Shown has not built the view yet, and there is no stage to point a
        // camera at.
        if (Children.Count == 0)
            return;

        // The eye wanders a little from side to side.
        time += seconds;
        // Swings 3 units to either side, and back again in 2π / 0.35, about 18 seconds. The target
        // stays fixed, so the view turns slightly as the eye moves.
        var eye = Arena.Middle + new Vector3(3 * MathF.Sin(time * 0.35f), 14, -22);
        view.Stage.Camera = Arena.Camera with { Position = eye, Target = Arena.Middle + new Vector3(0, 1, 4), Near = 4 };
    }

    private void ShowArena(ConfigArenaRecord arena)
    {
        var look = ItemLook.Of(arena);
        (current, isOwned, arenaName.Text) = (arena, look.Owned > 0, look.Title);
        // Strikes the previous arena's props and effects itself. The stage keeps the scenery built
        // for an Arena object, so coming back to the same one does not build it again.
        view.Stage.Show(ArenaBook.Find(arena.pathModel));
        (king.Object.Active, view.Grey) = isOwned || IsEquipped ? (true, 0) : (false, 1);
        view.Animate(0.25f, t => view.Alpha = 0.3f + 0.7f * t);
        // The element stays the same from arena to arena; without this the rarities would pile up
        // in it.
        rarity.Children.Clear();
        rarity.Add(Kinship.Rarity(look));
    }

    /// <summary>Exactly one of the three is shown.</summary>
    private Element Marks() => new()
    {
        Width = Length.Fill,
        Height = MainButton.Tall,
        Align = Anchor.Center,
        Children =
        {
            new MainButton(Terms.Translate("UI_EQUIP"))
            {
                // Being equipped outranks being owned: an arena that is equipped with an owned
                // count of 0 shows the equipped mark, neither this button nor the hint on how to
                // find it.
                Name = "Equip", VisibleWhen = () => isOwned && !IsEquipped, Pressed = OnEquipClick,
            },
            new Row
            {
                Name = "Equiped",
                Gap = Theme.Gap,
                Align = Anchor.Center,
                VisibleWhen = () => IsEquipped,
                Children =
                {
                    new Pictogram(Signs.Done) { Style = Theme.Heading, Color = Theme.Good },
                    new Label(Terms.Translate("UI_EQUIPED")) { Style = Theme.Heading, Color = Theme.Good },
                },
            },
            new Column
            {
                Name = "NotCollected",
                Gap = 6,
                Align = Anchor.Center,
                VisibleWhen = () => !isOwned && !IsEquipped,
                Children =
                {
                    new Label(Terms.Translate("UI_NOT_UNLOCKED")) { Style = Theme.Strong with { Size = 46 } },
                    new Label(Terms.Translate("UI_COLLECTION_FIND_HELP")) { Style = Theme.Text, Color = Theme.Faint },
                },
            },
        },
    };
}
