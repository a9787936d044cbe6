using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Stores a picture of the whole screen. Any number of <see cref="ScreenGrabberElement"/> can show it.</summary>
public sealed class TextureScreenGrabber : BehaviourBase
{
    /// <summary>Raised when the picture has been replaced or removed.</summary>
    public event Action? Changed;

    public SKImage? Texture { get; private set; }

    /// <summary>Takes a new picture of the screen. The old picture is removed first, so that the new picture doesn't contain it.</summary>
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
        // The event comes before the picture is disposed, because objects that show the picture must stop using it first.
        Guard.Raise(Changed);
        old?.Dispose();
    }
}
