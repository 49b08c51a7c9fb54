/*
 * Presents a piece as three figurines, one for each star, and moves on to a random other turn
 * every SecondsEach. GoOn shows the piece in coming and then has Choose pick and prepare the next,
 * so that its models have a whole turn to load. Show puts a wanted piece on the stage and sets
 * isAsked, which stops the turns until OnHidden clears it. Shown is the piece of the moment, read
 * by the name label and by the press.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Resources;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Menu;

/// <summary>One piece after another shows itself with one, two and three stars. A press tells more of it.</summary>
public sealed class StarParade : Button
{
    private const int Stars = 3;
    private const float SecondsEach = 6, Broadest = 1020;

    private readonly World world;
    private readonly IReadOnlyList<UnitInfoData> pieces;
    private readonly Diorama stage;
    private readonly FigurineView[] three;
    /// <summary>
    /// Already handed to Prepare when it is put here, but not yet on the stage.
    /// </summary>
    private UnitInfoData coming;
    private bool isAsked;

    public StarParade(World world, IReadOnlyList<UnitInfoData> pieces)
    {
        (this.world, this.pieces) = (world, pieces);
        // Both are the same at first, so the first turn presents the piece that the label already
        // names. The list must not be empty, since Choose takes an element from it.
        Shown = coming = Choose();
        (Name, Width, Height, Box) = ("Parade", Length.Fill, 500, Theme.Banner);
        // Shown is read at the press, so the dialog opens for whoever stands there then.
        Pressed = () => UIManager.Instance.ShowDialog(UIDialogName.PopupChessInfo, Shown);

        // In a broader window the three stay together.
        var room = new Element { Width = Length.FillTo(Broadest), Height = Length.Fill, At = Anchor.Top };

        Add(room);
        room.Add(new Element
        {
            Width = 320, Height = 380, At = Anchor.TopRight, Margin = 30, Children = { new Sunburst(Theme.Gold, 420) },
        });

        // Higher than the banner, for those who jump.
        room.Add(stage = new Diorama(world) { Width = Length.Fill, Height = 560, At = Anchor.Top, Margin = new Edges(0, -146, 0, 0) });
        stage.Stage.Camera = new Camera(new Vector3(0, 2.9f, -9), new Vector3(0, 1.34f, 0), 19.5f);
        stage.Stage.ShadowBox = _ => (new(-3, 0, -1), new(3, 2.5f, 1));
        // The places are -1.85, -0.05 and 1.75. The stands have no model name until Present gives
        // them one.
        three = [.. Enumerable.Range(0, Stars).Select(i => stage.Stand("", new Vector3(i * 1.8f - 1.85f, 0, 0)))];

        foreach (float place in (float[])[0.325f, 0.65f])
            room.Add(new Pictogram(Signs.Next) { Style = Theme.Heading, Color = Theme.Faint, At = new Anchor(place, 0.5f) });

        for (int star = 1; star <= three.Length; star++)
        {
            // A copy for the function below: the variable of a for loop is shared, and all three
            // rows would read 4 after its end.
            int stars = star;
            // The anchors come to 0.04, 0.495 and 0.95 across the room, one under each figurine.
            var under = new Element { Width = 300, At = new Anchor(0.04f + 0.455f * (star - 1), 0.82f), Align = Anchor.Center };
            under.Add(new StarRow(() => stars, 42));
            room.Add(under);
        }

        Add(new Label(() => Explanations.NameOf(Shown.id)) { Style = Theme.Heading, At = Anchor.TopLeft, Margin = new Edges(36, 22) });
        Add(new Label(Terms.Translate("UI_COLLECTION_STARS_HELP")) { Style = Theme.Text, At = Anchor.Bottom, Margin = 24 });
        Habits.Add(new Repeating(GoOn, SecondsEach));
    }

    public UnitInfoData Shown { get; private set; }

    /// <summary>Has its three figurines cooked beside the game. That takes a moment.</summary>
    public static void Prepare(UnitInfoData piece)
    {
        for (int star = 1; star <= Stars; star++)
            ScheduleLoader.Instance.LoadCloseUp(SpriteBook.ModelOf(piece.name), star);
    }

    /// <summary>This one stays until another is asked for, or the player leaves.</summary>
    public void Show(UnitInfoData piece)
    {
        // Set even if the piece is already there, because the turns must stop in that case too.
        isAsked = true;

        // The same piece again would only restart its entrance.
        if (piece != Shown)
            Present(piece);
    }

    protected override void OnHidden() => isAsked = false;

    /// <summary>A turn ahead.</summary>
    private UnitInfoData Choose()
    {
        // Nothing keeps the draw from giving the same piece twice running.
        var piece = pieces[world.Random.Range(0, pieces.Count)];
        Prepare(piece);
        return piece;
    }

    private void GoOn()
    {
        if (isAsked)
            return;

        // In this order, since Choose overwrites the piece that is due now.
        Present(coming);
        coming = Choose();
    }

    private void Present(UnitInfoData piece)
    {
        Shown = piece;

        // Index 0 is the figurine with one star. Each starts at a hundredth of its size and
        // springs up 0.15 seconds after the one before; the lower limit in the animation keeps the
        // size from reaching 0.
        foreach (var (index, view) in three.Index())
        {
            (view.Model, view.Turn, view.Size) = (FigurineModel.Find(SpriteBook.ModelOf(Shown.name), index + 1), 15, 0.01f);
            // The values passed are 1.35, 1.59 and 1.83, so more stars make a bigger figure.
            view.Transform.Scale = new Vector3(view.ScaleFor(1.35f + 0.24f * index));
            Animate(0.35f, t => view.Size = Math.Max(t, 0.01f)).Delay(0.15f * index).Ease(Ease.OutBack);
        }

        // Only the one with three stars celebrates.
        three[^1].Animator.PlayOnce("Victory");
    }
}
