/*
 * Gets the bytes of a match once and gives them to a ReplayPlayer, which sits on a scene object of
 * its own. Rewind swaps that object for a new one and notes the start and the length, from which
 * the bar and the status count. The buttons and the space bar only set isPaused and speed; Update
 * passes these on to the world's clock.
 */
using Quellmark.Client.Audio;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Replay;

namespace Quellmark.Gallery;

/// <summary>
/// Plays a recorded match. "replay/FILE" takes a path, or the name of a file in the data folder, where a client that was started
/// with --replays true leaves them. Without a file it records a few rounds of its own.
/// </summary>
public sealed class ReplayPage : Page
{
    /// <summary>
    /// The button goes round in this order: after 16 comes a quarter, then normal speed again.
    /// </summary>
    private static readonly float[] speeds = [1, 2, 4, 16, 0.25f];

    private readonly byte[]? file;
    private ReplayPlayer player = null!;
    private double startedAt, whole;
    private int speed;
    private bool isPaused;

    public ReplayPage(Browser browser, World world) : base(world)
    {
        string name = browser.Subject;

        // A name is first looked up among the world's files and then handed to FileUtils. The
        // result may be null, which Rewind and Status allow for.
        file = name.Length == 0 ? SampleMatch.Record(world.Random.NextBits())
            : world.Files.Exists(name) ? world.Files.Read(name)
            : FileUtils.LoadBinaryFromFile(name);

        Stage.Show(ArenaBook.Find(ArenaBook.Names[0]));
        AudioManager.Instance.Mixer.Listener = Arena.Middle;
        AudioCassette.Instance.ChangeBattle();
        // Needs the file, and sets the player that the status label reads.
        Rewind();

        string title = name.Length == 0 ? "A sample match" : Markup.Plain(Path.GetFileName(name), 40);
        Layer.Add(world.Find<ClientPresentation>()!.Overhead = new Overhead(Stage));
        Layer.Add(new GalleryBar(browser, () => "Replay", () => $"{title}"));
        Layer.Add(Controls());
    }

    /// <summary>
    /// The clock runs on after the end, so the value is held at the full length.
    /// </summary>
    private double Seconds => Math.Min(World.Clock.Time - startedAt, whole);

    public override bool Handle(in InputEvent input)
    {
        if (input is not { Kind: InputKind.KeyDown, Code: ' ' })
            return false;

        isPaused = !isPaused;
        return true;
    }

    public override void Update(float seconds) => World.Clock.TimeScale = isPaused ? 0 : speeds[speed];

    private void Rewind()
    {
        // There is no player yet on the first call. Later the old one has to go, or two would be
        // in the scene.
        player?.Object.Destroy();
        player = new SceneObject(World, nameof(ReplayPlayer)).Add<ReplayPlayer>();

        // Without a file the new player is not started, and Status says why. The speed outlasts a
        // rewind, a pause does not.
        if (file is not null)
            player.Play(file);

        (startedAt, whole, isPaused) = (World.Clock.Time, player.Remaining, false);
    }

    /// <summary>
    /// A player still waiting has taken nothing in: either there were no bytes or it did not accept
    /// them. Otherwise 125 seconds read as 2:05.
    /// </summary>
    private Words Status() => player.state switch
    {
        PlayerState.Wait => file is null ? "There is no such file" : "This file is no replay",
        PlayerState.Done => "The end",
        _ => (Words)$"{(int)Seconds / 60}:{(int)Seconds % 60:00} of {(int)whole / 60}:{(int)whole % 60:00}",
    };

    /// <summary>
    /// The bar checks the length first, as it would divide by zero when there is nothing to play.
    /// </summary>
    private Column Controls() => new()
    {
        At = Anchor.Bottom,
        Width = Canvas.PortraitWidth - 56,
        Margin = 28,
        Padding = 28,
        Gap = 22,
        Box = Theme.Panel,
        Align = Anchor.Center,
        Children =
        {
            new Label(Status) { Style = Theme.Heading },
            new Bar(() => whole > 0 ? (float)(Seconds / whole) : 0, Theme.Gold) { Width = Length.Fill, Height = 28 },
            new Row
            {
                Width = Length.Fill,
                Gap = 16,
                Children =
                {
                    Control(() => "Again", Theme.Secondary, Signs.Back, Rewind),
                    Control(() => $"{(isPaused ? "Go on" : "Pause")}", Theme.Confirm, Signs.Play, () => isPaused = !isPaused),
                    Control(() => $"{speeds[speed]} x", Theme.Calm, Signs.Faster, () => speed = (speed + 1) % speeds.Length),
                },
            },
        },
    };
}
