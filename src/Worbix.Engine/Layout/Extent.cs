namespace Worbix.Engine;

/// <summary>What a box asks for in one direction.</summary>
/// <param name="Preferred">NaN: it doesn't mind.</param>
/// <param name="IsOwnSay">The box was given this size by name, so groups don't stretch it.</param>
internal readonly record struct Extent(float Min, float Preferred, float Grow = 0, bool IsOwnSay = false)
{
    /// <summary>The size to reckon with when the box doesn't mind.</summary>
    public Extent Or(float size) => float.IsNaN(Preferred) ? this with { Min = size, Preferred = size } : this;
}
