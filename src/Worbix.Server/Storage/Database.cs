using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Worbix.Server.Storage;

/// <summary>The server's only file. SQL statements are written as interpolated texts, but each value is passed as a parameter.</summary>
internal sealed partial class Database : IDisposable
{
    public const string FileName = "worbix.db";

    private readonly Lock _lock = new();
    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, Statement> _statements = [];
    private long _pagesBefore;

    /// <summary>How many transactions are in SQLite's log. At 0, the next one begins a new log.</summary>
    private int _logged;

    /// <summary>After so many transactions, the log is written into the file. It then has about 4 MB.</summary>
    private const int MostLogged = 200;

    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Opens the file. No other server can use it at the same time. Only the user who runs the server can read it.</summary>
    /// <exception cref="SqliteException">Another server has the file open.</exception>
    public Database(string path)
    {
        if (!OperatingSystem.IsWindows())
        {
            if (!File.Exists(path))
            {
                new FileStream(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = OwnerOnly }).Dispose();
            }
            foreach (var file in Directory.EnumerateFiles(Path.GetDirectoryName(path)!, Path.GetFileName(path) + "*"))
            {
                FileRights.CloseToOthers(file);
            }
        }
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path,
            ForeignKeys = true,
            Pooling = false,
            DefaultTimeout = 1,
        }.ToString());
        try
        {
            _logged = ChangeLog.IsLeft(path) ? MostLogged : 0;
            _connection.Open();
            // SQLite's own lower() only works with English letters.
            _connection.CreateFunction("lower", static (string? text) => text is null ? null : Capitals.Ignore(text), isDeterministic: true);
            _connection.CreateFunction("plain", static (string? text) => text is null ? null : Capitals.IgnoreAccents(text), isDeterministic: true);
            Prepare($"PRAGMA locking_mode = EXCLUSIVE").ExecuteNonQuery();
            var version = Schema.ReadVersion(this, path);
            Prepare($"PRAGMA journal_mode = WAL").ExecuteNonQuery();
            Prepare($"PRAGMA wal_autocheckpoint = 0").ExecuteNonQuery();
            // A Mac's disk keeps data in its own memory, and may write it in another order. Without this, a power cut can damage the file.
            Prepare($"PRAGMA checkpoint_fullfsync = ON").ExecuteNonQuery();
            // Overwrites deleted data in the file.
            Prepare($"PRAGMA secure_delete = ON").ExecuteNonQuery();
            if (First<string>($"PRAGMA quick_check(1)") is not "ok" and var fault)
            {
                throw new DamagedDatabaseException(path, fault);
            }
            if (_logged > 0)
            {
                // The log of a crash doesn't grow further: if a copy of both files goes on elsewhere and replaces the file later, SQLite would mix the two.
                EmptyLog();
            }
            Transaction(() => Schema.Upgrade(this, path, version));
            Run(Schema.Read("Rules.sql"));
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            Dispose();
            throw new DamagedDatabaseException(path, exception.Message);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The path of the file.</summary>
    public string Location => _connection.DataSource;

    /// <summary>How many pages of 4 kB this transaction adds to the file. Below 0 if it has deleted more than it has written.</summary>
    public long Growth => IsWriting ? CountPages() - _pagesBefore : 0;

    private bool IsWriting => SQLitePCL.raw.sqlite3_get_autocommit(_connection.Handle) == 0;

    /// <summary>Does all of the work, or none of it if there is an exception. One transaction runs at a time.</summary>
    public T Transaction<T>(Func<T> work)
    {
        lock (_lock)
        {
            try
            {
                var result = work();
                if (IsWriting)
                {
                    Prepare($"COMMIT").ExecuteNonQuery();
                    EmptyLog();
                }
                return result;
            }
            catch
            {
                if (IsWriting)
                {
                    Prepare($"ROLLBACK").ExecuteNonQuery();
                }
                throw;
            }
        }
    }

    public void Transaction(Action work) => Transaction(() =>
    {
        work();
        return true;
    });

    /// <summary>Runs a statement that changes data. If no transaction is open, this begins one. Reading needs no transaction.</summary>
    /// <returns>The number of rows changed.</returns>
    public int Execute(FormattableString sql)
    {
        BeginWriting();
        return Prepare(sql).ExecuteNonQuery();
    }

    /// <summary>Adds a row to a table whose rows have ids.</summary>
    /// <returns>The id of the new row.</returns>
    public long Insert(FormattableString sql)
    {
        Execute(sql);
        return SQLitePCL.raw.sqlite3_last_insert_rowid(_connection.Handle);
    }

    /// <summary>The first row, as a value, a tuple or a record.</summary>
    public T? First<T>(FormattableString sql)
    {
        var statement = Prepare(sql);
        using var row = statement.ExecuteReader();
        return row.Read() ? statement.Read<T>(row) : default;
    }

    /// <summary>All rows, as values, tuples or records.</summary>
    public List<T> All<T>(FormattableString sql)
    {
        var statement = Prepare(sql);
        using var row = statement.ExecuteReader();
        var rows = new List<T>();
        while (row.Read())
        {
            rows.Add(statement.Read<T>(row));
        }
        return rows;
    }

    public bool Any(FormattableString sql)
    {
        using var reader = Prepare(sql).ExecuteReader();
        return reader.Read();
    }

    /// <summary>Runs fixed statements that take no values.</summary>
    public void Run(string script)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = script;
        command.ExecuteNonQuery();
    }

    /// <summary>Writes all data into an empty file. SQLite refuses that in a transaction that has changed something.</summary>
    public void CopyTo(string path) => Prepare($"VACUUM INTO {path}").ExecuteNonQuery();

    public void Dispose()
    {
        lock (_lock)
        {
            foreach (var statement in _statements.Values)
            {
                statement.Dispose();
            }
            _connection.Dispose();
        }
    }

    /// <summary>Begins a transaction, if none is open.</summary>
    public void BeginWriting()
    {
        if (!IsWriting)
        {
            Prepare($"BEGIN").ExecuteNonQuery();
            _pagesBefore = CountPages();
            if (_logged == 0)
            {
                Run($"PRAGMA application_id = {ChangeLog.GetNextMark(First<int>($"PRAGMA application_id"))}");
            }
        }
    }

    /// <summary>Writes a long log into the file. If the disk refuses that, the next transaction tries again.</summary>
    private void EmptyLog()
    {
        if (++_logged >= MostLogged
            && SQLitePCL.raw.sqlite3_wal_checkpoint_v2(_connection.Handle, "main", SQLitePCL.raw.SQLITE_CHECKPOINT_TRUNCATE, out _, out _) == SQLitePCL.raw.SQLITE_OK)
        {
            _logged = 0;
        }
    }

    private long CountPages() => First<long>($"SELECT page_count - freelist_count FROM pragma_page_count, pragma_freelist_count");

    private Statement Prepare(FormattableString sql)
    {
        if (!_statements.TryGetValue(sql.Format, out var statement))
        {
            statement = new Statement(Placeholder().Replace(sql.Format, "@p$1"), _connection);
            for (var i = 0; i < sql.ArgumentCount; i++)
            {
                statement.Parameters.Add(new SqliteParameter { ParameterName = $"@p{i}" });
            }
            _statements.Add(sql.Format, statement);
        }

        for (var i = 0; i < sql.ArgumentCount; i++)
        {
            statement.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        }
        return statement;
    }

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex Placeholder();

    private sealed class Statement(string sql, SqliteConnection connection) : SqliteCommand(sql, connection)
    {
        private Delegate? _reader;

        public T Read<T>(SqliteDataReader row)
        {
            _reader ??= Row.CreateReader<T>(row);
            return ((Func<SqliteDataReader, T>)_reader)(row);
        }
    }
}
