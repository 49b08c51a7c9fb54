using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Pictures;

/// <summary>
/// A stage of its own within the interface: a podium, an army, an arena to look at. What hangs under <see cref="Root"/> is
/// seen here and nowhere else; it lives as long as this element, also across scenes, and rests while the element is hidden.
/// </summary>
public sealed class Diorama : Element
{
    private PicturePart shown;

    public Diorama(World world)
    {
        var floor = new SceneObject(world, nameof(Diorama)) { SurvivesSceneChange = true };
        floor.Add(new Keeper(this));
        Stage.Floor = Root = new SceneObject(world, nameof(Root), floor, active: false);
    }

    /// <summary>Begins with studio light and a view of what stands around the origin; clear where no arena is shown.</summary>
    public Stage Stage { get; } = new()
    {
        Camera = new Camera(new Vector3(0, 3, -8), new Vector3(0, 1, 0), 24),
        Light = Light.Studio,
        ShadowBox = _ => (new(-5, 0, -5), new(5, 4, 5)),
        IsClear = true,
    };

    public SceneObject Root { get; }

    /// <summary>Of the corners.</summary>
    public float Radius { get; set; }

    /// <summary>Where a place of this stage appears within the element; none when it is behind the eye.</summary>
    public Vector2? PointOf(Vector3 place) => Stage.Camera.ToScreen(place, Size);

    /// <summary>Puts a figurine on this stage, looking at the player.</summary>
    public FigurineView Stand(string name, Vector3 place, float scale = 1, int star = 1)
    {
        var view = new SceneObject(Root.World, name, Root).Add<FigurineView>();
        (view.Model, view.Detail) = (FigurineModel.Find(name, star), Detail.Fine);
        (view.Transform.Position, view.Transform.Scale, view.Transform.Rotation) = (place, new Vector3(scale), Transform.Turn(180));
        return view;
    }

    /// <summary>Puts a podium there. Whoever stands on it throws his shadow on it.</summary>
    public FigurineView AddPodium(Vector3 place, float scale = 1)
    {
        var podium = Stand("Podium", place, scale);
        podium.IsGround = true;
        return podium;
    }

    protected override void Update(float seconds) => Stage.Update(seconds);

    protected override void OnShown() => Root.Active = true;

    protected override void OnHidden() => Root.Active = false;

    protected override void Draw(Painter painter)
    {
        var whole = new Rect(Vector2.Zero, Size);

        if (painter.Studio is not { } studio || whole.IsEmpty || !painter.IsVisible(whole))
            return;

        // While a page fades in over it, it holds still: each of those frames would pay for both.
        if (shown.IsEmpty || Nearest<UIDialog>() is not { IsUnderPage: true })
            shown = studio.Film(Stage, Size * painter.PixelsPerUnit);

        painter.Picture(whole, shown, Color.White, Radius);
    }

    private sealed class Keeper(Diorama diorama) : Component, IUpdate, IStageOwner
    {
        public Stage Stage => diorama.Stage;

        public void Update()
        {
            if (diorama.IsDestroyed)
                Object.Destroy();
        }
    }
}
