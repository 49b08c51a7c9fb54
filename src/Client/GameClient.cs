using System.Diagnostics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client;

/// <summary>
/// The running client: one window, one open page. Pages get it in their constructor and take from it
/// the services that they need.
/// </summary>
public sealed class GameClient : IDisposable
{
    private Page? page;
    private string? nextPage;

    public GameClient(Options options)
    {
        Options = options;
        Window = new Window("Quellmark", options.Width, options.Height);
    }

    public Options Options { get; }
    public Window Window { get; }

    /// <summary>Replaces the open page before the next frame.</summary>
    public void Open(string name) => nextPage = name;

    /// <summary>Runs until the player closes the window or the picture is taken; gives the exit code.</summary>
    public int Run()
    {
        Open(Options.Open);
        var sinceStart = Stopwatch.StartNew();
        bool firstFrame = true;

        while (!Window.CloseAsked)
        {
            if (!Frame(GetFrameTime()))
                break;

            if (Options.Shot is not null && sinceStart.Elapsed.TotalSeconds >= Options.ShotAfterSeconds)
            {
                Window.SavePicture(Options.Shot);
                break;
            }

            EndDrawing();

            if (firstFrame)
            {
                firstFrame = false;
                var startUp = DateTime.Now - Process.GetCurrentProcess().StartTime;
                Console.WriteLine($"first frame: {startUp.TotalMilliseconds:F0} ms after the start");
            }
        }

        return 0;
    }

    public void Dispose()
    {
        page?.Dispose();
        Window.Dispose();
    }

    /// <summary>One frame up to its last stroke; false when the player wants to leave.</summary>
    private bool Frame(float seconds)
    {
        if (nextPage is not null)
        {
            page?.Dispose();
            page = PageList.All[nextPage](this);
            nextPage = null;
        }

        foreach (var input in Window.TakeEvents())
        {
            if (!page!.Input(input) && input is { Kind: InputKind.KeyDown, Key: KeyboardKey.Escape })
                return false;
        }

        page!.Update(seconds);

        BeginDrawing();
        ClearBackground(Color.Black);
        page.Draw(Window.Size);
        return true;
    }
}
