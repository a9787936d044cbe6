namespace Worbix.Engine;

/// <summary>Gives its object the size that its content prefers. The object's pivot stays in place.</summary>
public sealed class FitContent : LayoutRule
{
    public bool Width { get; set => Change(ref field, value); }

    public bool Height { get; set => Change(ref field, value); } = true;

    internal void Apply()
    {
        // A layout group around the object already gives it the preferred size.
        if (Object.Parent is { } parent && parent.Get<LayoutGroup>() is { IsEnabled: true } && LayoutGroup.Governs(Object))
        {
            return;
        }
        var size = Box.Size;
        if (Width)
        {
            size.X = Box.Measure(isHeight: false, width: 0).Or(size.X).Preferred;
        }
        if (Height)
        {
            size.Y = Box.Measure(isHeight: true, size.X).Or(size.Y).Preferred;
        }
        Box.Size = size;
    }
}
