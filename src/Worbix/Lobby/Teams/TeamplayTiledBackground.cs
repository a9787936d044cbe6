using SkiaSharp;

namespace Worbix.Lobby;

/// <summary>Fills an area with repeated small icons of team play. The icons can move slowly.</summary>
public sealed class TeamplayTiledBackground : BehaviourBase
{
    private static readonly Sprite Pattern = new("TeamPattern", 100, 100, static (canvas, size) =>
    {
        canvas.Scale(size.Width / 100, size.Height / 100);
        canvas.Icon(Icons.Teams, 25, 25, 26, Palette.Ivory);
        canvas.Icon(Icons.Chips, 75, 25, 20, Palette.Ivory);
        canvas.Icon(Icons.Level, 25, 75, 18, Palette.Ivory);
        canvas.Icon(Icons.Won, 75, 75, 22, Palette.Ivory);
    });

    private readonly Picture _background = new() { Sprite = Pattern, Colour = SKColors.White.WithAlpha(26) };

    public TeamplayTiledBackground() => this.With(_background.Fill());

    /// <summary>The width and height of one pattern, in units of the screen.</summary>
    public float textureScale { get; init; } = 1000;

    public void Drift(float patterns) => Show(_background.Crop.Left + patterns);

    protected override void OnResized() => Show(_background.Crop.Left);

    private void Show(float left) => _background.Crop = SKRect.Create(left % 1, 0, Box.Width / textureScale, Box.Height / textureScale);
}
