namespace Worbix.Client;

/// <summary>Returns the folders for the game's files. On the desktop, there is only one folder.</summary>
public static class DataPathResolver
{
    public static string persistentDataPath => Storage.GetInternalStorageDirectory();

    public static string worbixPersistentDataPath => persistentDataPath;

    public static string publicPersistentDataPath =>
        Storage.GetExternalStorageAppDirectory(AndroidFileStorageResolver.Location.DIRECTORY_UNSPECIFIED);

    private static AndroidFileStorageResolver Storage => AndroidFileStorageResolver.Instance;
}
