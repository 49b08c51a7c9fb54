/*
 * Drives a Player with random input until a given span of the client's clock has passed. Play
 * repeats Act, which draws one action at a time and, during a match, may hand over to Meddle to
 * drag pieces and cards. All draws come from one seeded generator, so a repeatable run needs the
 * same order of draws and the same state of the client, since some draws happen only in certain
 * states.
 */
using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;

namespace Quellmark.Harness;

/// <summary>Makes a player press, drag and type anything at any moment. The same seed does the same mischief.</summary>
public sealed class Monkey(Player player, ulong seed)
{
    private static readonly string[] words = ["Ada", " ", "<b>{0}</b>", "../..", "'; --", "名前 🙂", new('W', 300)];
    private static readonly int[] keys = [Keys.Escape, Keys.Enter, Keys.Backspace, Keys.Left, Keys.Tab];
    private static readonly (int Width, int Height)[] windows = [(270, 480), (540, 960), (1600, 900)];

    private readonly GameRandom random = new(seed);

    /// <summary>Controls that he leaves alone, such as the one that ends the program.</summary>
    public Func<Control, bool> Spares { get; init; } = _ => false;

    /// <summary>
    /// Each read draws a new point, so a drag between two reads has two different ends. The factor
    /// keeps it short of the far edges, because Player.Down throws for a point outside the canvas.
    /// </summary>
    private Vector2 Anywhere => player.Display.Canvas.Size * new Vector2(random.Value, random.Value) * 0.999f;

    /// <summary>Ends early when he has managed to close the client.</summary>
    public void Play(double seconds)
    {
        try
        {
            // The time is checked only between actions, so the last one may run past the end.
            for (double end = player.World.Clock.Seconds + seconds; player.World.Clock.Seconds < end;)
                Act();
        }
        catch (StuckException) when (player.World.IsQuitting)
        {
        }
    }

    public void Act()
    {
        if (player.Ask(() => MainGameUI.Instance) is { } screen && random.Range(0, 2) == 0)
        {
            Meddle(screen);
            return;
        }

        switch (random.Range(0, 20))
        {
            case < 10:
                player.Press(SomeControl());
                break;
            case < 14:
                player.Drag(Anywhere, Anywhere);
                break;
            case 14:
                player.Scroll(Anywhere, random.Range(-5f, 5f));
                break;
            case 15:
                player.Type(random.Pick(words));
                break;
            case 16 or 17:
                player.Key(random.Pick(keys));
                break;
            case 18:
                var (width, height) = random.Pick(windows);
                player.Resize(width, height);
                break;
            default:
                player.Wait(random.Range(0f, 1.5f));
                break;
        }
    }

    /// <summary>Takes a piece or a card somewhere, and does not always hurry to let go: the match goes on under his hand.</summary>
    private void Meddle(MainGameUI screen)
    {
        var pieces = screen.gameManager.OwnPieces;
        var from = pieces.Count > 0 && random.Range(0, 3) > 0
            ? player.PointOf(random.Pick(pieces))
            : Display.RectOf(screen.Shop.poolComp[random.Range(0, ChessPool.ShopSize)]).Center;

        // A piece or card may lie outside the window, where Down would throw. The target needs no
        // such check, as Move and Up accept any point.
        if (!new Rect(Vector2.Zero, player.Display.Canvas.Size).Contains(from))
            from = Anywhere;

        var to = random.Range(0, 12) switch
        {
            < 5 => player.Cell(random.Range(0, ChessBoardHexagon.COLUMN), random.Range(0, 5)),
            < 8 => player.Bench(random.Range(0, PlacePutChess.Count)),
            8 => screen.Sell.Bounds.Center,
            9 => Anywhere,
            _ => from,
        };

        player.Drag(from, to, letsGo: false);
        // In the other cases the wait is 0, which passes no frame, and he lets go at once.
        player.Wait(random.Range(0, 6) == 0 ? random.Range(0f, 2.5f) : 0);
        player.Up(to);
    }

    private Vector2 SomeControl()
    {
        // Grip gives null for what cannot be pressed now, and OfType drops those. Text inputs are
        // taken without asking Spares.
        var grips = player.Ask(() => Sight.Within(player.Display.Canvas)
            .Where(element => element is TextInput || element is Control control && !Spares(control))
            .Select(Sight.Grip).OfType<Vector2>().ToArray());

        return grips.Length > 0 ? random.Pick(grips) : Anywhere;
    }
}
