using SkiaSharp;
using Worbix.Scenes;

namespace Worbix.Shop;

/// <summary>All pictures that players can have for their own desktop.</summary>
public sealed class WallpaperViewController : ScreenBase
{
    public WallpaperViewController()
    {
        var pictures = new Grid { CellSize = new(984, 554), Gap = new(Metrics.Gap), Alignment = Alignment.UpperCentre, Padding = new Insets(0, Metrics.Gap, 0, 96) };
        pictures.With([.. Wallpapers.All.Select(static wallpaper => new WallpaperCellController(wallpaper))]);
        pictures.Object.Add(new ResponsiveLayout(isLandscape => pictures.Columns = isLandscape ? 2 : 1));
        this.With(Screen(Scroll(pictures).Fill(top: WorbixHeaderController.Height).WideAcross(top: WorbixHeaderController.Height)));
    }

    public void Open() => Navigation.Push(Controller);
}

/// <summary>Shows a wallpaper, which players can save for free.</summary>
public sealed class WallpaperCellController : BehaviourBase
{
    /// <summary>The size of a saved picture, sharp enough for large screens.</summary>
    private static readonly SKSizeI Size = new(2560, 1440);

    private readonly Picture _wallpaperImage;
    private readonly Button _save;

    public WallpaperCellController(Sprite wallpaper)
    {
        _wallpaperImage = new Picture { Sprite = wallpaper };
        var frame = Area(_wallpaperImage.Fill()).Fill();
        frame.Object.Add(new Clip { Corner = Metrics.CardCorner });
        this.Sized(height: 554).With(frame, (_save = Button(Localize("Save"), SaveWallpaper)).AtRight(28, 422, 290, 104));
    }

    public void SaveWallpaper() => Save().LogFailure();

    private async Task Save()
    {
        using var recorder = new SKPictureRecorder();
        _wallpaperImage.Sprite!.Draw(recorder.BeginRecording(SKRect.Create(Size)), Size);
        using var drawing = recorder.EndRecording();
        var png = await _save.WaitFor(Task.Run(() => ToPng(drawing)));
        Outside.Wallpapers.SaveWallpaper(png);
    }

    /// <summary>Encodes the picture. Because this takes up to a second, it must not run during a frame.</summary>
    private static byte[] ToPng(SKPicture drawing)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size.Width, Size.Height));
        surface.Canvas.DrawPicture(drawing);
        using var picture = surface.Snapshot();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
