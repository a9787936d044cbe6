using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A picture by name: pixels or code that draws it sharply at any size.</summary>
public sealed class Sprite
{
    private readonly Action<SKCanvas, SKSize> _draw;

    public Sprite(string name, float width, float height, Action<SKCanvas, SKSize> draw) =>
        (Name, Size, _draw) = (name, new SKSize(width, height), draw);

    public string Name { get; }

    public SKSize Size { get; }

    public void Draw(SKCanvas canvas, SKSize size) => _draw(canvas, size);
}
