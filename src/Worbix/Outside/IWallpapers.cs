namespace Worbix;

/// <summary>Takes pictures for the ground of the player's own screen.</summary>
public interface IWallpapers
{
    void SaveWallpaper(ReadOnlySpan<byte> png);
}

/// <summary>Keeps pictures where the player has his own, and tells him.</summary>
public sealed class PictureFolder : IWallpapers
{
    public void SaveWallpaper(ReadOnlySpan<byte> png)
    {
        var path = GetNewPath(".png");
        File.WriteAllBytes(path, png);
        RectViewController.ShowMessage(
            LocalizationManager.Localize("WALLPAPER_SAVED"), string.Format(LocalizationManager.Localize("WALLPAPER_SAVED_NOTE"), path));
    }

    internal static string GetNewPath(string extension)
    {
        var folder = System.Environment.GetFolderPath(System.Environment.SpecialFolder.MyPictures);
        return Path.Combine(Directory.Exists(folder) ? folder : App.DataPath, $"{App.ProductName} {DateTime.Now:yyyy-MM-dd HH.mm.ss}{extension}");
    }
}
