namespace Worbix.Foundation;

/// <summary>Where the game's files go. On the desktop there is one place for all.</summary>
public static class DataPathResolver
{
    public static string persistentDataPath => App.DataPath;

    public static string worbixPersistentDataPath => App.DataPath;

    public static string publicPersistentDataPath => App.DataPath;
}
