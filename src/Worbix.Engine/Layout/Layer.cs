namespace Worbix.Engine;

/// <summary>A root object that fills the screen. Only objects below a layer are drawn. Layers with higher orders lie on top.</summary>
public sealed class Layer : Component
{
    public int Order
    {
        get;
        set
        {
            field = value;
            Object.Redraw();
        }
    }

    protected internal override void OnCreated()
    {
        Host.Current.Screen.Resized += FillScreen;
        FillScreen();
    }

    protected internal override void OnDestroyed() => Host.Current.Screen.Resized -= FillScreen;

    private void FillScreen() => Box.Size = Host.Current.Screen.Size;
}
