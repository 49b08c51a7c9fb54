using System.Diagnostics;
using Quellmark.Client.Audio;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client;

/// <summary>
/// Where a frame's time went: the world's step, the page's own update and layout, the calls to the card, and the card itself.
/// </summary>
public readonly record struct FrameTimes(TimeSpan Step, TimeSpan Layout, TimeSpan Draw, TimeSpan Show);

/// <summary>
/// The running client: one window, one open page. What several pages share (the window, the renderer) is here;
/// a page takes from it what it needs when it is made.
/// </summary>
public sealed class GameClient : IDisposable
{
    private readonly Options options;
    private readonly HttpWeb web = new();
    private readonly Stack<string> visited = [];
    private (Page Page, World World)? open;
    private Sounds? sounds;
    private string address = "";
    private string? next;
    private int frames;

    public GameClient(Options options)
    {
        this.options = options;
        next = options.Open;

        // Letters take a moment to draw; the window takes as long to open.
        var painter = Task.Run(() => Painter.Load(Path.Combine(AppContext.BaseDirectory, "fonts")));
        Window = new Window("Quellmark", options.Width, options.Height);
        Interface = new InterfaceRenderer(painter.GetAwaiter().GetResult());
        Renderer = new Renderer();
        Portraits = new Portraits(Renderer, Models);
        Sparks = new ScreenEffects(Renderer);
    }

    public Window Window { get; }

    public InterfaceRenderer Interface { get; }

    public Renderer Renderer { get; }

    public ModelShelf Models { get; } = new();

    public Portraits Portraits { get; }

    /// <summary>Effects over the interface: a bought card, coins that arrive.</summary>
    public ScreenEffects Sparks { get; }

    /// <summary>Opened by the first page that wants to be heard.</summary>
    public Sounds Sounds => sounds ??= Sounds.Open(open?.World ?? World.Current, Path.Combine(options.DataFolder, "sounds"));

    /// <summary>What the last frame was spent with.</summary>
    public FrameTimes Times { get; private set; }

    /// <summary>What stood behind the page's name when it was opened: "SirPip" in "gallery/cast/SirPip".</summary>
    public string Subject { get; private set; } = "";

    /// <summary>Replaces the open page before the next frame. <see cref="GoBack"/> returns to it.</summary>
    public void Open(string name)
    {
        visited.Push(address);
        next = name;
    }

    public bool CanGoBack => visited.Count > 0;

    /// <summary>Opens the page again from which this one was opened; false when it was the first.</summary>
    public bool GoBack() => visited.TryPop(out next);

    /// <summary>Runs until the player leaves or the last picture is taken.</summary>
    public void Run()
    {
        if (options.Shot is not null)
            TakePictures(options.Shot);

        while (options.Shot is null && !WindowShouldClose() && RunFrame())
        {
        }

        open?.World.Quit();
    }

    /// <summary>One frame from input to picture; false when the world wants to end.</summary>
    /// <param name="isSeen">False lets time pass without drawing anything.</param>
    public bool RunFrame(bool isSeen = true)
    {
        var (page, world) = OpenPage();

        if (world.IsQuitting)
            return false;

        if (!isSeen)
        {
            Step(page, world);
            return true;
        }

        DrawFrame(page, world);
        long drawn = Stopwatch.GetTimestamp();
        EndDrawing();
        Times = Times with { Show = Stopwatch.GetElapsedTime(drawn) };

        if (frames++ == 0)
        {
            using var self = Process.GetCurrentProcess();
            double wall = (DateTime.Now - self.StartTime).TotalMilliseconds, busy = self.TotalProcessorTime.TotalMilliseconds;
            world.Log.Info($"first frame after {wall:F0} ms, {busy:F0} ms of processor time");
        }

        return true;
    }

    public void Dispose()
    {
        open?.Page.Dispose();
        sounds?.Dispose();
        Interface.Dispose();
        Portraits.Dispose();
        Models.Dispose();
        Renderer.Dispose();
        Window.Dispose();
        web.Dispose();
    }

    private void TakePictures(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var watch = Stopwatch.StartNew();
        double stepped = 0;

        for (int i = 0; i < options.ShotMoments.Count; i++)
        {
            float moment = options.ShotMoments[i];

            while (Now() < moment)
            {
                // The last frames before a picture are drawn, because some things are made when they are first seen.
                bool isSeen = options.Step is not { } step || stepped == 0 || Now() + 3 * step >= moment;

                if (WindowShouldClose() || !RunFrame(isSeen))
                    return;

                stepped += options.Step ?? 0;
            }

            var (page, world) = OpenPage();
            DrawFrame(page, world);
            Window.SavePicture(options.ShotMoments.Count == 1
                ? file
                : $"{Path.ChangeExtension(file, null)}-{i + 1}{Path.GetExtension(file)}");
            EndDrawing();
            stepped += options.Step ?? 0;
        }

        double Now() => options.Step is null ? watch.Elapsed.TotalSeconds : stepped;
    }

    /// <summary>Lets time pass for the world and its page.</summary>
    private void Step(Page page, World world)
    {
        long begin = Stopwatch.GetTimestamp();
        Window.Report(world);
        world.Step(options.Step ?? GetFrameTime());

        using var _ = world.Enter();
        sounds?.Update(world.Clock.RealDeltaTime);

        long stepped = Stopwatch.GetTimestamp();
        page.Update(world.Clock.RealDeltaTime);
        Times = new FrameTimes(Stopwatch.GetElapsedTime(begin, stepped), Stopwatch.GetElapsedTime(stepped), default, default);
    }

    private void DrawFrame(Page page, World world)
    {
        Renderer.Watch(GetFrameTime());
        Step(page, world);

        using var _ = world.Enter();
        long arranged = Stopwatch.GetTimestamp();
        BeginDrawing();
        ClearBackground(Color.Black);
        page.Draw(Window.Size);
        Sparks.Draw(world.Clock.RealDeltaTime);

        Times = Times with { Draw = Stopwatch.GetElapsedTime(arranged) };
    }

    private (Page Page, World World) OpenPage()
    {
        if (open is { } present && next is null)
            return present;

        open?.World.Quit();
        open?.Page.Dispose();
        Sparks.Clear();
        Window.ForgetSize();

        var world = NewWorld();
        using var _ = world.Enter();
        Renderer.Quality = options.Quality ?? (QualityLevel)world.Preferences.GetInt(SettingSaveTag.QualitySetting, (int)QualityLevel.Auto);

        var behind = new Behind(this, world);
        world.Input.Add(behind);

        address = next!;
        (string? name, Subject) = PageList.Find(address);
        var page = PageList.All[name!](this, world);
        next = null;
        behind.Page = page;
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
            Content = TextFolder.ProgramContent,
            Replacements = new TextFolder(Path.Combine(options.DataFolder, "content")),
            Preferences = new PreferenceFile(options.DataFolder),
            Web = web,
        });

        Languages.Speak(world, Languages.Written);

        // A fight does not leap ahead after the window was held or dragged.
        world.Clock.LongestFrame = 0.1f;
        world.Log.Written += (level, name, text) => (level == LogLevel.Information ? Console.Out : Console.Error)
            .WriteLine($"{name}: {text}");
        return world;
    }

    /// <summary>
    /// Gets what no element of the page wanted: first the page itself, and an Escape that it leaves goes back or closes the window.
    /// It is there before the page, since later targets come first.
    /// </summary>
    private sealed class Behind(GameClient client, World world) : IInputTarget
    {
        public Page? Page { get; set; }

        public bool Handle(in InputEvent input)
        {
            if (Page?.Handle(input) == true)
                return true;

            if (input.Kind != InputKind.KeyDown)
                return false;

            if (input.Code == Keys.F1)
                Page?.Inspect();
            else if (input.Code == Keys.Escape && !client.GoBack())
                world.Quit();

            return false;
        }
    }
}
