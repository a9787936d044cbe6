using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace Worbix.Server.Storage;

/// <summary>
/// SQLite first writes changes into a log beside the file. A crash leaves the log, and the next start goes on with it. But if a backup has replaced the
/// file meanwhile, SQLite would mix it with newer pages from the log, and doesn't always notice. So each new log gives the file a new mark.
/// </summary>
internal static class ChangeLog
{
    /// <summary>Where the mark is in the file. SQLite calls it "application_id".</summary>
    private const int Position = 68;

    /// <summary>Half of a mark is random. The other half is from the previous mark, which the file has until the log is written into it.</summary>
    public static int GetNextMark(int mark) => (mark << 16) | Random.Shared.Next(1 << 16);

    /// <summary>Returns true if a crash has left a log for this file. The log of another file is put aside.</summary>
    /// <exception cref="SqliteException">Another server has the file open.</exception>
    public static bool IsLeft(string path)
    {
        var log = new FileInfo($"{path}-wal");
        if (log is not { Exists: true, Length: > 0 })
        {
            return false;
        }
        // The mark in the log is read first, because that fails if another server has the file open. The log must then stay where it is.
        var mark = ReadMarkWithLog(path);
        var markOfFile = ReadMarkWithoutLog(path);
        if (markOfFile == (ushort)mark || markOfFile == (ushort)(mark >> 16))
        {
            return true;
        }
        log.MoveTo($"{path}-wal.old", overwrite: true);
        return false;
    }

    private static long ReadMarkWithLog(string path)
    {
        using var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());
        connection.Open();
        // Without this, SQLite would write the log into the file when the connection closes.
        SQLitePCL.raw.sqlite3_db_config(connection.Handle, SQLitePCL.raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
        using var command = connection.CreateCommand();
        command.CommandText = "PRAGMA locking_mode = EXCLUSIVE";
        command.ExecuteNonQuery();
        command.CommandText = "PRAGMA application_id";
        return (long)command.ExecuteScalar()!;
    }

    private static ushort ReadMarkWithoutLog(string path)
    {
        var header = new byte[Position + sizeof(int)];
        using var file = File.OpenRead(path);
        file.ReadAtLeast(header, header.Length, throwOnEndOfStream: false);
        return (ushort)BinaryPrimitives.ReadInt32BigEndian(header.AsSpan(Position));
    }
}
