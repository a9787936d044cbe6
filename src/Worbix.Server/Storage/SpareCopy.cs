using Microsoft.Data.Sqlite;

namespace Worbix.Server.Storage;

/// <summary>A copy of the server's file, beside it. If the file is lost, the server can go on with the copy.</summary>
public static class SpareCopy
{
    /// <summary>Replaces the last copy. If that fails, for example because the file is damaged, the last copy stays.</summary>
    internal static void Make(Database database)
    {
        var copy = PathFor(database.Location);
        var unfinished = $"{copy}.new";
        // A crash may have left another unfinished copy.
        File.Delete($"{unfinished}-journal");
        File.Create(unfinished).Dispose();
        FileRights.CloseToOthers(unfinished);
        try
        {
            database.CopyTo(unfinished);
            Finish(unfinished);
            File.Move(unfinished, copy, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>Puts the copy in the place of the server's file, if that is missing or empty. Must be called before the server starts.</summary>
    /// <returns>False if the file is there, and if the copy can't be used, either.</returns>
    public static bool TryUse(string folder)
    {
        var path = Path.Combine(folder, Database.FileName);
        var copy = PathFor(path);
        if (new FileInfo(path) is { Exists: true, Length: > 0 } || !File.Exists(copy))
        {
            return false;
        }
        try
        {
            new Database(copy).Dispose();
        }
        catch (DamagedDatabaseException)
        {
            return false;
        }
        File.Move(copy, path, overwrite: true);
        return true;
    }

    /// <summary>Checks a new copy, and waits until it is on the disk.</summary>
    private static void Finish(string path)
    {
        using (var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString()))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            // The lost file may have left a log, and ids on devices. So the copy gets another mark, and goes on with other ids.
            command.CommandText =
                $"""
                PRAGMA synchronous = OFF;
                PRAGMA application_id = {Random.Shared.Next()};
                UPDATE sqlite_sequence SET seq = seq + 1000;
                PRAGMA quick_check(1)
                """;
            if (command.ExecuteScalar() is not "ok" and var fault)
            {
                throw new DamagedDatabaseException(path, $"{fault}");
            }
        }
        using var file = File.OpenWrite(path);
        file.Flush(flushToDisk: true);
    }

    private static string PathFor(string path) => $"{path}.copy";
}
