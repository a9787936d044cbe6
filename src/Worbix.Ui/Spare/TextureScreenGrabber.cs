using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Keeps a picture of the whole screen, for any number of <see cref="ScreenGrabberElement"/> to show.</summary>
public sealed class TextureScreenGrabber : BehaviourBase
{
    /// <summary>There is another picture, or none.</summary>
    public event Action? Changed;

    public SKImage? Texture { get; private set; }

    /// <summary>Takes the picture as it stands now, without the last one.</summary>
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
        // Whoever shows it may have kept a recording that holds the picture.
        Guard.Raise(Changed);
        old?.Dispose();
    }
}
