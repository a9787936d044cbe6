namespace Worbix.Engine;

/// <summary>The size that a box asks for in one direction.</summary>
/// <param name="Preferred">NaN: the box asks for no size.</param>
/// <param name="IsFixed">A <see cref="LayoutItem"/> or <see cref="FitContent"/> sets the size, so groups don't stretch the box.</param>
internal readonly record struct Extent(float Min, float Preferred, float Grow = 0, bool IsFixed = false)
{
    /// <summary>Takes the given size when the box asks for none.</summary>
    public Extent Or(float size) => float.IsNaN(Preferred) ? this with { Min = size, Preferred = size } : this;
}
