using System.Numerics;
using Quellmark.Client;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;

namespace Quellmark.Harness;

/// <summary>
/// Somebody in front of a client, with eyes and a hand and nothing else: he reads the element tree and the stage, and acts by
/// pointer and keys. Time passes only while he acts or waits.
/// <para>He knows an element by its name or by the text on it; "Shop/Card0" is the Card0 within the Shop.</para>
/// </summary>
/// <param name="passFrames">Lets frames pass for his client and all programs around it, and asks after each whether it is enough.</param>
public sealed partial class Player(World world, Action<Func<bool>> passFrames) : Participant
{
    private const double LongestWait = 30;

    /// <summary>Somebody who has the programs to himself.</summary>
    public Player(World world, Action passFrame) : this(world, isEnough => Turns.Alone(passFrame, isEnough))
    {
    }

    /// <summary>Asked after every frame. As soon as it holds, he is stuck in whatever he was doing.</summary>
    public Func<bool>? IsDisturbed { get; set; }

    /// <summary>Multiplies every time limit: 2 lets him wait twice as long before he says that he is stuck.</summary>
    public double Forbearance { get; init; } = 1;

    public override World World => world;

    public string Name => world.Name;

    /// <summary>Of the account in which he is logged in.</summary>
    public string Id => Ask(() => VNPlayersManager.PlayerMe!.Id);

    public Display Display => world.Display;

    /// <summary>Every text that he can read, from back to front.</summary>
    public IEnumerable<string> Texts => Sight.Within(Canvas).OfType<Label>().Select(label => label.Text).Where(text => text.Length > 0);

    private Canvas Canvas => Display.Canvas;

    public bool Sees(string what) => Matches(what).Any();

    public int Count(string what) => Matches(what).Count();

    /// <summary>Whether these words are part of any text.</summary>
    public bool Reads(string words) => Texts.Any(text => text.Contains(words, StringComparison.Ordinal));

    /// <summary>Of several the one in front.</summary>
    public Element Find(string what) => Matches(what).LastOrDefault() ?? throw Stuck($"sees no {what}");

    /// <summary>All that is written on an element.</summary>
    public string TextOf(string what) => string.Join(' ', Sight.Within(Find(what)).OfType<Label>().Select(label => label.Text));

    /// <summary>Where a place of the stage is shown.</summary>
    public Vector2 PointOf(Vector3 place) => Display.PointOf(place) ?? throw Stuck($"has {place} behind him");

    public Vector2 PointOf(string what) => Display.RectOf(Find(what)).Center;

    public void Wait(double seconds) => Passes(() => false, seconds);

    public Element WaitFor(string what, double seconds = LongestWait)
    {
        WaitUntil(() => Sees(what), what, seconds);
        return Find(what);
    }

    public void WaitUntilGone(string what, double seconds = LongestWait) => WaitUntil(() => !Sees(what), $"the end of {what}", seconds);

    public void WaitForScene(string scene, double seconds = LongestWait) => WaitUntil(() => world.Scenes.Active == scene, scene, seconds);

    /// <summary>Until the login is behind him: the menu has come out of the dark, and the game server has let him in.</summary>
    public void WaitForMenu()
    {
        WaitForScene(SceneName.Main_Menu);
        WaitUntil(() => VNNetClient.Instance!.IsConnectedServerAPI, "the game server");
        WaitUntilGone("Fade");
    }

    /// <param name="isThere">Asked within his client's world.</param>
    public void WaitUntil(Func<bool> isThere, string what, double seconds = LongestWait)
    {
        if (!Passes(isThere, seconds *= Forbearance))
            throw Stuck($"has waited {seconds} s in vain for {what}");
    }

    public override string ToString() => Name;

    private bool Passes(Func<bool> isDone, double seconds)
    {
        double end = world.Clock.Seconds + seconds;
        bool isThere = Ask(isDone);

        if (!isThere && seconds > 0)
            PassFrames(() => (isThere = Ask(isDone)) || world.Clock.Seconds >= end);

        return isThere;
    }

    private void Frame() => PassFrames(static () => true);

    private void PassFrames(Func<bool> isEnough)
    {
        long frame = world.Clock.Frame;

        passFrames(() =>
        {
            if (world.Clock.Frame == frame)
                throw Stuck("has no client any more");

            frame = world.Clock.Frame;
            return IsDisturbed is not null && Ask(IsDisturbed) ? throw Stuck("has been disturbed") : isEnough();
        });
    }

    private IEnumerable<Element> Matches(string what)
    {
        IEnumerable<Element> found = [Canvas];

        foreach (string step in what.Split('/'))
            found = found.SelectMany(Sight.Within).Where(element => element.Name == step).Distinct();

        return found.Any() ? found : Sight.Within(Canvas).Where(element => element is Label label && label.Text == what);
    }

    private StuckException Stuck(string what) =>
        new($"{Name} {what}. In {world.Scenes.Active} there is to read: {string.Join(" | ", Texts.TakeLast(30))}");
}
