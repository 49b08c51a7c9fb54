using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>
/// The player's king on a podium with four pieces around him, in the player's arena: what the menu lies over. One after the other shows
/// off, and the rest look at him.
/// </summary>
public sealed class Company : Component, IUpdate
{
    private const float PodiumScale = 2.35f, PodiumHeight = 0.4f, PieceScale = 1.3f, FurthestGaze = 50;

    /// <summary>Where the podium stands: on the board, and well before the arena's props, which frame the company from afar.</summary>
    public static readonly Vector3 Middle = new(6.3f, 0, 6);

    private static readonly Vector3 dusk = new(0.3f, 0.22f, 0.52f);

    // Two in the second row, turned to the king, and two in front of him, who leave his face free.
    private static readonly Vector3[] places = [new(-1.62f, 0, -0.45f), new(1.62f, 0, -0.45f), new(-0.8f, 0, -1.65f), new(0.8f, 0, -1.65f)];

    /// <summary>Dust in the light, and lights out of focus far behind.</summary>
    private static readonly Effect air = new(9,
        new Emitter(Sprite.Glow, 16) { During = 9, Radius = (0.5, 4), Height = (0.3, 3.4), Up = (0.04, 0.16), Orbit = 3, Life = (5, 8),
            Size = (0.07, 0.12), Color = 0xFFE6A8, Opacity = 0.7f, IsLight = true },
        new Emitter(Sprite.Glow, 12) { During = 9, Beside = new(0, 1.5f, 9), Radius = (1, 8), Height = (0, 4.5), Up = (0.02, 0.1),
            Life = (6, 9), Size = (0.8, 1.7), Color = 0xFFC98A, Opacity = 0.16f, IsLight = true }) { IsAura = true };

    private readonly List<FigurineView> members = [];
    private PlayingEffect? breath;
    private double nextShow = 1.5;
    private FigurineView? star;

    /// <summary>Sets up the stage of this world and puts everybody on it: up to four pieces, those in the second row first.</summary>
    public static Company Gather(World world, Arena arena, string king, params ReadOnlySpan<string> pieces)
    {
        var company = new SceneObject(world, "Company").Add<Company>();
        company.SetUp(world.Get<Stage>(), arena);
        company.Place(king, new(0, 0, 0.75f));

        for (int i = 0; i < pieces.Length; i++)
            company.Place(pieces[i], places[i]);

        return company;
    }

    /// <summary>Shows an arena as the menu does: its room is there, but far behind the podium it sinks into dusk.</summary>
    /// <param name="distance">From the eye to the podium.</param>
    public static void Light(Stage stage, Arena arena, float distance)
    {
        stage.Show(arena);
        stage.Light = arena.Light with { Backdrop = Vector3.Lerp(arena.Light.Backdrop, dusk, 0.5f), HazeFrom = distance + 20 };
    }

    public void Update()
    {
        Frame();

        foreach (var member in members)
            member.Gaze = Ease.Towards(member.Gaze, GazeAt(star, member), halfLife: 0.08f, World.Clock.DeltaTime);

        if (World.Clock.Time < nextShow)
            return;

        nextShow = World.Clock.Time + World.Random.Range(1.2f, 2.5f);
        int next = World.Random.Range(0, members.Count);
        star = members[next];
        ShowOff(next);

        // Somebody is always carried away.
        if (members.Count > 1)
            members[(next + World.Random.Range(1, members.Count)) % members.Count].Animator.PlayOnce("Move");
    }

    /// <summary>All show off at once.</summary>
    public void Cheer()
    {
        for (int who = 0; who < members.Count; who++)
            ShowOff(who);
    }

    protected override void Destroyed() => breath?.Stop();

    /// <summary>In a wide window less of the menu lies before them, so the eye comes nearer.</summary>
    private void Frame()
    {
        var (aim, view) = World.Display.Canvas.IsWide ? (0.7f, 27) : (0.95f, 34);
        World.Get<Stage>().Camera = new Camera(Middle + new Vector3(0, 5.6f, -17), Middle + new Vector3(0, aim, 0), view);
    }

    private static float GazeAt(FigurineView? star, FigurineView member)
    {
        if (star is null || star == member)
            return 0;

        var way = star.Transform.Position - member.Transform.Position;
        float yaw = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) - member.Transform.Yaw;
        return Math.Clamp(MathF.IEEERemainder(yaw, 360), -FurthestGaze, FurthestGaze);
    }

    private void ShowOff(int who) => members[who].Animator.CrossFade(who == 0 ? "KingBuff" : "Perform", 0.2f);

    private void SetUp(Stage stage, Arena arena)
    {
        Light(stage, arena, distance: 17);
        Frame();
        stage.ShadowBox = _ => (Middle + new Vector3(-4, -0.3f, -4), Middle + new Vector3(4, 4.5f, 4));

        breath = stage.Particles.Play(air, Middle);
        stage.Particles.Update(9);
        var podium = Show("Podium", PodiumScale);
        podium.Transform.Position = Middle;
    }

    private void Place(string name, Vector3 place)
    {
        var member = Show(name, PieceScale);
        member.Transform.Position = Middle + place + Vector3.UnitY * PodiumHeight;
        member.Transform.Rotation = Transform.Turn(180 - 8 * place.X);
        members.Add(member);
    }

    private FigurineView Show(string name, float scale)
    {
        var view = new SceneObject(World, name, Object).Add<FigurineView>();
        view.Transform.Scale = new Vector3(scale);
        view.Model = FigurineModel.Find(name, 1);
        view.Detail = Detail.Fine;
        return view;
    }
}
