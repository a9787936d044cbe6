namespace Worbix.Server.Storage;

/// <summary>A copy of the server's file, beside it. If the file is lost, the server goes on with the copy.</summary>
public static class SpareCopy
{
    /// <summary>Replaces the last copy. If that fails, for example because the file is damaged, the last copy stays.</summary>
    internal static void Make(Database database)
    {
        var copy = PathFor(database.Location);
        var unfinished = $"{copy}.new";
        try
        {
            File.Create(unfinished).Dispose();
            FileRights.CloseToOthers(unfinished);
            database.CopyTo(unfinished);
            Rename(unfinished, copy);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    /// <summary>Puts the copy in the place of the server's file, if that is missing or empty. Must be called before the server starts.</summary>
    /// <returns>Whether the server goes on with the copy.</returns>
    /// <exception cref="DamagedDatabaseException">The copy is damaged, too.</exception>
    public static bool TryUse(string folder)
    {
        var path = Path.Combine(folder, Database.FileName);
        var copy = PathFor(path);
        if (new FileInfo(path) is { Exists: true, Length: > 0 } || !File.Exists(copy))
        {
            return false;
        }
        using (var database = new Database(copy))
        {
            // Devices may still know the last ids that the lost file gave. So the copy goes on with others.
            database.Run("UPDATE sqlite_sequence SET seq = seq + 1000");
        }
        // SQLite would mix the copy with a log that the lost file has left.
        File.Delete($"{path}-wal");
        // The copy stays, because whatever has cost the file may strike again before the next copy is made.
        File.Copy(copy, path, overwrite: true);
        return true;
    }

    /// <summary>On Windows, a virus scanner blocks a new file while it reads it. So this tries again for a second.</summary>
    private static void Rename(string file, string name)
    {
        for (var patience = 50; ; patience--)
        {
            try
            {
                File.Move(file, name, overwrite: true);
                return;
            }
            catch (Exception exception) when (patience > 0 && exception is (IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(20);
            }
        }
    }

    private static string PathFor(string path) => $"{path}.copy";
}
