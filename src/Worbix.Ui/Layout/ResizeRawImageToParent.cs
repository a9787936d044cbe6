using System.Numerics;

namespace Worbix.Ui;

/// <summary>Makes this object's picture as wide as its parent, or as high. The picture's other side follows from its proportions.</summary>
public sealed class ResizeRawImageToParent : BehaviourBase
{
    public ScaleTo _scaleTo { get; init; }

    protected override void OnStarted() => RefreshLayout();

    protected override void OnResized() => RefreshLayout();

    /// <summary>Must be called when the picture's sprite has changed.</summary>
    public void RefreshLayout()
    {
        if (Get<Picture>()?.Sprite is { } sprite && Object.Parent is { } parent)
        {
            Box.Size = GetAdjustedSize(sprite.Size.Width, sprite.Size.Height, parent.Box.Width, parent.Box.Height, _scaleTo);
        }
    }

    public static Vector2 GetAdjustedSize(float width, float height, float availableWidth, float availableHeight, ScaleTo scaleTo) => scaleTo switch
    {
        ScaleTo.Width => new Vector2(availableWidth, availableWidth / width * height),
        ScaleTo.Height => new Vector2(availableHeight / height * width, availableHeight),
        _ => new Vector2(width, height),
    };

    public enum ScaleTo
    {
        Width,
        Height,
    }
}
