namespace Worbix.Ui;

/// <summary>Makes its object transparent whenever the object is enabled, so that other code can fade it in.</summary>
public sealed class InvisibleCanvasOnEnable : BehaviourBase
{
    protected override void OnEnabled() => Object.GetOrAdd<Group>().Show(alpha: 0);
}

/// <summary>Makes its object visible whenever the object is enabled. The object can't be pressed until a screen allows that.</summary>
public sealed class VisibleCanvasOnEnable : BehaviourBase
{
    protected override void OnEnabled() => Object.GetOrAdd<Group>().Show(alpha: 1);
}

file static class Groups
{
    public static void Show(this Group group, float alpha) =>
        (group.Alpha, group.IsInteractable, group.BlocksPointer) = (alpha, false, false);
}
