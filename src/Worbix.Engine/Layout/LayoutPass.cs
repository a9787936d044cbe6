namespace Worbix.Engine;

/// <summary>Arranges what layout groups hold, only where something changed.</summary>
public sealed class LayoutPass
{
    internal void Invalidate(SceneObject changed)
    {
    }

    /// <summary>Runs once a frame, before drawing.</summary>
    internal void Run()
    {
    }

    /// <summary>Arranges a subtree at once, for callers that read sizes right after changing texts or rows.</summary>
    public void RunNow(SceneObject subtree)
    {
    }
}
