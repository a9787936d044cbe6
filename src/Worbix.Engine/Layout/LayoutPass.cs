namespace Worbix.Engine;

/// <summary>Arranges the children of layout groups, only where something changed.</summary>
public sealed class LayoutPass
{
    /// <summary>
    /// A component that gets a new size may change its content, and then the layout must run again. After this many rounds in one frame, the
    /// remaining changes wait for the next frame.
    /// </summary>
    private const int MostRounds = 8;

    private readonly Queue<SceneObject> _resized = new();

    /// <summary>Counts the runs of the layout. During a run, contents don't change, so a box measures its content only once.</summary>
    internal int Round { get; private set; }

    internal static void Invalidate(Box? changed)
    {
        for (; changed is { NeedsLayout: false }; changed = changed.Object.Parent?.Box)
        {
            changed.NeedsLayout = true;
        }
    }

    /// <summary>Runs once a frame, before drawing.</summary>
    internal void Run()
    {
        var scenes = Host.Current.Scenes;
        for (var i = 0; i < MostRounds && (ArrangeChanged(scenes.Kept.Roots) | ArrangeChanged(scenes.Active.Roots)); i++)
        {
            ReportSizes();
        }
    }

    /// <summary>Arranges a subtree at once, for callers that read sizes right after changing texts or rows.</summary>
    public void RunNow(SceneObject subtree)
    {
        Round++;
        ArrangeParents(subtree);
        subtree.Box.NeedsLayout |= IsOutdated(subtree.Box);
        for (var i = 0; i < MostRounds && subtree.Box.NeedsLayout; i++)
        {
            Round++;
            Arrange(subtree);
            ReportSizes();
        }
    }

    private bool ArrangeChanged(IReadOnlyList<SceneObject> roots)
    {
        var hasChanged = false;
        for (var i = 0; i < roots.Count; i++)
        {
            if (roots[i].IsActive && IsOutdated(roots[i].Box))
            {
                Round++;
                Arrange(roots[i]);
                hasChanged = true;
            }
        }
        return hasChanged;
    }

    /// <summary>Arranges the parents first, because the subtree's size can depend on them. Their other children wait for the regular pass.</summary>
    private static void ArrangeParents(SceneObject subtree)
    {
        if (subtree.Parent is { } parent)
        {
            ArrangeParents(parent);
            if (IsOutdated(parent.Box))
            {
                ArrangeChildren(parent);
            }
        }
    }

    private static bool IsOutdated(Box box) => box.NeedsLayout || box.ArrangedSize != box.Size;

    private void Arrange(SceneObject node)
    {
        var box = node.Box;
        // Arranging the children marks the boxes above as outdated, up to the first box with this mark. So the mark goes no further than this box.
        box.NeedsLayout = true;
        ArrangeChildren(node);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].IsActive && IsOutdated(children[i].Box))
            {
                Arrange(children[i]);
            }
        }
        box.NeedsLayout = false;

        if (!node.IsActiveInTree)
        {
            return;
        }
        var size = box.Size;
        if (box.ArrangedSize != size)
        {
            box.ArrangedSize = size;
            _resized.Enqueue(node);
        }
    }

    private static void ArrangeChildren(SceneObject node)
    {
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is FitContent { IsEnabled: true } fit)
            {
                fit.Apply();
            }
        }
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is LayoutGroup { IsEnabled: true } group)
            {
                group.Arrange();
            }
        }
    }

    private void ReportSizes()
    {
        while (_resized.TryDequeue(out var node))
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                if (node.Components[i] is { IsActiveAndEnabled: true } component && HookLists.WantsResize(component))
                {
                    Guard.Run(component, static c => c.OnResized());
                }
            }
        }
    }
}
