using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.LocalServices.Accounts;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Tour;

public enum Means { New, Rich }

/// <summary>
/// A route that is walked twice, as "shop-new" and "shop-rich": by somebody who has only just come, and by somebody who has plenty of
/// everything. The first finds the locks and the empty lists, the second the long numbers and the full shelves.
/// </summary>
public abstract class AccountRoute : Route
{
    public Means Means { get; private set; }

    public override string Name => $"{Area}-{Means}".ToLowerInvariant();

    protected bool IsRich => Means == Means.Rich;

    /// <summary>Tells one of the others from the rest.</summary>
    protected static Action<Account> Looks(int avatar, int rank) => account =>
        (account[STAT_AVATAR_EQUIPPED], account[STAT_RANK], account[STAT_RANK_POINT]) = (avatar, rank, rank * 173);

    protected override Route[] Walks()
    {
        var rich = (AccountRoute)Activator.CreateInstance(GetType())!;

        rich.Means = Means.Rich;
        return [this, rich];
    }

    /// <summary>Seats the player of this walk in the menu.</summary>
    /// <param name="given">Changes his account before he sees it.</param>
    protected Player Join(Action<Account>? given = null, Action<World>? equip = null, string? name = null)
    {
        if (IsRich)
            return Player = Evening.JoinRich(name ?? "Wilhelmina", Season + given, equip);

        Player = Venue.Join(name ?? "Ada", equip);

        if (given is null)
            return Player;

        Evening.Services.Change(Player.Id, given);
        return Player = Evening.Return(Player);
    }

    /// <summary>A search only takes a while if there is somebody else who might still come.</summary>
    protected void JoinBystander() => Venue.Join("Otto");

    protected Station[] IfNew(params Station[] stations) => IsRich ? [] : stations;

    protected Station[] IfRich(params Station[] stations) => IsRich ? stations : [];

    /// <summary>Leaves what is open by the back key, and presses one thing after the other.</summary>
    protected void BackTo(params string[] buttons)
    {
        Player.Back();
        Player.Walk(buttons);
    }

    /// <summary>Who has played for long has favourites, and has left the first king, arena and portrait behind.</summary>
    private static void Season(Account account)
    {
        account.Common.kingUsed = [.. Enumerable.Range(1, 4).Select(id => new PFKingUsed { id = id, c = id })];
        account.Common.chessUsed = [.. Enumerable.Range(1, 8).Select(id => new PFChessUsed { id = 6 * id, c = id })];
        (account[STAT_KING_EQUIPPED], account[STAT_ARENA_EQUIPPED]) = (4, 2);
        (account[STAT_AVATAR_EQUIPPED], account[STAT_AVATAR_FRAME_EQUIPPED]) = (6, 5);
    }
}
