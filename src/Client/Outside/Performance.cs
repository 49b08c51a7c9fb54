using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Start;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Outside;

/// <summary>One short act by four pieces behind a curtain. The acts take turns; the players are drawn anew each time.</summary>
internal sealed class Performance : Element
{
    private const int Players = 4;
    private const float Apart = 1.7f, Stature = 1.5f;
    private const float CurtainSeconds = 0.35f;

    /// <summary>When the act has its point, and everybody is pleased.</summary>
    private const float Bow = 2.1f;

    private static readonly BoxStyle velvet =
        new() { Color = Theme.Danger, LowerColor = Theme.Danger.Darker(0.5f), Radius = 26, Bevel = 14 };

    // Each says where a player is at a moment, and how he is turned and tilted.
    private static readonly (string Title, Func<Performance, int, float, Stance> Move)[] acts =
    [
        ("UI_INTERLUDE_WAVE", static (_, who, time) => Wave(who, time)),
        ("UI_INTERLUDE_DOMINOES", static (_, who, time) => Dominoes(who, time)),
        ("UI_INTERLUDE_TOWER", static (stage, who, time) => stage.Tower(who, time)),
    ];

    private readonly World world;
    private readonly Diorama theatre;
    private readonly FigurineView[] company;
    private readonly Row left, right;
    private readonly Func<Performance, int, float, Stance> move;
    private float reach = 4;
    private bool hasBowed;

    /// <param name="number">How many there were before.</param>
    public Performance(World world, int number)
    {
        this.world = world;
        (Title, move) = acts[number % acts.Length];
        Clips = true;

        Add(theatre = new Diorama(world) { Width = Length.Fill, Height = Length.Fill, Radius = 26 });
        Add(left = Curtain(Anchor.Left));
        Add(right = Curtain(Anchor.Right));

        theatre.Stage.Show(ArenaBook.Find("ArenaToyTheatre"));
        theatre.Stage.ShadowBox = Arena.ShadowBox;

        company = [.. TitleBox.DrawCompany(world.Random).Take(Players).Select(Engage)];
        PlayUntil(0);
    }

    /// <summary>The term of the act's name.</summary>
    public string Title { get; }

    public void PlayUntil(float time)
    {
        float open = Math.Clamp(Math.Min(time, Interlude.Seconds - time) / CurtainSeconds, 0, 1);
        left.Scale = right.Scale = new Vector2(1 - 0.88f * Ease.OutQuad(open), 1);

        foreach (var (who, player) in company.Index())
        {
            var (place, turn, tilt) = move(this, who, time);
            player.Transform.Position = Arena.Middle + place;
            player.Transform.Rotation =
                Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(-tilt)) * Transform.Turn(180 + turn);
        }

        // The eye steps back for whoever goes high, and stays there.
        reach = Ease.Towards(reach, Math.Max(reach, company.Max(player => player.AboveHead.Y)), halfLife: 0.12f, world.Clock.RealDeltaTime);
        var middle = Arena.Middle + new Vector3(0, reach / 2, 0);
        theatre.Stage.Camera = new Camera(middle + new Vector3(0, 1.9f, -15), middle, Math.Max(25, 4.4f * reach));

        if (time >= Bow && !hasBowed)
            TakeBow();
    }

    private static Row Curtain(Anchor side)
    {
        var curtain = new Row { Width = 462, Height = Length.Fill, At = side, Pivot = side };

        for (int fold = 0; fold < 5; fold++)
            curtain.Add(new Element { Width = Length.Fill, Height = Length.Fill, Box = velvet });

        return curtain;
    }

    private static Vector3 InRow(int who) => new((who - (Players - 1) / 2f) * Apart, 0, 0);

    /// <summary>From 0 to 1 within a stretch of the act.</summary>
    private static float Within(float time, float from, float seconds) => Math.Clamp((time - from) / seconds, 0, 1);

    private static Vector3 Hop(float t, float height) => Vector3.UnitY * (4 * height * t * (1 - t));

    // Twice along the row; the second time with a pirouette.
    private static Stance Wave(int who, float time)
    {
        float first = Within(time, 0.3f + 0.12f * who, 0.45f), second = Within(time, 1.05f + 0.14f * who, 0.6f);
        return new(InRow(who) + Hop(first, 1.1f) + Hop(second, 2.2f), Turn: 360 * second);
    }

    // Each knocks over the next, and all are up again as if nothing had happened.
    private static Stance Dominoes(int who, float time)
    {
        float fall = Within(time, 0.5f + 0.24f * who, 0.32f), rise = Within(time, Bow - 0.35f, 0.35f);
        float lying = fall * fall * (1 - rise);

        // He tips over the rim of his base, which lifts its middle.
        return new(InRow(who) + new Vector3(-0.4f, 0.5f, 0) * lying + Hop(rise, 0.9f), Tilt: 62 * lying);
    }

    // One after another onto the head of the one before, where it wobbles.
    private Stance Tower(int who, float time)
    {
        float leap = Within(time, 0.3f + 0.38f * who, 0.42f);
        float height = company.Take(who).Sum(below => below.Height) * Stature * 0.72f;
        float wobble = MathF.Sin(time * 7) * leap;
        var top = new Vector3(0.05f * height * wobble, height, -0.15f * who);
        return new(Vector3.Lerp(InRow(who), top, leap) + Hop(leap, 0.9f), Tilt: 3 * who * wobble);
    }

    private FigurineView Engage(string name)
    {
        var player = new SceneObject(world, name, theatre.Root).Add<FigurineView>();
        (player.Model, player.Detail, player.Transform.Scale) = (FigurineModel.Find(name), Detail.Fine, new Vector3(Stature));
        return player;
    }

    private void TakeBow()
    {
        hasBowed = true;
        world.Sounds.Play2D("SFX_Piece_Upgrade");

        if (EffectBook.TryFind("Victory", out var confetti))
            theatre.Stage.Particles.Play(confetti, Arena.Middle);

        foreach (var player in company)
        {
            player.Animator.SetBool("IsDead", true); // keeps the dance going
            player.Animator.CrossFade("Victory", 0.1f);
        }
    }

    private readonly record struct Stance(Vector3 Place, float Turn = 0, float Tilt = 0);
}
