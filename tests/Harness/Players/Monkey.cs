using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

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

    private Vector2 Anywhere => player.Display.Canvas.Size * new Vector2(random.Value, random.Value) * 0.999f;

    /// <summary>Ends early when he has managed to close the client.</summary>
    public void Play(double seconds)
    {
        try
        {
            for (double end = player.World.Clock.Seconds + seconds; player.World.Clock.Seconds < end;)
                Act();
        }
        catch (StuckException) when (player.World.IsQuitting)
        {
        }
    }

    public void Act()
    {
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

    private Vector2 SomeControl()
    {
        var grips = player.Ask(() => Sight.Within(player.Display.Canvas)
            .Where(element => element is TextInput || element is Control control && !Spares(control))
            .Select(Sight.Grip).OfType<Vector2>().ToArray());

        return grips.Length > 0 ? random.Pick(grips) : Anywhere;
    }
}
