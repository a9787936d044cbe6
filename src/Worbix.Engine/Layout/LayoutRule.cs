namespace Worbix.Engine;

/// <summary>The base class of components that arrange boxes. When a property changes, the boxes around the object are arranged again.</summary>
public abstract class LayoutRule : Component
{
    protected internal override void OnEnabled() => Box.InvalidateLayout();

    protected internal override void OnDisabled() => Box.InvalidateLayout();

    private protected void Change<T>(ref T field, T value)
    {
        if (Fields.Replace(ref field, value))
        {
            Box.InvalidateLayout();
        }
    }
}
