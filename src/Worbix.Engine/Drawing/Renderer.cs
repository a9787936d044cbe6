using System.Numerics;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Draws all layers of the running scenes, lowest order first.</summary>
public sealed class Renderer
{
    /// <summary>The memory for slow graphics stored as pixels, counted in pictures of the whole window. One screen needs two or three.</summary>
    private const int KeptPictures = 10;

    /// <summary>If a frame needs no new picture, it spends up to this many milliseconds on drawing slow graphics for the next pictures.</summary>
    private const int SpareTime = 5;

    /// <summary>How far a graphic may reach beyond its box, for example with its shadow.</summary>
    private const float Surroundings = 100;

    private readonly List<Layer> _layers = [];
    private readonly Queue<PaintMemory> _toKeep = [];
    private SKSurface? _scratch;
    private readonly SKPaint _fade = new();
    private readonly SKRoundRect _clipShape = new();
    private bool _isOnProcessor;

    /// <summary>The colour behind all layers.</summary>
    public SKColor Surround { get; set; } = SKColors.Black;

    /// <summary>False while nothing has changed since the last picture.</summary>
    public bool NeedsDrawing { get; private set; } = true;

    /// <summary>The number of changes to the picture so far.</summary>
    internal int Changes { get; private set; }

    internal void Invalidate()
    {
        NeedsDrawing = true;
        Changes++;
    }

    internal void Resize(int pixelWidth, int pixelHeight)
    {
        SKGraphics.SetResourceCacheTotalByteLimit(KeptPictures * 4L * pixelWidth * pixelHeight);
        Invalidate();
    }

    /// <summary>Draws the whole picture onto a surface of the screen's pixel size.</summary>
    public void Draw(SKCanvas canvas)
    {
        // Set before drawing, because a graphic may change while it is drawn. Then another picture is needed.
        NeedsDrawing = false;
        Paint(canvas);
    }

    /// <summary>In a frame that needs no new picture, stores some slow graphics as pixels, so that the next picture takes less time.</summary>
    public void UseSpareTime()
    {
        for (var end = Environment.TickCount64 + SpareTime; _toKeep.Count > 0 && Environment.TickCount64 < end;)
        {
            _scratch ??= SKSurface.Create(new SKImageInfo(1, 1));
            _toKeep.Dequeue().Keep(_scratch.Canvas);
        }
    }

    internal void KeepLater(PaintMemory painted) => _toKeep.Enqueue(painted);

    /// <summary>The current picture, at the screen's pixel size.</summary>
    public SKImage Snapshot()
    {
        var screen = Host.Current.Screen;
        using var surface = SKSurface.Create(new SKImageInfo(screen.PixelWidth, screen.PixelHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        Paint(surface.Canvas);
        return surface.Snapshot();
    }

    private void Paint(SKCanvas canvas)
    {
        var screen = Host.Current.Screen;
        _isOnProcessor = canvas.Context is null;
        var outermost = canvas.Save();
        canvas.Clear(Surround);
        canvas.Translate(screen.PixelWidth / 2f, screen.PixelHeight / 2f);
        canvas.Scale(screen.Scale);
        foreach (var layer in FindLayers())
        {
            Paint(canvas, layer.Object, Vector2.Zero, Vector2.Zero);
        }
        canvas.RestoreToCount(outermost);
    }

    /// <summary>All layers that can be seen, the lowest first. The next call reuses this list.</summary>
    internal List<Layer> FindLayers()
    {
        var scenes = Host.Current.Scenes;
        _layers.Clear();
        FindLayers(scenes.Active.Roots);
        FindLayers(scenes.Kept.Roots);
        return _layers;
    }

    private void FindLayers(IReadOnlyList<SceneObject> roots)
    {
        for (var i = 0; i < roots.Count; i++)
        {
            if (roots[i].Get<Layer>() is not { IsActiveAndEnabled: true } layer)
            {
                continue;
            }
            var place = _layers.Count;
            while (place > 0 && _layers[place - 1].Order > layer.Order)
            {
                place--;
            }
            _layers.Insert(place, layer);
        }
    }

    /// <summary>
    /// Draws a subtree. The canvas is at the parent's upper left corner. The parent's size is passed on, because working it out climbs the
    /// tree.
    /// </summary>
    private void Paint(SKCanvas canvas, SceneObject node, Vector2 parentSize, Vector2 parentPivot)
    {
        Group? group = null;
        Clip? clip = null;
        Graphic? shifted = null;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].IsActiveAndEnabled)
            {
                continue;
            }
            switch (components[i])
            {
                case Group found:
                    group = found;
                    break;
                case Clip found:
                    clip = found;
                    break;
                case Graphic { ContentShift.IsEmpty: false } found:
                    shifted = found;
                    break;
            }
        }
        if (group?.Alpha <= 0)
        {
            return;
        }

        var size = node.Box.SizeIn(parentSize);
        var area = new SKSize(size.X, size.Y);
        var children = node.Children;
        var count = canvas.Save();
        Enter(canvas, node.Box, size, parentSize, parentPivot);
        if (group?.Alpha < 1)
        {
            _fade.Color = SKColors.White.WithAlpha((byte)MathF.Round(group.Alpha * 255));
            // A layer of the window's size is slow. Only children, which can be anywhere, need one.
            canvas.SaveLayer(children.Count > 0 ? canvas.LocalClipBounds : SKRect.Inflate(SKRect.Create(area), Surroundings, Surroundings), _fade);
        }

        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Graphic { IsActiveAndEnabled: true } graphic)
            {
                graphic.Draw(canvas, area, _isOnProcessor);
            }
        }

        if (children.Count > 0)
        {
            if (shifted is not null)
            {
                canvas.Translate(shifted.ContentShift);
            }
            if (clip is not null)
            {
                Cut(canvas, clip, area);
            }
            for (var i = 0; i < children.Count; i++)
            {
                if (children[i].IsActiveInTree)
                {
                    Paint(canvas, children[i], size, node.Box.Pivot);
                }
            }
        }
        canvas.RestoreToCount(count);
    }

    /// <summary>Moves the canvas from the parent's upper left corner to the box's own.</summary>
    private static void Enter(SKCanvas canvas, Box box, Vector2 size, Vector2 parentSize, Vector2 parentPivot)
    {
        var pivot = box.LocalIn(parentSize, parentPivot) + box.PictureShift + parentSize * parentPivot;
        canvas.Translate(pivot.X, parentSize.Y - pivot.Y);
        if (box.Rotation != 0)
        {
            canvas.RotateDegrees(-box.Rotation);
        }
        if (box.Scale != Vector2.One)
        {
            canvas.Scale(box.Scale.X, box.Scale.Y);
        }
        canvas.Translate(-size.X * box.Pivot.X, -size.Y * (1 - box.Pivot.Y));
    }

    private void Cut(SKCanvas canvas, Clip clip, SKSize size)
    {
        var area = SKRect.Create(size);
        if (clip.Corner <= 0)
        {
            canvas.ClipRect(area);
            return;
        }
        var corner = MathF.Min(clip.Corner, MathF.Min(size.Width, size.Height) / 2);
        _clipShape.SetRect(area, corner, corner);
        canvas.ClipRoundRect(_clipShape, antialias: true);
    }
}
