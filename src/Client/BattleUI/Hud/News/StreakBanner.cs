/*
 * Queues winning streaks of 5, 8 or 10 and shows them as banners one at a time. Check filters and
 * queues what it is told, and Update takes the next from the queue once the last has stood for its
 * 5 on the world's clock. The mark reached sets both the colour and the number of flames on each
 * side.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>Tells the table of remarkable winning streaks, one after another.</summary>
public sealed class StreakBanner(QMGameManager seat) : Element
{
    private const float streakShowingTime = 5;

    private static readonly int[] streakForNoti = [5, 8, 10];

    private readonly Queue<(string playerName, int streak)> streaks = [];

    // The round in which each player was announced last: its result may come twice.
    private readonly Dictionary<string, int> tempShowed = [];
    private double shownUntil;

    /// <summary>How many of the remarkable streaks this one has reached.</summary>
    public static int HeatOf(int streak) => streakForNoti.Count(mark => mark <= streak);

    /// <summary>
    /// A streak of 5 gives heat 1 and Ready, 8 gives 2 and Bad, 10 gives 3 and Gem.
    /// </summary>
    public static Color ColorOf(int streak) => HeatOf(streak) switch { <= 1 => Theme.Ready, 2 => Theme.Bad, _ => Theme.Gem };

    /// <summary>
    /// Announced in round 7, a name is passed over in rounds 7 and 8 and may be announced again
    /// from 9 on. Players are told apart by name alone.
    /// </summary>
    public void Check(string name, int streak)
    {
        if (!streakForNoti.Contains(streak) || tempShowed.TryGetValue(name, out int round) && round + 1 >= seat.round)
            return;

        tempShowed[name] = seat.round;
        streaks.Enqueue((name, streak));
    }

    protected override void Update(float seconds)
    {
        if (seat.World.Clock.Time < shownUntil)
            return;

        // The old banner goes even when none follows it.
        Children.Clear();

        if (!streaks.TryDequeue(out var next))
            return;

        shownUntil = seat.World.Clock.Time + streakShowingTime;
        var banner = HudLook.Line(10,
        [
            .. Flames(),
            new Label(Terms.Translate("UI_WINSTREAK_NOTI", Markup.Plain(next.playerName, longest: 16), next.streak))
            {
                Style = Theme.Strong,
            },
            .. Flames(),
        ]);

        (banner.Name, banner.IgnoresPointer, banner.Margin) = ("WinStreak", true, new Edges(0, 6));
        (banner.Box, banner.Padding) = (Theme.Note(ColorOf(next.streak)), new Edges(30, 18));
        Add(banner);
        banner.PopIn();

        IEnumerable<Element> Flames() =>
            Enumerable.Range(0, HeatOf(next.streak)).Select(_ => HudLook.Sign(Signs.Flame, 44, ColorOf(next.streak)));
    }
}
