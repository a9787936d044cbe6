using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Keeps a picture of the whole screen, for any number of <see cref="ScreenGrabberElement"/> to show.</summary>
public sealed class TextureScreenGrabber : BehaviourBase
{
    /// <summary>Raised when there is another picture, or none.</summary>
    public event Action? Changed;

    public SKImage? Texture { get; private set; }

    /// <summary>Takes a picture of the screen, on which the last picture isn't seen.</summary>
    public void StartGrabScreen()
    {
        Forget();
        Texture = Host.Current.Renderer.Snapshot();
        Guard.Raise(Changed);
    }

    public bool IsDoneGrabbingFrame() => Texture is not null;

    protected override void OnDestroyed() => Forget();

    private void Forget()
    {
        var old = Texture;
        Texture = null;
        // Objects that show the picture may hold recordings that use it, so they must hear of this before it is disposed.
        Guard.Raise(Changed);
        old?.Dispose();
    }
}
