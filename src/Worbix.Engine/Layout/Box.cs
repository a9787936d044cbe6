using System.Numerics;

namespace Worbix.Engine;

/// <summary>An object's rectangle, relative to the parent's rectangle. y points up. World positions are distances from the screen's middle.</summary>
public sealed partial class Box
{
    internal Box(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    /// <summary>The lower left anchor as a fraction of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get; set => Change(ref field, value, resizes: true); } = new(0.5f);

    /// <summary>The upper right anchor as a fraction of the parent's rectangle.</summary>
    public Vector2 AnchorMax { get; set => Change(ref field, value, resizes: true); } = new(0.5f);

    /// <summary>The point around which the rectangle turns and grows: (0, 0) is its lower left corner, and (1, 1) its upper right corner.</summary>
    public Vector2 Pivot { get; set => Change(ref field, value); } = new(0.5f);

    /// <summary>The pivot's position. A pivot in the middle of the rectangle is measured from the middle of the area between the anchors.</summary>
    public Vector2 Anchored { get; set => Change(ref field, value); }

    /// <summary>How much larger the rectangle is than the area between its anchors.</summary>
    public Vector2 ExtraSize { get; set => Change(ref field, value, resizes: true); } = new(100);

    /// <summary>The distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => Anchored - ExtraSize * Pivot;
        set
        {
            var change = value - OffsetMin;
            ExtraSize -= change;
            Anchored += change * (Vector2.One - Pivot);
        }
    }

    /// <summary>The distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => Anchored + ExtraSize * (Vector2.One - Pivot);
        set
        {
            var change = value - OffsetMax;
            ExtraSize += change;
            Anchored += change * Pivot;
        }
    }

    /// <summary>The size of the rectangle. Changing it doesn't change the anchors.</summary>
    public Vector2 Size
    {
        get => AnchorMin == AnchorMax ? ExtraSize : SizeIn(ParentSize);
        set => ExtraSize = value - ParentSize * (AnchorMax - AnchorMin);
    }

    public float Width
    {
        get => Size.X;
        set => Size = new Vector2(value, Size.Y);
    }

    public float Height
    {
        get => Size.Y;
        set => Size = new Vector2(Size.X, value);
    }

    public Vector2 Scale { get; set => Change(ref field, value); } = Vector2.One;

    /// <summary>In degrees, counterclockwise.</summary>
    public float Rotation { get; set => Change(ref field, value); }

    /// <summary>Moves only the drawing of the box, for animations such as rising list rows. Layout and pointer still use its real place.</summary>
    public Vector2 PictureShift { get; set => Change(ref field, value); }

    /// <summary>The pivot's distance from the parent's pivot.</summary>
    public Vector2 Local
    {
        get => Anchored + AnchorPoint;
        set => Anchored = value - AnchorPoint;
    }

    /// <summary>The pivot in world units.</summary>
    public Vector2 World
    {
        get => Vector2.Transform(Vector2.Zero, ToWorld);
        set
        {
            var parent = Object.Parent?.Box.ToWorld ?? Matrix3x2.Identity;
            Local = Matrix3x2.Invert(parent, out var inverse) ? Vector2.Transform(value, inverse) : Vector2.Zero;
        }
    }

    /// <summary>Converts positions relative to this box's pivot to positions relative to the parent's pivot.</summary>
    public Matrix3x2 ToParent
    {
        get
        {
            var matrix = Matrix3x2.CreateScale(Scale);
            if (Rotation != 0)
            {
                matrix *= Matrix3x2.CreateRotation(float.DegreesToRadians(Rotation));
            }
            matrix.Translation = Local;
            return matrix;
        }
    }

    public Matrix3x2 ToWorld => Object.Parent is { } parent ? ToParent * parent.Box.ToWorld : ToParent;

    /// <summary>The rectangle's lower left corner, relative to the pivot.</summary>
    public Vector2 Min => -Size * Pivot;

    /// <summary>The rectangle's upper right corner, relative to the pivot.</summary>
    public Vector2 Max => Size * (Vector2.One - Pivot);

    public Vector2 WorldCentre => Vector2.Transform((Min + Max) / 2, ToWorld);

    public Vector2 WorldToLocal(Vector2 world) =>
        Matrix3x2.Invert(ToWorld, out var inverse) ? Vector2.Transform(world, inverse) : new Vector2(float.NaN);

    public bool Contains(Vector2 world)
    {
        var point = WorldToLocal(world);
        var (min, max) = (Min, Max);
        return point.X >= min.X && point.X <= max.X && point.Y >= min.Y && point.Y <= max.Y;
    }

    /// <summary>Fills the parent, except for the given margins.</summary>
    public void Fill(float left, float top, float right, float bottom)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (OffsetMin, OffsetMax) = (new Vector2(left, bottom), new Vector2(-right, -top));
    }

    /// <summary>Puts the rectangle at a distance from the parent's upper left corner. Here, y counts downwards.</summary>
    public void Place(float x, float y, float width, float height)
    {
        AnchorMin = AnchorMax = new Vector2(0, 1);
        ExtraSize = new Vector2(width, height);
        Anchored = new Vector2(x + width * Pivot.X, -y - height * (1 - Pivot.Y));
    }

    /// <summary>The same as <see cref="Size"/>, for callers that already have the parent's size.</summary>
    internal Vector2 SizeIn(Vector2 parentSize) => parentSize * (AnchorMax - AnchorMin) + ExtraSize;

    /// <summary>The same as <see cref="Local"/>, for callers that already have the parent's size.</summary>
    internal Vector2 LocalIn(Vector2 parentSize, Vector2 parentPivot) => Anchored + AnchorPointIn(parentSize, parentPivot);

    private Vector2 AnchorPointIn(Vector2 parentSize, Vector2 parentPivot) =>
        parentSize * (AnchorMin + (AnchorMax - AnchorMin) * Pivot - parentPivot);

    private Vector2 ParentSize => Object.Parent?.Box.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint => Object.Parent?.Box is { } parent ? AnchorPointIn(parent.Size, parent.Pivot) : Vector2.Zero;

    private void Change<T>(ref T field, T value, bool resizes = false)
    {
        if (!Fields.Replace(ref field, value))
        {
            return;
        }
        Object.Redraw();
        if (resizes)
        {
            InvalidateLayout();
        }
    }
}
