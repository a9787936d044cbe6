namespace Worbix.Engine;

/// <summary>The size that an object needs inside a layout group. A value of NaN is replaced by the size of the object's content.</summary>
public sealed class LayoutItem : LayoutRule
{
    public float MinWidth { get; set => Change(ref field, value); } = float.NaN;

    public float MinHeight { get; set => Change(ref field, value); } = float.NaN;

    public float PreferredWidth { get; set => Change(ref field, value); } = float.NaN;

    public float PreferredHeight { get; set => Change(ref field, value); } = float.NaN;

    /// <summary>The object's share of the room that is left over, in proportion to the shares of its siblings.</summary>
    public float Grow { get; set => Change(ref field, value); }

    /// <summary>True if the group doesn't arrange this object.</summary>
    public bool IsIgnored { get; set => Change(ref field, value); }
}
