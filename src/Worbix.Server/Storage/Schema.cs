namespace Worbix.Server.Storage;

/// <summary>Creates the tables of a new file, and updates the tables of an older file.</summary>
internal static class Schema
{
    /// <summary>Files up to this version are older than the first release. The number stays, because the versions of all files count from it.</summary>
    private const int LastUnreleased = 22;

    /// <summary>
    /// Each step changes the tables to the next version. The first step begins with an empty file. Players have files of every version. So to change the
    /// tables, add a step at the end, and leave the others as they are.
    /// </summary>
    private static readonly string[] Steps =
    [
        Read("Tables.sql"),

        // The home screen asks for the games and the team every ten seconds. With these indexes, the answer takes no longer after years of play.
        """
        DROP INDEX games_by_player1;
        DROP INDEX games_by_player2;
        DROP INDEX turns_by_player;
        CREATE INDEX games_by_player1 ON games (player1, state, updated);
        CREATE INDEX games_by_player2 ON games (player2, state, updated);
        CREATE INDEX games_by_players ON games (player1, player2);
        CREATE INDEX turns_by_player ON turns (player, game, words, score);
        """,
    ];

    private static int Latest => LastUnreleased + Steps.Length;

    /// <summary>Must be called before anything reads the tables. Those of a newer version may have a form that SQLite takes for damage.</summary>
    /// <returns>The version of the open file. 0 if the file is new.</returns>
    /// <exception cref="OtherVersionException">This version can't read the file. The file isn't changed.</exception>
    public static int ReadVersion(Database database, string path)
    {
        var version = database.First<int>($"PRAGMA user_version");
        if (version > Latest || version is > 0 and <= LastUnreleased)
        {
            throw new OtherVersionException(path);
        }
        return version;
    }

    /// <param name="database">The open file, which may be new.</param>
    /// <param name="path">The file's path.</param>
    /// <param name="version">The file's version.</param>
    public static void Upgrade(Database database, string path, int version)
    {
        if (version == Latest)
        {
            return;
        }
        database.BeginWriting();
        var isNew = version == 0;
        foreach (var step in Steps.Skip(isNew ? 0 : version - LastUnreleased))
        {
            database.Run(step);
        }
        if (isNew && File.Exists($"{path}.damaged"))
        {
            // The old file was damaged, and the new file starts empty. Devices still remember player ids from the old file, so new players must get
            // other ids.
            database.Execute($"UPDATE sqlite_sequence SET seq = {Random.Shared.Next(10_000, 100_000)} WHERE name = 'accounts'");
        }
        database.Run($"PRAGMA user_version = {Latest}");
    }

    /// <summary>Reads a file that is part of this program.</summary>
    public static string Read(string name)
    {
        using var reader = new StreamReader(typeof(Schema).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
