namespace Worbix.Client;

/// <summary>Where the game stores its files. On the desktop, there is one folder for all of them.</summary>
public static class DataPathResolver
{
    public static string persistentDataPath => Storage.GetInternalStorageDirectory();

    public static string worbixPersistentDataPath => persistentDataPath;

    public static string publicPersistentDataPath =>
        Storage.GetExternalStorageAppDirectory(AndroidFileStorageResolver.Location.DIRECTORY_UNSPECIFIED);

    private static AndroidFileStorageResolver Storage => AndroidFileStorageResolver.Instance;
}
