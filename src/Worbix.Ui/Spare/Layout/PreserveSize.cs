using System.Numerics;

namespace Worbix.Ui;

/// <summary>Keeps a panel between a smallest and a largest size when the size of the window changes.</summary>
public sealed class PreserveSize : BehaviourBase
{
    private const float Margin = 0.1f;
    private static readonly Vector2 Least = new(750, 1540);
    private static readonly Vector2 Most = new(864, 1692);

    protected override void OnCreated() => Host.Current.Screen.Resized += RefreshLayout;

    protected override void OnStarted() => RefreshLayout();

    protected override void OnDestroyed() => Host.Current.Screen.Resized -= RefreshLayout;

    public void RefreshLayout()
    {
        var room = Host.Current.Screen.Size;
        Box.Size = new Vector2(
            RectTransformUtils.ClampRectSideSizeWithMargin(room.X, Most.X, Least.X, Margin),
            RectTransformUtils.ClampRectSideSizeWithMargin(room.Y, Most.Y, Least.Y, Margin));
    }
}
