/*
 * Turns a kind of storage into a folder path. The game's own folders lie under the paths from App,
 * while the player's shared folders come from the special folders of the operating system.
 */
using static System.Environment;

namespace Worbix.Client;

/// <summary>Finds the game's folders, and the player's folders for music, pictures and so on.</summary>
public sealed class AndroidFileStorageResolver
{
    public enum Location
    {
        DIRECTORY_UNSPECIFIED,
        DIRECTORY_MUSIC,
        DIRECTORY_PODCASTS,
        DIRECTORY_RINGTONES,
        DIRECTORY_ALARMS,
        DIRECTORY_NOTIFICATIONS,
        DIRECTORY_PICTURES,
        DIRECTORY_MOVIES,
        DIRECTORY_DOWNLOADS,
        DIRECTORY_DCIM,
        DIRECTORY_DOCUMENTS,
    }

    /// <summary>
    /// Location's numeric value is the index here, so both lists need the same order and length.
    /// For example, DIRECTORY_DOWNLOADS is 8 and finds "Download".
    /// </summary>
    private static readonly string[] LocationIds =
        ["", "Music", "Podcasts", "Ringtones", "Alarms", "Notifications", "Pictures", "Movies", "Download", "DCIM", "Documents"];

    public static AndroidFileStorageResolver Instance { get; } = new();

    public string GetInternalStorageDirectory() => App.DataPath;

    public string GetInternalCacheDirectory() => App.CachePath;

    public string GetExternalStorageAppDirectory(Location location) => Path.Combine(App.DataPath, LocationIds[(int)location]);

    /// <summary>
    /// Several locations share one folder, because there are fewer special folders than locations.
    /// Podcasts, ringtones, alarms and notifications reach the last case with the music, and so
    /// would a newly added location.
    /// </summary>
    public string GetExternalStoragePublicDirectory(Location location) => location switch
    {
        Location.DIRECTORY_UNSPECIFIED => "",
        Location.DIRECTORY_PICTURES or Location.DIRECTORY_DCIM => GetFolderPath(SpecialFolder.MyPictures),
        Location.DIRECTORY_MOVIES => GetFolderPath(SpecialFolder.MyVideos),
        Location.DIRECTORY_DOWNLOADS or Location.DIRECTORY_DOCUMENTS => GetFolderPath(SpecialFolder.MyDocuments),
        _ => GetFolderPath(SpecialFolder.MyMusic),
    };

    /// <summary>Always returns true, because the game never uses removable storage on a desktop.</summary>
    public bool IsExternalStorageWritable() => true;

    public bool IsExternalStorageReadable() => true;
}
