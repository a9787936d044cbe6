namespace Worbix.Engine;

/// <summary>Decides how boxes are arranged. After a change to it, the boxes around it are arranged again.</summary>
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
