namespace Worbix.Ui;

/// <summary>Lets its object begin unseen whenever it is switched on, for something else to fade it in.</summary>
public sealed class InvisibleCanvasOnEnable : BehaviourBase
{
    protected override void OnEnabled() => Object.GetOrAdd<Group>().Show(alpha: 0);
}

/// <summary>Lets its object be seen whenever it is switched on. It can't be pressed until a screen says so.</summary>
public sealed class VisibleCanvasOnEnable : BehaviourBase
{
    protected override void OnEnabled() => Object.GetOrAdd<Group>().Show(alpha: 1);
}

file static class Groups
{
    public static void Show(this Group group, float alpha) =>
        (group.Alpha, group.IsInteractable, group.BlocksPointer) = (alpha, false, false);
}
