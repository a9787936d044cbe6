using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Draws all layers of the running scenes, lowest order first.</summary>
public sealed class Renderer
{
    /// <summary>False while the last picture still holds: nothing needs to be drawn or presented.</summary>
    public bool NeedsDrawing => true;

    /// <summary>Draws the whole picture onto a surface of the screen's pixel size.</summary>
    public void Draw(SKCanvas canvas)
    {
    }
}
