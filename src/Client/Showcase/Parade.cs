using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;

namespace Quellmark.Client.Showcase;

/// <summary>A king and his army on a podium. They land on it one by one, and after a good place so does a cup.</summary>
public sealed class Parade : Element
{
    private const float Floor = 0.6f, PodiumHeight = 3.5f, KingScale = 1.35f, PieceScale = 1.2f, CupScale = 1.4f;
    private const float FallSeconds = 0.45f, FallHeight = 3, SecondsBetween = 0.09f, CupLands = 1.3f, FadeSeconds = 0.2f;

    // As for a class photograph: two rows, each piece in a gap of the other, and the king on a step behind them. The strongest come
    // first, and stand where they are seen best.
    private static readonly Vector2[] places =
    [
        new(-1.1f, -2.35f), new(1.1f, -2.35f), new(-2.1f, -1.8f), new(2.1f, -1.8f), new(-0.58f, 0), new(0.58f, 0),
        new(-1.75f, 0.4f), new(1.75f, 0.4f), new(-2.9f, 0.6f), new(2.9f, 0.6f),
    ];

    private static readonly Vector3 onStep = new(0, 2 * Floor - 0.08f, 1.9f);

    private static readonly string[] cups = ["trophy_gold", "trophy_silver", "trophy_bronze", "trophy_bronze"];
    private static readonly Effect confetti = new(4, Paper(0xFF6A7A), Paper(0xFFD45A), Paper(0x6AC8FF), Paper(0x9CF06A)) { IsAura = true };

    private readonly Diorama diorama;
    private readonly List<(FigurineView View, Vector3 Place, float Scale, float Arrives)> cast = [];
    private readonly FigurineView podium, step;
    private PlayingEffect? rain;
    private float age;

    public Parade(World world)
    {
        (Name, IgnoresPointer) = (nameof(Parade), true);
        Add(diorama = new Diorama(world) { Width = Length.Fill, Height = Length.Fill });
        diorama.Stage.Camera = new Camera(new Vector3(0, 10.2f, -15), new Vector3(0, 1.95f, 0), 29.5f);
        diorama.Stage.ShadowBox = _ => (new(-4, 0, -4), new(4, 5.5f, 4));
        podium = diorama.AddPodium(Vector3.Zero);
        step = diorama.AddPodium(onStep with { Y = Floor - 0.08f });
        step.Transform.Scale = new Vector3(1.25f, PodiumHeight, 1.25f);
    }

    /// <summary>Everybody who stands there, by the name of his figurine.</summary>
    public IEnumerable<string> Cast => cast.Select(member => member.View.Object.Name);

    /// <param name="place">From 1. The better half cheers; below it the king sulks.</param>
    /// <param name="delay">Seconds for which nothing is seen yet; meanwhile the figurines are cooked beside the game.</param>
    public void Present(int kingId, IReadOnlyList<CharacterData> army, int place, float delay = 0)
    {
        cast.ForEach(member => member.View.Object.Destroy());
        cast.Clear();
        rain?.Stop();
        age = -delay;
        ScheduleLoader.Instance.LoadCloseUp("Podium", star: 1);

        // A king whose army is not known must not look deserted.
        float radius = army.Count > 0 ? 3.5f : 2.3f;
        podium.Transform.Scale = new Vector3(radius, PodiumHeight, radius);
        step.Object.Active = army.Count > 0;

        bool isGlad = place <= GameConst.PLAYER_RANK_WIN_DEFEATED;
        var king = QMConfigManager.Tables.configKing.GetConfigOrFirst(kingId);
        var throne = army.Count > 0 ? onStep : new Vector3(0, Floor, 0.7f);
        Enter(king.pathModel, star: 1, throne, KingScale, arrives: 0).Animator.Play(isGlad ? "Victory" : "Lose");

        foreach (var (piece, spot) in army.OrderByDescending(piece => (piece.Star, piece.Cost)).Zip(places))
        {
            float arrives = 0.15f + cast.Count * SecondsBetween;
            var animator = Enter(SpriteBook.ModelOf(piece.name), piece.Star, new(spot.X, Floor, spot.Y), PieceScale, arrives).Animator;

            // The switch that keeps a piece cheering after its fight.
            animator.SetBool("IsDead", place == 1);
            animator.Play(place == 1 ? "Victory" : "Idle", normalizedTime: cast.Count * 0.37f % 1);
        }

        // The third's and the fourth's are of one metal, but not of one size.
        if (cups.ElementAtOrDefault(place - 1) is { } cup)
            Enter(cup, star: 1, new(0, Floor, -0.72f * radius), CupScale * (place < cups.Length ? 1 : 0.7f), CupLands);

        rain = place == 1 ? diorama.Stage.Particles.Play(confetti, Vector3.Zero) : null;
        Pose();
    }

    public void Hurry() => age = Math.Max(age, CupLands + FallSeconds);

    protected override void Update(float seconds)
    {
        age += seconds;
        Pose();
    }

    private static Emitter Paper(int color) => new(Sprite.Card, 16)
    {
        During = 4, Radius = (0.5, 3.4), Height = (4.6, 5.6), Up = (-1.5, -0.9), Orbit = 20, Life = (3, 3.6), Size = 0.2, Color = color,
        Spin = (100, 400),
    };

    private void Pose()
    {
        diorama.Alpha = Math.Clamp(age / FadeSeconds, 0, 1);

        foreach (var (view, place, scale, arrives) in cast)
        {
            float way = Math.Clamp((age - arrives) / FallSeconds, 0, 1);
            view.Object.Active = way > 0;
            view.Transform.Position = place + Vector3.UnitY * (FallHeight * (1 - Ease.OutBounce(way)));
            view.Transform.Scale = new Vector3(scale * Math.Clamp(4 * way, 0.01f, 1));
        }
    }

    private FigurineView Enter(string name, int star, Vector3 place, float scale, float arrives)
    {
        ScheduleLoader.Instance.LoadCloseUp(name, star);
        var view = diorama.Stand(name, place, star: star);
        view.Detail = World.Current.Display.Quality?.Crowd ?? Detail.Fine;
        view.Transform.Rotation = Transform.Turn(180 + 6 * place.X);
        cast.Add((view, place, scale, arrives));
        return view;
    }
}
