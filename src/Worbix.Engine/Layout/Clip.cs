namespace Worbix.Engine;

/// <summary>Children are drawn, and hit, only inside this object's rounded rectangle.</summary>
public sealed class Clip : Component
{
    public float Corner
    {
        get;
        set
        {
            field = value;
            Object.Redraw();
        }
    }
}
