namespace Worbix.Engine;

/// <summary>The size that an object wants from the layout group around it. NaN means that it doesn't matter.</summary>
public sealed class LayoutItem : LayoutRule
{
    public float MinWidth { get; set => Change(ref field, value); } = float.NaN;

    public float MinHeight { get; set => Change(ref field, value); } = float.NaN;

    public float PreferredWidth { get; set => Change(ref field, value); } = float.NaN;

    public float PreferredHeight { get; set => Change(ref field, value); } = float.NaN;

    /// <summary>The object's share of the room that is left over, in proportion to the shares of its siblings.</summary>
    public float Grow { get; set => Change(ref field, value); }

    /// <summary>The group passes over this object.</summary>
    public bool IsIgnored { get; set => Change(ref field, value); }
}
