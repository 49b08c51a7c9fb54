/*
 * Shows the world ranking, the rewards of the leagues and the country page. A rich tour enrols
 * rivals first and ends on the filled country page, while the other enrols none and ends with the
 * connection cut while that page is asked for.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Resources.Figurines;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>The leaderboard of a young server and of a full one, what the leagues give, and a page that does not come.</summary>
public sealed class LeaderboardRoute : AccountRoute
{
    /// <summary>
    /// Ordinary names mixed with hard ones: wide letters, unclosed markup, other scripts, an emoji
    /// and 500 letters in a row.
    /// </summary>
    private static readonly string[] rivals =
    [
        "Mirabel", "WWWWWWWWWWWW", "Otto", "Pawnbroker", "<color=red><size=300>Red", "王様 🙂", new('m', 500), "Tess", "Knightowl", "Juno",
    ];

    public override IReadOnlyList<Station> Stations =>
    [
        new("world", () =>
        {
            // Rivals are enrolled before Join, so they are there when the board is first asked
            // for.
            foreach (var (place, name) in (IsRich ? rivals : []).Index())
                Evening.Services.Running.Enrol(name, account => Rank(account, place));

            Join().Press("Leaderboard");
        }),
        .. IfRich(new Station("further-down", () => Player.Scroll("List", 6))),
        new("rewards", () => Player.Press("Info")) { Settles = 1.6 },
        IsRich
            ? new("country", () => BackTo("My country"))
            : new("loading", () =>
            {
                Player.Back();
                Player.Hover("My country");
                // The cut comes before the press, so the request for the page gets no answer and
                // the list stays loading.
                Simulation.Cut(Player.World);
                Player.Press("My country");
            }) { ExpectsErrors = true },
    ];

    /// <summary>
    /// Place 0 gets rank 21 and 4321 points, and place 9 gets rank 3 and 991. Place 11 would fall
    /// to rank -1, so the list has room for one more name only. The remainders keep avatars within
    /// 0 to 15 and frames within 0 to 7.
    /// </summary>
    private static void Rank(Account account, int place)
    {
        (account[PFConstants.STAT_RANK], account[PFConstants.STAT_RANK_POINT]) = (21 - 2 * place, 4321 - 370 * place);
        (account[PFConstants.STAT_AVATAR_EQUIPPED], account[PFConstants.STAT_AVATAR_FRAME_EQUIPPED]) = (15 - place * 5 % 16, 7 - place % 8);
    }
}
