namespace Worbix.Engine;

/// <summary>
/// A component that knows how much room its content takes, such as a text or a picture. It calls <see cref="Box.InvalidateLayout"/> when that
/// changes. A <see cref="LayoutItem"/> on the same object takes precedence.
/// </summary>
public interface IMeasured
{
    float PreferredWidth { get; }

    /// <summary>The height that the content needs at this width. For example, a wrapped text needs more lines when it is narrow.</summary>
    float PreferredHeight(float width);
}
