namespace Worbix;

/// <summary>Saves pictures in the player's folder for pictures, and shows a message with the path.</summary>
public class PictureFolder
{
    /// <param name="png">A picture that players can use as the background of their desktop.</param>
    public virtual void SaveWallpaper(byte[] png)
    {
        var path = GetNewPath(System.Environment.SpecialFolder.MyPictures, ".png");
        if (!WholeFile.TryWrite(path, png))
        {
            RectViewController.ShowMessage(App.ProductName, Localize("WALLPAPER_NOT_SAVED"));
            return;
        }
        RectViewController.ShowMessage(Localize("WALLPAPER_SAVED"), Localize("WALLPAPER_SAVED_NOTE", path));
    }

    internal static string GetNewPath(System.Environment.SpecialFolder place, string extension)
    {
        var folder = System.Environment.GetFolderPath(place);
        return Path.Combine(Directory.Exists(folder) ? folder : Directory.CreateDirectory(App.DataPath).FullName, $"{App.ProductName} {WallClock.Now:yyyy-MM-dd HH.mm.ss}{extension}");
    }
}
