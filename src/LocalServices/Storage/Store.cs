using Microsoft.Data.Sqlite;
using Quellmark.Engine;

namespace Quellmark.LocalServices.Storage;

/// <summary>
/// All that the services remember, in one SQLite database. A transaction happens whole or not at all. Those of one frame go to the
/// disk together, which takes hardly longer than one would alone: nothing may leave the process before <see cref="TrySync"/>.
/// Statements are constant texts, and values reach them only as "?1", "?2" and so on.
/// </summary>
public sealed class Store : IDisposable
{
    /// <summary>In bytes. With less on the disk, services would end soon after their start.</summary>
    private const int LeastRoom = 1 << 20;

    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> statements = [];
    private readonly List<Action> afterCommit = [];
    private bool hasUnsynced;

    private Store(string source)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());

        try
        {
            connection.Open();
            Schema.BringUpToDate(this);

            if (!TrySync())
                throw new InvalidDataException(Failure);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The last moment to write what a transaction has changed in memory.</summary>
    public event Action? Committing;

    /// <summary>A transaction is over, one way or the other.</summary>
    public event Action? Ended;

    public bool IsInTransaction { get; private set; }

    /// <summary>Why the disk has not taken what the services believe stored. After that they can only end.</summary>
    public string? Failure { get; private set; }

    private bool IsWriting => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

    /// <summary>A store that lasts as long as its object: a simulation hands it from one life of the services to the next.</summary>
    public static Store InMemory() => new(":memory:");

    /// <exception cref="CannotRunException">The file is no store of ours. It is left as it is.</exception>
    public static Store Open(string file)
    {
        try
        {
            RequireRoom(file);

            // The database gives the files beside it its own rights, unless they are there already.
            foreach (string part in (string[])[file, file + "-wal", file + "-shm"])
            {
                if (part == file || File.Exists(part))
                    DiskFiles.OpenPrivate(part, FileMode.OpenOrCreate).Dispose();
            }

            var store = new Store(file);
            store.RunOnce("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
            return store;
        }
        catch (Exception failure) when (failure is SqliteException or InvalidDataException || IFiles.IsRefusal(failure))
        {
            throw new CannotRunException($"The accounts in {file} cannot be read: {failure.Message}", failure);
        }
    }

    /// <summary>Does all of the work or, when it throws, none of it. Within another transaction it is part of that one.</summary>
    public void Transaction(Action work) => TryTransaction(() =>
    {
        work();
        return true;
    });

    /// <summary>Like <see cref="Transaction"/>, but work that ends with false is undone too: a refusal needs no tidying up.</summary>
    public bool TryTransaction(Func<bool> work)
    {
        if (IsInTransaction)
            return work();

        // A failure of the disk may have ended the frame's. Outside one, this work would be stored although nobody is answered any more.
        if (!IsWriting)
            Run("BEGIN");

        Run("SAVEPOINT work");
        hasUnsynced = IsInTransaction = true;
        Action[]? due = null;

        try
        {
            if (!work())
                return false;

            Committing?.Invoke();
            due = [.. afterCommit];
        }
        finally
        {
            IsInTransaction = false;
            afterCommit.Clear();
            Ended?.Invoke();
            End(isKept: due is not null);
        }

        foreach (var action in due)
            action();

        return true;
    }

    /// <summary>Waits until all transactions so far are on the disk. With false they never will be.</summary>
    public bool TrySync()
    {
        if (hasUnsynced && Failure is null)
        {
            try
            {
                Run("COMMIT");
                hasUnsynced = false;
            }
            catch (SqliteException failure)
            {
                Failure = failure.Message;
            }
        }

        return Failure is null;
    }

    /// <summary>Holds back what tells the world of a change until its transaction has ended well, and drops it otherwise.</summary>
    public void AfterCommit(Action action)
    {
        if (IsInTransaction)
            afterCommit.Add(action);
        else
            action();
    }

    /// <summary>Runs a statement and tells how many rows it has changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var row = Prepare(sql, values).ExecuteReader();
        List<T> rows = [];

        while (row.Read())
            rows.Add(read(row));

        return rows;
    }

    /// <summary>The first column of the first row; none without a row.</summary>
    public string? Text(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteScalar() as string;

    /// <summary>The first column of the first row; 0 without a row.</summary>
    public long Number(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteScalar() as long? ?? 0;

    public void Dispose()
    {
        TrySync();

        foreach (var statement in statements.Values)
            statement.Dispose();

        connection.Dispose();
    }

    /// <summary>For statements that are not worth keeping prepared.</summary>
    internal void RunOnce(string sql)
    {
        using var statement = new SqliteCommand(sql, connection);
        statement.ExecuteNonQuery();
    }

    private static void RequireRoom(string file)
    {
        var options = new FileStreamOptions
        {
            Mode = FileMode.Create, Access = FileAccess.Write, PreallocationSize = LeastRoom, Options = FileOptions.DeleteOnClose,
        };

        try
        {
            // The disk promises as much, or refuses. Nothing is written.
            new FileStream(file + ".room", options).Dispose();
        }
        catch (IOException failure)
        {
            throw new CannotRunException($"There is no room left on the disk for the accounts in {file}.", failure);
        }
    }

    private void End(bool isKept)
    {
        // When the disk fails, the database may undo the whole frame by itself.
        if (!IsWriting)
        {
            Failure ??= "a change could not be written.";
            return;
        }

        if (!isKept)
            Run("ROLLBACK TO work");

        Run("RELEASE work");
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!statements.TryGetValue(sql, out var statement))
        {
            statements[sql] = statement = new SqliteCommand(sql, connection);

            for (int place = 1; place <= values.Length; place++)
                statement.Parameters.Add(new SqliteParameter { ParameterName = $"?{place}" });
        }

        for (int i = 0; i < values.Length; i++)
            statement.Parameters[i].Value = values[i] ?? DBNull.Value;

        return statement;
    }
}
