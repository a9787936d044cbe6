using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace Worbix.Round;

public sealed partial class GameOverController
{
    private const string FileName = "worbix.png";

    public static string GetImagePath() => Path.Combine(App.DataPath, FileName);

    /// <summary>Shares the best word, with a picture of the screen from its top down to that word.</summary>
    public void ShareOnTwitter()
    {
        if (Result.GetMoveWithMostPoints() is { } best)
        {
            Run(Share(best.Word));
        }
    }

    private IEnumerator Share(string word)
    {
        yield return Wait.EndOfFrame;
        var box = _bestWord.Object.Box;
        var end = Host.Current.Screen.WorldToPixel(Vector2.Transform(box.Min, box.ToWorld) - new Vector2(0, Metrics.Gap / 2));
        _share.SetActive(false);
        var screen = Host.Current.Renderer.Snapshot();
        _share.SetActive(true);
        _share.WaitFor(Share(word, screen, (int)end.Y)).LogFailure();
    }

    private static async Task Share(string word, SKImage screen, int height)
    {
        if (!WholeFile.TryWrite(GetImagePath(), await Task.Run(() => GetTop(screen, height))))
        {
            RectViewController.ShowMessage(App.ProductName, Localize("WALLPAPER_NOT_SAVED"));
            return;
        }
        var message = Localize("X was my best word. Challenge me!", word);
        Worbix.Lobby.SocialManager.Instance!.TwitterShare(message, null, GetImagePath());
    }

    /// <summary>Encodes the upper part of the picture. This takes longer than a frame, so it needs a thread of its own.</summary>
    private static byte[] GetTop(SKImage screen, int height)
    {
        using (screen)
        using (var top = screen.Subset(new SKRectI(0, 0, screen.Width, Math.Min(height, screen.Height))))
        using (var png = top.Encode(SKEncodedImageFormat.Png, 100))
        {
            return png.ToArray();
        }
    }
}
