/*
 * Sets up the title scene and keeps it moving. The constructor shows a random arena, shuffles a
 * copy of the names and lets in one piece for each place, then lays the game's name, the motto and
 * two buttons over the scene. Each piece passes through the same chain: LetIn starts its hop, Land
 * answers the end of the hop with sound and dust, and Live then makes it dance from time to time.
 * The buttons leave through the client's Open, with addresses that PageList must know.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>
/// The first thing that anybody sees: the game's name over an empty table, onto which the pieces hop from the box, a
/// different company each time.
/// </summary>
public sealed class TitlePage : StagePage
{
    private const float HopSeconds = 0.55f;
    /// <summary>
    /// The highest point above the straight line from start to place, reached halfway.
    /// </summary>
    private const float HopHeight = 3.4f;

    private static readonly Vector3 middle = Arena.Middle;

    // Where they stand, the last ones in front.
    private static readonly (float X, float Z, float Scale)[] places =
    [
        (-1.15f, 1.5f, 1.7f), (1.15f, 1.5f, 1.7f), (0, 0.6f, 1.85f), (-2.1f, 0.1f, 1.6f), (2.1f, 0.1f, 1.6f), (-1.05f, -1.15f, 1.45f), (1.05f, -1.15f, 1.45f),
    ];

    /// <summary>
    /// Must hold at least as many names as there are places, or the constructor reads past the end
    /// of the shuffled copy.
    /// </summary>
    private static readonly string[] box =
    [
        "SirPip", "Grumbold", "Wickling", "Velvetoe", "Hoardley", "Inkwell", "BrassHen", "ProfHoot", "Popcork", "Epitaph", "DuchessBrine", "Foxglove",
        "Potlid", "Kettlewick", "Clatter", "Twangle", "Bumblepaw", "Drumbelly", "Lunette", "Castwell", "Anvilda", "Tempestea",
    ];

    public TitlePage(GameClient client, World world) : base(client, world)
    {
        Stage.Show(ArenaBook.Find(world.Random.Pick(ArenaBook.Names)));
        Stage.Camera = new Camera(middle + new Vector3(0, 5.4f, -15.5f), middle + new Vector3(0, 1.5f, 0), 34);

        // Shuffle works in place, so it gets a copy and the shared array keeps its order.
        string[] company = [.. box];
        world.Random.Shuffle(company);

        // The hops overlap, since the next piece starts 0.28 seconds later and a hop takes 0.55.
        // The seventh starts at 0.25 + 0.28 * 6 = 1.93 and lands at 2.48 seconds.
        for (int i = 0; i < places.Length; i++)
            LetIn(company[i], places[i], delay: 0.25f + 0.28f * i);

        var name = new Label("Quellmark") { Style = Theme.Title with { Size = 178, Outline = 9, Drop = 12 } };
        var motto = new Label(world.Terms.Translate("UI_TITLE_MOTTO")) { Style = Theme.Strong, Alpha = 0 };

        Canvas.Add(new Column { At = Anchor.Top, Margin = new Edges(0, 150, 0, 0), Gap = 8, Align = Anchor.Center, Children = { name, motto } });
        Canvas.Add(new Column
        {
            At = Anchor.Bottom,
            Margin = new Edges(0, 0, 0, 90),
            Gap = 40,
            Align = Anchor.Center,
            Children =
            {
                new PlayButton(world.Terms.Translate("UI_TITLE_FIGHT"), Signs.Swords) { Name = "Fight", Pressed = () => client.Open("fight") },
                new TextButton(world.Terms.Translate("UI_TITLE_LOOK_AROUND"), Theme.Secondary, Signs.Search) { Name = "Gallery", Width = 460, Height = 108, Pressed = () => client.Open("gallery") },
            },
        });

        name.SlideIn(new Vector2(0, -420), delay: 0.1f);
        motto.FadeTo(1, 0.8f).Delay(1);
    }

    private void LetIn(string name, (float X, float Z, float Scale) place, float delay)
    {
        var to = middle + new Vector3(place.X, 0, place.Z);
        // Pieces come from their own side and from further back, as the camera stands at negative
        // Z. One with X = -1.15 starts 8.15 to the left of its place; for X = 0 the sign is 0, so
        // that piece comes straight from behind.
        var from = to + new Vector3(MathF.Sign(place.X) * 7 + place.X, 0, 3);

        var piece = new SceneObject(World, name);
        piece.Transform.Position = from;
        // The further out, the more a piece is turned: 165.3 degrees at X = 2.1, 194.7 at -2.1,
        // and 180 in the middle.
        piece.Transform.Rotation = Transform.Turn(180 - 7 * place.X);
        piece.Transform.Scale = new Vector3(place.Scale);

        var view = piece.Add<FigurineView>();
        view.IsClose = true;

        // 4 * t * (1 - t) is 0 at both ends and 1 at t = 0.5, so the piece rises by HopHeight and
        // comes down exactly on its place. The easing is linear because the parabola already
        // shapes the rise and fall.
        World.Tweens.Run(piece, HopSeconds, t => piece.Transform.Position = Vector3.Lerp(from, to, t) + Vector3.UnitY * (HopHeight * 4 * t * (1 - t)))
            .Ease(Ease.Linear)
            .Delay(delay)
            .OnStart(() => view.Model = Client.Models.Find(name, 1)) // one by one, so that the window opens at once
            .OnComplete(() => Land(view, to));
    }

    private void Land(FigurineView piece, Vector3 at)
    {
        Client.Sounds.Play("SFX_Piece_Down", position: at);
        Client.Sounds.PlayMusic("Music_LoadingScreen");

        if (EffectBook.TryFind("landing_dust", out var dust))
            Stage.Particles.Play(dust, at);

        piece.StartRoutine(Live(piece));
    }

    /// <summary>Every now and then one of them is pleased with itself.</summary>
    private IEnumerator<Wait> Live(FigurineView piece)
    {
        // Has no end of its own; the waits hand control back in between. Each piece draws its own
        // pauses, so they do not dance in step. The flag must stay set for the whole 1.9 seconds,
        // as it is what holds the dance.
        while (true)
        {
            yield return Wait.Seconds(World.Random.Range(3f, 12f));
            piece.Animator.SetBool("IsDead", true); // keeps the dance going
            piece.Animator.CrossFade("Victory", 0.15f);
            yield return Wait.Seconds(1.9f);
            piece.Animator.SetBool("IsDead", false);
        }
    }
}
