namespace Worbix;

/// <summary>
/// A desktop has no common way to share. So the text goes to the clipboard and the picture to the player's pictures, and the player sees a message.
/// </summary>
public class Sharing
{
    /// <param name="note">What the player should know about the text. It isn't shared.</param>
    public virtual void Share(string text, string? imagePath = null, string? note = null)
    {
        App.Clipboard = text;
        var body = imagePath is not null && Keep(imagePath) is { } picture
            ? Localize("SHARE_TEXT_COPIED_PICTURE_SAVED", picture)
            : Localize("SHARE_TEXT_COPIED");
        RectViewController.ShowMessage(Localize("SHARE_READY"), $"{body}\n\n{note}".TrimEnd());
    }

    /// <returns>Where the picture is now. Null if it can't be saved, for example because Windows protects the player's pictures.</returns>
    private static string? Keep(string imagePath)
    {
        var target = PictureFolder.GetNewPath(System.Environment.SpecialFolder.MyPictures, Path.GetExtension(imagePath));
        return WholeFile.TryWrite(target, File.ReadAllBytes(imagePath)) ? target : null;
    }
}
