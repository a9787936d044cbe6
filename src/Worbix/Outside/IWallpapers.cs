/*
 * Writes a PNG into a new file, then tells the player its path, or that it couldn't be saved.
 * GetNewPath only composes the path and doesn't write the picture.
 */
namespace Worbix;

/// <summary>Takes pictures for the ground of the player's own screen.</summary>
public interface IWallpapers
{
    void SaveWallpaper(byte[] png);
}

/// <summary>Keeps pictures where the player has his own, and tells him.</summary>
public sealed class PictureFolder : IWallpapers
{
    public void SaveWallpaper(byte[] png)
    {
        var path = GetNewPath(System.Environment.SpecialFolder.MyPictures, ".png");
        if (!WholeFile.TryWrite(path, png))
        {
            RectViewController.ShowMessage(App.ProductName, LocalizationManager.Localize("WALLPAPER_NOT_SAVED"));
            return;
        }
        RectViewController.ShowMessage(
            LocalizationManager.Localize("WALLPAPER_SAVED"), string.Format(LocalizationManager.Localize("WALLPAPER_SAVED_NOTE"), path));
    }

    internal static string GetNewPath(System.Environment.SpecialFolder place, string extension)
    {
        var folder = System.Environment.GetFolderPath(place);
        // Without the requested folder, the game's data folder takes its place and is created if
        // needed. The time is written like 14.03.22, because Windows allows no colons in file
        // names.
        return Path.Combine(Directory.Exists(folder) ? folder : Directory.CreateDirectory(App.DataPath).FullName, $"{App.ProductName} {WallClock.Now:yyyy-MM-dd HH.mm.ss}{extension}");
    }
}
