using System.Collections;
using SkiaSharp;

namespace Worbix.Round;

public sealed partial class GameOverController
{
    private const string FileName = "worbix.png";

    public static string GetImagePath() => Path.Combine(App.DataPath, FileName);

    /// <summary>Sends a picture of the upper half of the screen along with the best word.</summary>
    public void ShareOnTwitter()
    {
        if (Result.GetMoveWithMostPoints() is { } best)
        {
            Run(Share(best.Word));
        }
    }

    private static IEnumerator Share(string word)
    {
        yield return Wait.EndOfFrame;
        Share(word, Host.Current.Renderer.Snapshot()).LogFailure(nameof(GameOverController));
    }

    private static async Task Share(string word, SKImage screen)
    {
        File.WriteAllBytes(GetImagePath(), await Task.Run(() => GetUpperHalf(screen)));
        var message = string.Format(LocalizationManager.Localize("X was my best word. Challenge me!"), word);
        Worbix.Lobby.SocialManager.Instance!.TwitterShare(message, null, GetImagePath());
    }

    /// <summary>Takes too long for a frame.</summary>
    private static byte[] GetUpperHalf(SKImage screen)
    {
        using (screen)
        using (var half = screen.Subset(new SKRectI(0, 0, screen.Width, screen.Height / 2)))
        using (var png = half.Encode(SKEncodedImageFormat.Png, 100))
        {
            return png.ToArray();
        }
    }
}
