using System.Numerics;

namespace Worbix.Engine;

/// <summary>Children side by side or one below the other, in their order.</summary>
public sealed class Stack : LayoutGroup
{
    public bool IsHorizontal { get; set => Change(ref field, value); }

    public float Gap { get; set => Change(ref field, value); }

    /// <summary>Children without a fixed size are stretched across the stack.</summary>
    public bool StretchesAcross { get; set => Change(ref field, value); } = true;

    internal override Extent Measure(bool isHeight, float width)
    {
        width -= Padding.Horizontal;
        var shares = isHeight && IsHorizontal ? ShareOut(width, width) : default;
        var (min, preferred) = (0f, 0f);
        foreach (var child in Members)
        {
            var extent = isHeight ? HeightOf(child, WidthOf(child, width, shares)) : WidthOf(child);
            (min, preferred) = isHeight == IsHorizontal
                ? (MathF.Max(min, extent.Min), MathF.Max(preferred, extent.Preferred))
                : (min + extent.Min, preferred + extent.Preferred);
        }
        var around = (isHeight ? Padding.Vertical : Padding.Horizontal) + (isHeight == IsHorizontal ? 0 : Gaps);
        return new Extent(min + around, preferred + around);
    }

    internal override void Arrange()
    {
        var room = Box.Size - new Vector2(Padding.Horizontal, Padding.Vertical);
        var shares = ShareOut(IsHorizontal ? room.X : room.Y, room.X);
        var spare = (IsHorizontal ? room.X : room.Y) - shares.Used - Gaps;
        var next = IsHorizontal ? Padding.Left + spare * Alignment.Fraction.X : Padding.Top + spare * Alignment.Fraction.Y;
        foreach (var child in Members)
        {
            var width = WidthOf(child, room.X, shares);
            var height = IsHorizontal ? Across(HeightOf(child, width), room.Y) : shares.Of(HeightOf(child, width));
            if (IsHorizontal)
            {
                child.Place(next, Padding.Top + (room.Y - height) * Alignment.Fraction.Y, width, height);
                next += width + Gap;
            }
            else
            {
                child.Place(Padding.Left + (room.X - width) * Alignment.Fraction.X, next, width, height);
                next += height + Gap;
            }
        }
    }

    private float Gaps => Gap * Math.Max(0, Members.Length - 1);

    private Extent WidthOf(Box child) => Settle(child.Measure(isHeight: false, width: 0), child.ExtraSize.X, isAlong: IsHorizontal);

    private float WidthOf(Box child, float room, Shares shares) => IsHorizontal ? shares.Of(WidthOf(child)) : Across(WidthOf(child), room);

    private Extent HeightOf(Box child, float width) => Settle(child.Measure(isHeight: true, width), child.ExtraSize.Y, isAlong: !IsHorizontal);

    /// <summary>A child that needs no particular size keeps its current size, unless the stack is going to stretch it anyway.</summary>
    private Extent Settle(Extent extent, float size, bool isAlong) =>
        extent.Or((isAlong ? extent.Grow > 0 : StretchesAcross) ? extent.Min : MathF.Max(size, extent.Min));

    private float Across(Extent extent, float room) =>
        MathF.Max(extent.Min, StretchesAcross && !extent.IsFixed ? room : MathF.Min(extent.Preferred, room));

    private Shares ShareOut(float room, float width)
    {
        room -= Gaps;
        var (min, preferred, grow) = (0f, 0f, 0f);
        foreach (var child in Members)
        {
            var extent = Along(child, width);
            min += extent.Min;
            preferred += extent.Preferred;
            grow += extent.Grow;
        }
        // Sums of the same sizes can differ in their last digits. Such a difference must not make a text smaller.
        if (room >= preferred - 0.01f)
        {
            var spare = MathF.Max(0, room - preferred);
            return grow > 0 ? new Shares(preferred + spare, float.MaxValue, spare / grow) : new Shares(preferred, float.MaxValue, 0);
        }
        return room > min ? new Shares(room, Limit(room, width), 0) : new Shares(min, 0, 0);
    }

    /// <summary>
    /// The largest size that a child may have when the stack has too little room. Smaller children keep their size. For example, a long name gets
    /// shorter, but the number beside it doesn't.
    /// </summary>
    private float Limit(float room, float width)
    {
        var (low, high) = (0f, room);
        for (var i = 0; i < 20; i++)
        {
            var limit = (low + high) / 2;
            var sum = 0f;
            foreach (var child in Members)
            {
                sum += new Shares(room, limit, 0).Of(Along(child, width));
            }
            (low, high) = sum > room ? (low, limit) : (limit, high);
        }
        return low;
    }

    private Extent Along(Box child, float width) => IsHorizontal ? WidthOf(child) : HeightOf(child, Across(WidthOf(child), width));

    /// <summary>A child gets its preferred size, but at most Limit, plus PerGrowth for each unit of Grow. Used is the sum of all sizes.</summary>
    private readonly record struct Shares(float Used, float Limit, float PerGrowth)
    {
        public float Of(Extent extent) => MathF.Max(extent.Min, MathF.Min(extent.Preferred, Limit)) + extent.Grow * PerGrowth;
    }
}
