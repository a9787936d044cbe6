using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Worbix.Server.Storage;

/// <summary>
/// The server's one file. Statements are written as interpolated texts, but their values never become part of the SQL:
/// each travels as a parameter of its own.
/// </summary>
internal sealed partial class Database : IDisposable
{
    private readonly Lock _lock = new();
    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _commands = [];
    private SqliteTransaction? _transaction;

    public Database(string path)
    {
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path,
            ForeignKeys = true,
            Pooling = false,
        }.ToString());
        _connection.Open();
        Run("PRAGMA journal_mode = WAL");
        Transaction(() => Schema.Upgrade(this));
    }

    /// <summary>Does all of the work or, when it throws, none of it. One transaction runs at a time.</summary>
    public T Transaction<T>(Func<T> work)
    {
        lock (_lock)
        {
            // Deferred, so that work that only reads never writes to the disk.
            using var transaction = _connection.BeginTransaction(deferred: true);
            _transaction = transaction;
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    public void Transaction(Action work) => Transaction(() =>
    {
        work();
        return true;
    });

    /// <returns>The number of rows changed.</returns>
    public int Execute(FormattableString sql) => Prepare(sql).ExecuteNonQuery();

    public T? First<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var reader = Prepare(sql).ExecuteReader();
        return reader.Read() ? read(reader) : default;
    }

    public List<T> All<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var reader = Prepare(sql).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public bool Any(FormattableString sql) => First(sql, _ => true);

    /// <summary>Runs fixed statements that take no values.</summary>
    public void Run(string script)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = script;
        command.Transaction = _transaction;
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        lock (_lock)
        {
            foreach (var command in _commands.Values)
                command.Dispose();
            _connection.Dispose();
        }
    }

    private SqliteCommand Prepare(FormattableString sql)
    {
        if (!_commands.TryGetValue(sql.Format, out var command))
        {
            command = _connection.CreateCommand();
            command.CommandText = Placeholder().Replace(sql.Format, "@p$1");
            for (var i = 0; i < sql.ArgumentCount; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"@p{i}" });
            _commands.Add(sql.Format, command);
        }

        for (var i = 0; i < sql.ArgumentCount; i++)
            command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        command.Transaction = _transaction;
        return command;
    }

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex Placeholder();
}
