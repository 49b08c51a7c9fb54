using System.Diagnostics;
using System.Numerics;
using Quellmark.Client.Audio;
using Quellmark.Client.Outside;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Hosting;
using static Raylib_cs.Raylib;

namespace Quellmark.Client.Platform;

/// <summary>
/// A window that visits a client's world: each frame it posts input, lets the world step, and draws what the world holds.
/// The world is the same without it. A process can have one.
/// </summary>
public sealed class Visitor : IDisposable
{
    // No frame takes so long, unless the machine has slept.
    private const float SleptSeconds = 20;

    // Of a picture that a card can draw, in pixels.
    private const int LongestSide = 16_384;

    private const float LongestFrameOfFilm = 1 / 30f;

    // A list may bring fifty new portraits at once. They come over several frames, so that none of those stutters.
    private static readonly TimeSpan stillsOfAFrame = TimeSpan.FromMilliseconds(16), allStills = TimeSpan.MaxValue;

    private readonly ProgramHost host;
    private readonly Options options;
    private readonly Window window;
    private readonly InputReader input;
    private readonly ScreenSaver screenSaver = new();
    private readonly Renderer renderer;
    private readonly Studio studio;
    private readonly InterfaceRenderer interfaceRenderer;
    private AudioDevice? audio;
    private Vector2 reportedSize;
    private long lastFrameAt = Stopwatch.GetTimestamp();
    private int frames;

    public Visitor(Desktop desktop, World world)
    {
        (host, options) = desktop;
        window = new Window(options.Size, world.Preferences);
        input = new InputReader();
        renderer = new Renderer();
        studio = new Studio(renderer);
        interfaceRenderer = new InterfaceRenderer(new Painter(Fonts.Shipped) { Studio = studio });
        Visit(World = world);
    }

    /// <summary>The world that it looks at.</summary>
    public World World { get; private set; }

    /// <summary>Lets seconds pass in place of the visited world's own step: in all worlds of a simulation, say.</summary>
    public Action<float>? Step { get; set; }

    /// <summary>False draws frames as fast as it can, and is silent.</summary>
    public bool KeepsPace { get; set; } = true;

    /// <summary>For finding leaks.</summary>
    public (CardStock Card, int Stills, int Sheets) Stock => (renderer.Stock, studio.Stills, studio.Sheets);

    // Some machines stop the clock that measures frames while they sleep; then only the date tells. It may also be put back.
    private double Lag => Math.Abs((DateTime.UtcNow - World.Clock.Utc).TotalSeconds);

    /// <summary>Looks at another world from now on.</summary>
    public void Visit(World world)
    {
        audio?.Dispose();
        audio = null;
        World.Display.Quality = null;

        World = world;
        world.Set<IPictureDecoder>(new PngDecoder());
        world.Display.Canvas.Clipboard = window;
        world.Display.Canvas.Resize(reportedSize = Window.Size);
        FollowQuality();
    }

    /// <summary>Runs until the player leaves, or until the last picture that the options ask for is taken.</summary>
    public void Run()
    {
        if (options.Shot is not null)
            TakePictures(options.Shot);

        while (options.Shot is null && RunFrame())
        {
        }

        using var _ = World.Enter();
        World.Quit();
    }

    /// <summary>One frame from input to picture; false when the window was closed or the world wants to end.</summary>
    /// <param name="isSeen">False lets time pass without drawing anything.</param>
    public bool RunFrame(bool isSeen = true)
    {
        if (WindowShouldClose() || host.IsToldToEnd || World.IsQuitting)
            return false;

        float seconds = (float)Stopwatch.GetElapsedTime(lastFrameAt).TotalSeconds;
        lastFrameAt = Stopwatch.GetTimestamp();
        Report(seconds);
        (Step ?? World.Step)(options.Step ?? seconds);
        var step = Stopwatch.GetElapsedTime(lastFrameAt);
        renderer.EndFrame();
        studio.EndFrame();

        if (!isSeen || IsWindowMinimized())
        {
            WaitTime(isSeen ? 1 / 30.0 : 0);
            PollInputEvents();
            return true;
        }

        while (World.Find<ScreenshotController>()?.Wanted.TryDequeue(out var shot) == true)
            Save(shot);

        renderer.Watch(seconds);
        Draw(stillsOfAFrame);
        var drawn = Stopwatch.GetElapsedTime(lastFrameAt);
        EndDrawing();
        World.Display.Times = new(step, drawn - step, Stopwatch.GetElapsedTime(lastFrameAt) - drawn, interfaceRenderer.Calls);

        // What can wait comes after the first picture.
        if (frames++ == 0)
            Introduce();

        if (KeepsPace && options.Shot is null)
            audio ??= Listen();

        return true;
    }

    /// <summary>Draws the world as it is; no time passes.</summary>
    public void Show()
    {
        Draw(stillsOfAFrame);
        EndDrawing();
    }

    /// <summary>
    /// Saves a picture of the world as it is; no time passes. Where the options ask for a film, it shows what happens from now on.
    /// </summary>
    public void SavePicture(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);

        if (options.Film is var (pictures, seconds))
            PictureSheet.SaveFilm([.. Enumerable.Range(0, pictures).Select(number => TakeMoment(number, seconds))], file);
        else
            Window.Save(Photograph(), file);
    }

    public void Dispose()
    {
        audio?.Dispose();
        interfaceRenderer.Dispose();
        studio.Dispose();
        renderer.Dispose();
        window.Dispose();
    }

    private void Report(float seconds)
    {
        using var _ = World.Enter();
        window.FollowFrameRate(KeepsPace ? World.TargetFrameRate : 0);
        window.ShowHand(IsPressable(World.Display.Canvas.Hovered));

        if (Window.Size != reportedSize && !IsWindowMinimized())
            World.Input.Post(new(InputKind.Resize, reportedSize = Window.Size));

        window.NotePlace();

        if (KeepsPace && QMGameManager.clientMeInstance is not null)
            screenSaver.HoldBack();

        if (input.Report(World.Input))
            Window.ToggleFullScreen();

        // Lying behind other windows is no pause, since the match goes on there. A machine's sleep is one.
        if (Step is null && options.Step is null && (seconds > SleptSeconds || Lag > SleptSeconds))
        {
            World.Clock.SetDate(DateTime.UtcNow.AddSeconds(-seconds));
            World.ChangeFocus(false);
            World.ChangeFocus(true);
        }

        static bool IsPressable(Element? element) =>
            element is Control control ? control is { IsShown: true, IsEnabled: true } : element is not null && IsPressable(element.Parent);
    }

    private void FollowQuality()
    {
        renderer.Quality = options.Quality ?? (QualityLevel)World.Preferences.GetInt(SettingSaveTag.QualitySetting, (int)QualityLevel.Auto);
        World.Display.Quality = renderer.Settings;
        World.Display.Sparks.Particles.Quality = renderer.Settings.Particles;
    }

    private void Draw(TimeSpan forStills)
    {
        using var _ = World.Enter();
        var display = World.Display;
        FollowQuality();
        studio.TimeForStills = forStills;
        BeginDrawing();

        if (display.Stage.HasSomethingToShow)
            renderer.Draw(display.Stage);
        else
            ClearBackground(Raylib_cs.Color.Black);

        interfaceRenderer.Draw(display.Canvas);
        renderer.DrawFlat(display.Sparks.Particles, display.Canvas.Size);
    }

    private void Save(Screenshot shot)
    {
        using var _ = World.Enter();
        var display = World.Display;
        var size = Window.Size * Math.Min(shot.SizeFactor, (int)(LongestSide / Math.Max(Window.Size.X, Window.Size.Y)));
        string file = Path.Combine(host.Deployment.DataFolder, shot.File);
        using var target = new PictureTarget((int)size.X, (int)size.Y);

        studio.TimeForStills = allStills;
        display.Canvas.Resize(size);
        renderer.DrawLargePicture(display.Stage, target, isLitByPixel: true);
        interfaceRenderer.Draw(display.Canvas, target);
        renderer.DrawFlat(display.Sparks.Particles, display.Canvas.Size);
        PictureTarget.Leave();
        display.Canvas.Resize(reportedSize);

        var picture = target.Read();
        ImageFormat(ref picture, Raylib_cs.PixelFormat.UncompressedR8G8B8);
        World.Log.Warning(ExportImage(picture, file) ? $"Saved {file}" : $"Cannot write {file}");
        UnloadImage(picture);
    }

    private void Introduce()
    {
        using var self = Process.GetCurrentProcess();
        double wall = (DateTime.Now - self.StartTime).TotalMilliseconds, busy = self.TotalProcessorTime.TotalMilliseconds;
        World.Log.Info($"first frame after {wall:F0} ms, {busy:F0} ms of processor time");

        using var _ = World.Enter();
        using var target = new PictureTarget(128, 128);
        renderer.DrawPicture(new Portrait("SirPip", Framing: Framing.Head), target, default, target.Size);
        var icon = target.Read();
        SetWindowIcon(icon);
        UnloadImage(icon);
    }

    private AudioDevice Listen()
    {
        using var _ = World.Enter();
        var device = new AudioDevice(AudioManager.Instance.Mixer);

        if (device.IsReady)
            AudioManager.Instance.Listen(World, Path.Combine(host.Deployment.DataFolder, "sounds"));
        else
            World.Log.Info("no audio device, so no sound");

        return device;
    }

    private Raylib_cs.Image Photograph()
    {
        Draw(allStills);
        var picture = Window.Photograph();
        EndDrawing();
        return picture;
    }

    private (string Name, Raylib_cs.Image Picture) TakeMoment(int number, float secondsApart)
    {
        // In frames as short as a game's, or everything would jump from picture to picture.
        int frames = number == 0 ? 0 : (int)MathF.Ceiling(secondsApart / LongestFrameOfFilm);

        for (int i = 0; i < frames; i++)
        {
            (Step ?? World.Step)(secondsApart / frames);
            renderer.EndFrame();
            studio.EndFrame();
        }

        var picture = Photograph();

        if (options.Part is { } part)
            ImageCrop(ref picture, new(part.X, part.Y, part.Width, part.Height));

        return ($"{number * secondsApart:0.00}", picture);
    }

    private void TakePictures(string file)
    {
        var watch = Stopwatch.StartNew();
        double stepped = 0;

        foreach (var (number, moment) in options.ShotMoments.Index())
        {
            do
            {
                if (!RunFrame(isSeen: options.Step is null || frames == 0))
                    return;

                stepped = options.Step is { } step ? stepped + step : watch.Elapsed.TotalSeconds;
            }
            while (stepped < moment);

            string numbered = $"{Path.ChangeExtension(file, null)}-{number + 1}{Path.GetExtension(file)}";
            SavePicture(options.ShotMoments.Count == 1 ? file : numbered);
        }
    }
}
