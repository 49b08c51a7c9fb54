/*
 * Shows a match's king and pieces as figurines that drop onto a podium. Present clears the last
 * cast and enters the new one, giving each member a time to arrive; Update adds to age, and Pose
 * works out each height and scale from age alone. Because nothing else is remembered about a fall,
 * Hurry can skip ahead just by raising age. The podium is made once and only rescaled, so Present
 * can be called again for another match.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;

namespace Quellmark.Client.Menu;

/// <summary>A king and his army on a podium. They land on it one by one, and after a good place so does a cup.</summary>
public sealed class Parade : Element
{
    private const float Floor = 0.6f, PodiumHeight = 3.5f, KingScale = 1.55f, PieceScale = 1.3f, CupScale = 1.5f;
    private const float FallSeconds = 0.45f, FallHeight = 3, SecondsBetween = 0.09f, CupLands = 1.3f;

    // The strongest come first, and stand where they are seen best.
    private static readonly Vector2[] places =
    [
        new(-1.2f, -1.9f), new(1.2f, -1.9f), new(-1.75f, -0.35f), new(1.75f, -0.35f), new(-2.45f, -1.3f), new(2.45f, -1.3f),
        new(-2.75f, 0.5f), new(2.75f, 0.5f), new(-1.7f, 1.7f), new(1.7f, 1.7f),
    ];

    private static readonly string[] cups = ["trophy_gold", "trophy_silver", "trophy_bronze", "trophy_bronze"];
    private static readonly Effect confetti = new(4, Paper(0xFF6A7A), Paper(0xFFD45A), Paper(0x6AC8FF), Paper(0x9CF06A)) { IsAura = true };

    private readonly Diorama diorama;
    /// <summary>
    /// The king, then the pieces, then the cup if there is one. The podium is kept out, so that
    /// clearing the cast leaves it standing.
    /// </summary>
    private readonly List<(FigurineView View, float Scale, float Arrives)> cast = [];
    private readonly FigurineView podium;
    private PlayingEffect? rain;
    private float age;

    public Parade(World world)
    {
        (Name, IgnoresPointer) = (nameof(Parade), true);
        Add(diorama = new Diorama(world) { Width = Length.Fill, Height = Length.Fill });
        diorama.Stage.Camera = new Camera(new Vector3(0, 7.6f, -16), new Vector3(0, 2.05f, 0), 27);
        diorama.Stage.ShadowBox = _ => (new(-4, 0, -4), new(4, 5, 4));
        podium = diorama.Stand("Podium", Vector3.Zero);
    }

    /// <summary>Everybody who stands there, by the name of his figurine.</summary>
    public IEnumerable<string> Cast => cast.Select(member => member.View.Object.Name);

    /// <param name="place">From 1. The better half cheers; below it the king sulks.</param>
    public void Present(int kingId, IReadOnlyList<CharacterData> army, int place)
    {
        // The figurines must go before the list is cleared, as it holds the references by which
        // they are destroyed.
        cast.ForEach(member => member.View.Object.Destroy());
        cast.Clear();
        rain?.Stop();
        age = 0;

        // A king whose army is not known must not look deserted.
        float radius = army.Count > 0 ? 3.5f : 2.3f;
        podium.Transform.Scale = new Vector3(radius, PodiumHeight, radius);

        bool isGlad = place <= GameConst.PLAYER_RANK_WIN_DEFEATED;
        var king = QMConfigManager.configKing.GetConfigOrFirst(kingId);
        Enter(king.pathModel, star: 1, new(0, 0.7f), KingScale, arrives: 0).Animator.Play(isGlad ? "Victory" : "Lose");

        // Stars decide first, cost only between equal stars. Zip ends with the shorter side, so
        // pieces beyond the ten places are left out.
        foreach (var (piece, spot) in army.OrderByDescending(piece => (piece.Star, piece.Cost)).Zip(places))
        {
            // The king is already counted: the first piece starts at 0.24 and the tenth at 1.05,
            // landing at 1.5, after the cup has set off at 1.3.
            float arrives = 0.15f + cast.Count * SecondsBetween;
            var animator = Enter(SpriteBook.ModelOf(piece.name), piece.Star, spot, PieceScale, arrives).Animator;

            // The switch that keeps a piece cheering after its fight.
            animator.SetBool("IsDead", place == 1);
            // Shifts each piece within its animation, so that they do not move in step: the first
            // starts at 0.74, the second at 0.11.
            animator.Play(place == 1 ? "Victory" : "Idle", normalizedTime: cast.Count * 0.37f % 1);
        }

        // Third and fourth both get bronze; any place outside 1 to 4 finds no cup.
        if (cups.ElementAtOrDefault(place - 1) is { } cup)
            Enter(cup, star: 1, new(0, -0.68f * radius), CupScale, CupLands);

        rain = place == 1 ? diorama.Stage.Particles.Play(confetti, Vector3.Zero) : null;
        // Enter puts everybody on the floor at once. This hides them until their time comes,
        // before the first Update.
        Pose();
    }

    /// <summary>
    /// Age 1.75 is when the cup, the last to arrive, has landed. Max keeps a later age as it is;
    /// the next Update shows the result.
    /// </summary>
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
        foreach (var (view, scale, arrives) in cast)
        {
            // Runs from 0 at arrival to 1 on landing, and stays there.
            float way = Math.Clamp((age - arrives) / FallSeconds, 0, 1);
            view.Object.Active = way > 0;
            view.Transform.Position = view.Transform.Position with { Y = Floor + FallHeight * (1 - Ease.OutBounce(way)) };
            // Full size is reached after a quarter of the fall; the lower bound keeps the scale
            // above zero.
            view.Transform.Scale = new Vector3(scale * Math.Clamp(4 * way, 0.01f, 1));
        }
    }

    private FigurineView Enter(string name, int star, Vector2 spot, float scale, float arrives)
    {
        var view = diorama.Stand(name, new Vector3(spot.X, Floor, spot.Y), star: star);
        // A half turn, and up to 16.5 degrees more or less for the outermost places at 2.75.
        view.Transform.Rotation = Transform.Turn(180 + 6 * spot.X);
        cast.Add((view, scale, arrives));
        return view;
    }
}
