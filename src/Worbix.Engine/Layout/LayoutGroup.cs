using System.Runtime.InteropServices;

namespace Worbix.Engine;

/// <summary>Arranges the active children of its object. A disabled group leaves them where they are.</summary>
public abstract class LayoutGroup : LayoutRule
{
    private readonly List<Box> _members = [];
    private int _round = -1;

    public Insets Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children are placed when there is more room than they take.</summary>
    public Alignment Alignment { get; set => Change(ref field, value); } = Alignment.UpperLeft;

    /// <summary>The children this group arranges, in their order.</summary>
    private protected ReadOnlySpan<Box> Members
    {
        get
        {
            var round = Host.Current.Layout.Round;
            if (_round != round)
            {
                _round = round;
                _members.Clear();
                var children = Object.Children;
                for (var i = 0; i < children.Count; i++)
                {
                    if (Governs(children[i]))
                    {
                        _members.Add(children[i].Box);
                    }
                }
            }
            return CollectionsMarshal.AsSpan(_members);
        }
    }

    internal static bool Governs(SceneObject child) => child.IsActive && child.Get<LayoutItem>() is not { IsEnabled: true, IsIgnored: true };

    /// <summary>The room that the children need, padding included.</summary>
    /// <param name="isHeight">False measures the width.</param>
    /// <param name="width">The final width, when the height is measured.</param>
    internal abstract Extent Measure(bool isHeight, float width);

    internal abstract void Arrange();
}
