namespace Worbix.Engine;

/// <summary>The size that a box needs in one direction.</summary>
/// <param name="Preferred">NaN if any size is right.</param>
/// <param name="IsFixed">A <see cref="LayoutItem"/> or <see cref="FitContent"/> sets the size, so groups don't stretch the box.</param>
internal readonly record struct Extent(float Min, float Preferred, float Grow = 0, bool IsFixed = false)
{
    /// <summary>Uses the given size if the box needs no particular size.</summary>
    public Extent Or(float size) => float.IsNaN(Preferred) ? this with { Min = size, Preferred = size } : this;
}
