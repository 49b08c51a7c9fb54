using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Start;

/// <summary>
/// The first thing that anybody sees: the game's name over an empty table, onto which the pieces hop from the box, a different company
/// each time. They stay from the start-up to the end of the login, and take it all very personally.
/// </summary>
public sealed class TitleBox : ManualSingletonMono<TitleBox>, IInputTarget
{
    private const float FirstHop = 0.45f, BetweenHops = 0.2f, HopSeconds = 0.55f, HopHeight = 2.6f, BoxScale = 4.6f;

    private static readonly Vector3 middle = Arena.Middle, boxPlace = new(0, 0, 3);

    // Where they stand, from the middle. The last two have not made up their minds and stay in the box.
    private static readonly (Vector3 Place, float Scale)[] places =
    [
        (new(0, 0, 0.5f), 1.75f), (new(-2.05f, 0, 0.4f), 1.65f), (new(2.05f, 0, 0.4f), 1.65f), (new(-1.05f, 0, -1.2f), 1.45f),
        (new(1.05f, 0, -1.2f), 1.45f),
        (new(-1, 1.1f, 3), 1.6f), (new(1, 1.1f, 3), 1.6f),
    ];

    private static readonly string[] showOffs =
    [
        "SirPip", "Grumbold", "Wickling", "Velvetoe", "Hoardley", "Inkwell", "BrassHen", "ProfHoot", "Popcork", "Epitaph", "DuchessBrine",
        "Foxglove", "Potlid", "Kettlewick", "Clatter", "Twangle", "Bumblepaw", "Drumbelly", "Lunette", "Castwell", "Anvilda", "Tempestea",
    ];

    private readonly List<FigurineView> landed = [];
    private Arena table = null!;
    private Mood mood;

    public enum Mood { Curious, Dizzy, Glad }

    /// <summary>How many of the pieces have come out, from 0 to 1.</summary>
    public float Progress => (float)landed.Count / places.Length;

    /// <summary>Somebody has clicked beside the pieces, or pressed a key.</summary>
    public bool IsHurried { get; private set; }

    private Stage Stage => World.Display.Stage;

    /// <summary>Puts it on the stage and into the scene's layer. The lowest third of the canvas stays free.</summary>
    public static void Build(World world)
    {
        bool isNew = Instance is null;

        (Instance ?? new SceneObject(world, nameof(TitleBox)) { SurvivesSceneChange = true }.Add<TitleBox>()).Show(isNew);

        if (UIManager.Instance.IsDark)
            UIManager.Instance.FadeIn();
    }

    /// <summary>The pieces that like to be looked at, in an order of chance.</summary>
    public static string[] DrawCompany(GameRandom random)
    {
        string[] company = [.. showOffs];
        random.Shuffle(company);
        return company;
    }

    public void Feel(Mood now)
    {
        if (mood == now)
            return;

        mood = now;
        landed.ForEach(Express);
    }

    /// <summary>A piece that is poked jumps.</summary>
    bool IInputTarget.Handle(in InputEvent input)
    {
        var sight = World.Display.RayAt(input.Position / World.Display.Canvas.PixelsPerUnit);

        if (input.Kind == InputKind.PointerDown && Stage.Pick(sight, landed.Contains) is { } piece)
            Startle(piece);
        else
            IsHurried |= input.Kind is InputKind.PointerDown or InputKind.KeyDown;

        return false;
    }

    protected override void OnCreated()
    {
        World.Scenes.ActiveChanged += Leave;
        table = ArenaBook.Find(World.Random.Pick(ArenaBook.Names));

        var box = Stand("sp_chest_wooden", middle + boxPlace, BoxScale);
        box.StartRoutine(Open(box));

        string[] company = DrawCompany(World.Random);

        for (int i = 0; i < places.Length; i++)
            LetIn(company[i], places[i], delay: FirstHop + BetweenHops * i);
    }

    protected override void OnDestroyed() => World.Scenes.ActiveChanged -= Leave;

    private void Leave(string from, string to)
    {
        if (to != SceneName.Login)
            Object.Destroy();
    }

    // Every scene finds stage and layer bare.
    private void Show(bool isNew)
    {
        Stage.Show(table);
        Stage.Camera = new Camera(middle + new Vector3(0, 5.4f, -15.5f), middle + new Vector3(0, 1.5f, 0), 34);
        World.Display.Behind = this;

        var name = new PaintedName("Quellmark", Theme.Title with { Size = 178, Outline = 9, Drop = 12 });
        var motto = new Label(World.Terms.Translate("UI_TITLE_MOTTO")) { Style = Theme.Strong };

        World.Display.SceneLayer.Add(new Column
        {
            At = Anchor.Top,
            Margin = new Edges(0, 64, 0, 0),
            Gap = 46,
            Align = Anchor.Center,
            Children = { name, motto },
        });

        if (!isNew)
            return;

        name.SlideIn(new Vector2(0, -420), delay: 0.1f);
        motto.Alpha = 0;
        motto.FadeTo(1, 0.6f).Delay(0.5f);
    }

    private static IEnumerator<Wait> Open(FigurineView box)
    {
        yield return Wait.NextFrame; // the window is there before anything stands in it
        box.Model = FigurineModel.Find(box.Object.Name);
        box.Animator.Play("Open");
    }

    private FigurineView Stand(string name, Vector3 at, float scale)
    {
        var thing = new SceneObject(World, name, Object);
        thing.Transform.Position = at;
        thing.Transform.Rotation = Transform.Turn(180 - 7 * (at.X - middle.X));
        thing.Transform.Scale = new Vector3(scale);

        var view = thing.Add<FigurineView>();
        view.Detail = Detail.Fine;
        return view;
    }

    private void LetIn(string name, (Vector3 Place, float Scale) place, float delay)
    {
        Vector3 from = middle + boxPlace, to = middle + place.Place;
        var view = Stand(name, to, place.Scale);
        var piece = view.Object;

        World.Tweens.Run(
            piece, HopSeconds, t => piece.Transform.Position = Vector3.Lerp(from, to, t) + Vector3.UnitY * (HopHeight * 4 * t * (1 - t)))
            .Ease(Ease.Linear)
            .Delay(delay)
            .OnStart(() => view.Model = FigurineModel.Find(name)) // one by one, so that the window opens at once
            .OnComplete(() => Land(view, to));
    }

    private void Land(FigurineView piece, Vector3 at)
    {
        World.Sounds.Play3D("SFX_Piece_Down", at);

        if (EffectBook.TryFind("landing_dust", out var dust))
            Stage.Particles.Play(dust, at);

        landed.Add(piece);
        Express(piece);
        piece.StartRoutine(Live(piece));
    }

    private void Express(FigurineView piece)
    {
        piece.Animator.SetBool("IsStun", mood == Mood.Dizzy);
        piece.Animator.SetBool("IsDead", mood == Mood.Glad); // keeps the dance going
        piece.Animator.CrossFade(mood switch { Mood.Dizzy => "Stun", Mood.Glad => "Victory", _ => "Idle" }, 0.15f);
    }

    private void Startle(FigurineView piece)
    {
        var place = piece.Transform;
        var (ground, facing) = (place.Position, place.Rotation);

        if (World.Tweens.IsMoving(piece.Object))
            return;

        World.Sounds.Play3D("SFX_Piece_Jump", ground);

        World.Tweens.Run(piece.Object, HopSeconds, t =>
        {
            place.Position = ground + Vector3.UnitY * (HopHeight * 2 * t * (1 - t));
            place.Rotation = facing * Transform.Turn(360 * t);
        }).Ease(Ease.Linear);
    }

    /// <summary>Every now and then one of them is pleased with itself.</summary>
    private IEnumerator<Wait> Live(FigurineView piece)
    {
        while (true)
        {
            yield return Wait.Seconds(World.Random.Range(3f, 12f));

            if (mood != Mood.Curious)
                continue;

            piece.Animator.SetBool("IsDead", true);
            piece.Animator.CrossFade("Victory", 0.15f);
            yield return Wait.Seconds(1.9f);
            Express(piece);
        }
    }
}
