using System.Diagnostics;
using Quellmark.Client.Audio;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Interface;
using Quellmark.Engine;
using Quellmark.Game.Wire;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client;

/// <summary>
/// The running client: one window, one open page. What several pages share (the window, the renderer) is here;
/// a page takes from it what it needs when it is made.
/// </summary>
public sealed class GameClient : IDisposable
{
    private readonly Options options;
    private readonly HttpWeb web = new();
    private (Page Page, World World)? open;
    private Sounds? sounds;
    private string? next;

    public GameClient(Options options)
    {
        this.options = options;
        next = options.Open;
        Window = new Window("Quellmark", options.Width, options.Height);
        Interface = new InterfaceRenderer(Fonts.Load(Path.Combine(AppContext.BaseDirectory, "fonts")));
        Renderer = new Renderer(QualityLevel.High);
    }

    public Window Window { get; }

    public InterfaceRenderer Interface { get; }

    public Renderer Renderer { get; }

    public ModelShelf Models { get; } = new();

    /// <summary>Opened by the first page that wants to be heard.</summary>
    public Sounds Sounds => sounds ??= Sounds.Open(open?.World ?? World.Current, Path.Combine(options.DataFolder, "sounds"));

    /// <summary>What stood behind the page's name when it was opened: "SirPip" in "gallery/cast/SirPip".</summary>
    public string Subject { get; private set; } = "";

    /// <summary>Replaces the open page before the next frame.</summary>
    public void Open(string name) => next = name;

    /// <summary>Runs until the player leaves or the picture is taken.</summary>
    public void Run()
    {
        var watch = Stopwatch.StartNew();
        bool isFirst = true;

        while (!WindowShouldClose())
        {
            var (page, world) = OpenPage();

            if (world.IsQuitting)
                break;

            DrawFrame(page, world);

            if (options.Shot is not null && watch.Elapsed.TotalSeconds >= options.ShotAfterSeconds)
            {
                Window.SavePicture(options.Shot);
                break;
            }

            EndDrawing();

            if (isFirst)
            {
                isFirst = false;
                var sinceStart = DateTime.Now - Process.GetCurrentProcess().StartTime;
                world.Log.Info($"first frame after {sinceStart.TotalMilliseconds:F0} ms");
            }
        }

        open?.World.Quit();
    }

    public void Dispose()
    {
        open?.Page.Dispose();
        sounds?.Dispose();
        Interface.Dispose();
        Models.Dispose();
        Renderer.Dispose();
        Window.Dispose();
        web.Dispose();
    }

    private void DrawFrame(Page page, World world)
    {
        float seconds = GetFrameTime();
        Window.Report(world);
        world.Step(seconds);

        using var _ = world.Enter();
        page.Update(seconds);
        sounds?.Update(seconds);

        BeginDrawing();
        ClearBackground(Color.Black);
        page.Draw(Window.Size);
    }

    private (Page Page, World World) OpenPage()
    {
        if (open is { } present && next is null)
            return present;

        open?.World.Quit();
        open?.Page.Dispose();
        Window.ForgetSize();

        var world = NewWorld();
        using var _ = world.Enter();
        (string? name, Subject) = PageList.Find(next!);
        var page = PageList.All[name!](this, world);
        next = null;

        world.Input.Add(new LastTarget(world));
        world.Input.Add(page);
        open = (page, world);
        return open.Value;
    }

    private World NewWorld()
    {
        var world = new World(new WorldOptions
        {
            Name = "client",
            Seed = options.Seed ?? (ulong)Random.Shared.NextInt64(),
            Utc = DateTime.UtcNow,
            Content = new TextFolder(Path.Combine(AppContext.BaseDirectory, "content")),
            Replacements = new TextFolder(Path.Combine(options.DataFolder, "content")),
            Preferences = new PreferenceFile(options.DataFolder),
            Web = web,
        });

        // A fight does not leap ahead after the window was held or dragged.
        world.Clock.LongestFrame = 0.1f;
        world.Log.Written += (level, name, text) => (level == LogLevel.Information ? Console.Out : Console.Error).WriteLine($"{name}: {text}");
        return world;
    }

    /// <summary>Closes the window at an Escape that nobody wanted.</summary>
    private sealed class LastTarget(World world) : IInputTarget
    {
        public bool Handle(in InputEvent input)
        {
            if (input is not { Kind: InputKind.KeyDown, Code: (int)KeyboardKey.Escape })
                return false;

            world.Quit();
            return true;
        }
    }
}
