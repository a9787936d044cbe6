using System.Numerics;

namespace Worbix.Engine;

public sealed partial class Box
{
    private (int Round, Extent Extent) _askedWidth;
    private (int Round, float Width, Extent Extent) _askedHeight;

    /// <summary>Something in this subtree must be arranged again. Active parents are marked, too, so that a layout pass finds the subtree.</summary>
    internal bool NeedsLayout = true;

    /// <summary>The size for which the children were last arranged.</summary>
    internal Vector2 ArrangedSize = new(float.NaN);

    /// <summary>Makes the next layout pass arrange the children of this box again, and also the boxes that contain this box.</summary>
    public void InvalidateLayout() => LayoutPass.Invalidate(this);

    /// <summary>The size that the object's content, or its <see cref="LayoutItem"/>, needs. It is computed once in a round of layout.</summary>
    internal Extent Measure(bool isHeight, float width)
    {
        var round = Host.Current.Layout.Round;
        if (!isHeight)
        {
            if (_askedWidth.Round != round)
            {
                _askedWidth = (round, Ask(isHeight, width));
            }
            return _askedWidth.Extent;
        }
        if (_askedHeight.Round != round || _askedHeight.Width != width)
        {
            _askedHeight = (round, width, Ask(isHeight, width));
        }
        return _askedHeight.Extent;
    }

    private Extent Ask(bool isHeight, float width)
    {
        var (min, preferred, grow, isFixed) = (0f, float.NaN, 0f, false);
        LayoutItem? item = null;
        var components = Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case { IsEnabled: false }:
                    break;
                case LayoutItem found:
                    item = found;
                    break;
                case FitContent fit:
                    isFixed = isHeight ? fit.Height : fit.Width;
                    break;
                case LayoutGroup group:
                    var extent = group.Measure(isHeight, width);
                    min = MathF.Max(min, extent.Min);
                    preferred = float.MaxNumber(preferred, extent.Preferred);
                    break;
                case IMeasured measured:
                    preferred = float.MaxNumber(preferred, Measure(measured, isHeight, width));
                    // A box can be made narrower than its text, because the text then wraps or is cut. But it must stay as high as its text.
                    min = isHeight ? float.MaxNumber(min, preferred) : min;
                    break;
            }
        }
        if (item is not null)
        {
            var (askedMin, askedPreferred) = isHeight ? (item.MinHeight, item.PreferredHeight) : (item.MinWidth, item.PreferredWidth);
            if (!float.IsNaN(askedPreferred))
            {
                (min, preferred, isFixed) = (MathF.Min(min, askedPreferred), askedPreferred, true);
            }
            min = float.IsNaN(askedMin) ? min : askedMin;
            grow = item.Grow;
        }
        return new Extent(min, MathF.Max(min, preferred), grow, isFixed);
    }

    private static float Measure(IMeasured measured, bool isHeight, float width)
    {
        try
        {
            return isHeight ? measured.PreferredHeight(width) : measured.PreferredWidth;
        }
        catch (Exception exception)
        {
            Guard.Report(exception, measured);
            return float.NaN;
        }
    }
}
