namespace Worbix.Engine;

/// <summary>Arranges the active children of its object. Switched off, it leaves them where they are.</summary>
public abstract class LayoutGroup : Component
{
    public Insets Padding { get; set => Change(ref field, value); }

    /// <summary>Where children go when there is room to spare, across and along.</summary>
    public Alignment Alignment { get; set => Change(ref field, value); } = Alignment.UpperLeft;

    private protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Box.InvalidateLayout();
        }
    }
}

/// <summary>Children side by side or one below the other, in their order.</summary>
public sealed class Stack : LayoutGroup
{
    public bool IsHorizontal { get; set => Change(ref field, value); }

    public float Gap { get; set => Change(ref field, value); }

    /// <summary>Children without a say of their own are stretched across the stack.</summary>
    public bool StretchesAcross { get; set => Change(ref field, value); } = true;
}

/// <summary>Equal cells, row by row.</summary>
public sealed class Grid : LayoutGroup
{
    public System.Numerics.Vector2 CellSize { get; set => Change(ref field, value); } = new(100);

    public System.Numerics.Vector2 Gap { get; set => Change(ref field, value); }

    /// <summary>0: as many columns as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }
}

/// <summary>What an object asks of the group around it. NaN: no wish of its own.</summary>
public sealed class LayoutItem : Component
{
    public float MinWidth { get; set; } = float.NaN;
    public float MinHeight { get; set; } = float.NaN;
    public float PreferredWidth { get; set; } = float.NaN;
    public float PreferredHeight { get; set; } = float.NaN;

    /// <summary>Its share of room to spare, against its siblings' shares.</summary>
    public float Grow { get; set; }

    /// <summary>The group passes over this object.</summary>
    public bool IsIgnored { get; set; }
}

/// <summary>Gives its object the size that its content prefers.</summary>
public sealed class FitContent : Component
{
    public bool Width { get; set; }

    public bool Height { get; set; } = true;
}

/// <summary>Children are drawn, and hit, only inside this object's rounded rectangle.</summary>
public sealed class Clip : Component
{
    public float Corner { get; set; }
}

public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all) : this(all, all, all, all) { }

    public Insets(float horizontal, float vertical) : this(horizontal, vertical, horizontal, vertical) { }

    public static implicit operator Insets(float all) => new(all);
}

public enum Alignment
{
    UpperLeft,
    UpperCentre,
    UpperRight,
    Left,
    Centre,
    Right,
    LowerLeft,
    LowerCentre,
    LowerRight,
}
