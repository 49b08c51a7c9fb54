/*
 * Creates the database tables and brings older ones up to the present form. Store calls
 * BringUpToDate in its constructor, before anything else uses the tables. It reads the version
 * from the file, turns away files that it must not touch, and then runs the steps that are
 * missing, in order. An exception from here makes the constructor close the connection and fail.
 */
namespace Quellmark.LocalServices.Storage;

/// <summary>The tables of the store. Its version is the number of steps that it has taken; a step that has shipped never changes.</summary>
internal static class Schema
{
    /// <summary>
    /// The position in this array is the version: a store at version 4 goes on with steps[4]. New
    /// steps therefore belong at the end, and each must work on tables that already hold rows. That
    /// is why columns added as NOT NULL bring a default, which SQLite demands, and why the last
    /// step copies the old tickets with has_come 1. The index one_match_at_a_time covers only seats
    /// whose reward is NULL, so a second unfinished seat of the same player is refused by the
    /// database.
    /// </summary>
    private static readonly string[] steps =
    [
        """
        -- An account is one JSON text; the other columns repeat what is searched or sorted by.
        CREATE TABLE accounts (
            id TEXT PRIMARY KEY, name_key TEXT UNIQUE, season INTEGER NOT NULL, rank_points INTEGER NOT NULL, record TEXT NOT NULL);
        CREATE INDEX accounts_by_rank ON accounts (season, rank_points DESC, id);

        CREATE TABLE identities (kind TEXT NOT NULL, hash TEXT NOT NULL, player TEXT NOT NULL, PRIMARY KEY (kind, hash)) WITHOUT ROWID;
        CREATE INDEX identities_by_player ON identities (player);
        CREATE TABLE tickets (player TEXT PRIMARY KEY, hash TEXT NOT NULL UNIQUE, ends TEXT NOT NULL) WITHOUT ROWID;

        -- One row is a request of the player to the other; with the opposite row they are friends.
        CREATE TABLE friends (player TEXT NOT NULL, other TEXT NOT NULL, PRIMARY KEY (player, other)) WITHOUT ROWID;
        CREATE INDEX friends_by_other ON friends (other);
        CREATE TABLE tablemates (
            player TEXT NOT NULL, other TEXT NOT NULL, matches INTEGER NOT NULL, last TEXT NOT NULL,
            PRIMARY KEY (player, other)) WITHOUT ROWID;

        CREATE TABLE events (number INTEGER PRIMARY KEY, time TEXT NOT NULL, player TEXT NOT NULL, name TEXT NOT NULL, body TEXT NOT NULL);
        """,
        """
        -- Standings, rewards and lines are records of the wire. A seat without a reward is still played.
        CREATE TABLE matches (
            id INTEGER PRIMARY KEY, address TEXT NOT NULL, tournament INTEGER NOT NULL, standings BLOB, is_over INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE seats (
            match INTEGER NOT NULL, player TEXT NOT NULL, mode INTEGER NOT NULL, reward BLOB,
            is_claimed INTEGER NOT NULL DEFAULT 0, has_bonus INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (match, player)) WITHOUT ROWID;
        CREATE INDEX seats_by_player ON seats (player, match);
        CREATE UNIQUE INDEX one_match_at_a_time ON seats (player) WHERE reward IS NULL;

        CREATE TABLE match_lines (
            match INTEGER NOT NULL, player TEXT NOT NULL, line BLOB NOT NULL, is_running INTEGER NOT NULL DEFAULT 1,
            seconds INTEGER NOT NULL DEFAULT 0, changes INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (match, player)) WITHOUT ROWID;
        CREATE INDEX match_lines_by_player ON match_lines (player, match);

        CREATE TABLE chat (number INTEGER PRIMARY KEY, line BLOB NOT NULL);
        """,
        """
        -- What a player needs to come back to a match that has outlived the services. The seed is not its secret.
        ALTER TABLE matches ADD ticket BLOB;
        ALTER TABLE matches ADD seed TEXT NOT NULL DEFAULT '';
        """,
        """
        -- The last that has begun; 0 before the first.
        ALTER TABLE matches ADD round INTEGER NOT NULL DEFAULT 0;
        """,
        """
        ALTER TABLE friends ADD since TEXT NOT NULL DEFAULT '';
        CREATE INDEX events_by_player ON events (player, number);
        """,
        """
        -- Results that are not claimed are shown in the menu from now on, but not those of long ago.
        UPDATE seats SET is_claimed = 1 WHERE reward IS NOT NULL;
        """,
        """
        -- Besides the ticket of the window in which a player is, one of a window that is still on its way to the game server.
        ALTER TABLE tickets RENAME TO old_tickets;
        CREATE TABLE tickets (
            player TEXT NOT NULL, has_come INTEGER NOT NULL, hash TEXT NOT NULL UNIQUE, ends TEXT NOT NULL,
            PRIMARY KEY (player, has_come)) WITHOUT ROWID;
        INSERT INTO tickets SELECT player, 1, hash, ends FROM old_tickets;
        DROP TABLE old_tickets;
        """,
    ];

    /// <summary>
    /// The checks come before any step, so a file that is turned away has not been altered by one.
    /// Store.Open puts the messages behind "cannot be read:", which is why they begin in lower
    /// case.
    /// </summary>
    public static void BringUpToDate(Store store)
    {
        // SQLite keeps this number in the file's header, and it is 0 in a new database.
        long version = store.Number("PRAGMA user_version");

        if (version > steps.Length)
            throw new InvalidDataException("a newer version of the game has written them.");

        // Version 0 is right only for an empty database. With tables in it, the steps would mix
        // ours with somebody else's.
        if (version == 0 && store.Number("SELECT count(*) FROM sqlite_schema") > 0)
            throw new InvalidDataException("this is another program's database.");

        // The argument ends the check at the first fault, whose description then comes back in
        // place of "ok".
        if (store.Text("PRAGMA quick_check(1)") != "ok")
            throw new InvalidDataException("the file is damaged.");

        for (; version < steps.Length; version++)
            store.Transaction(() => store.RunOnce($"{steps[version]}\nPRAGMA user_version = {version + 1};"));
    }
}
