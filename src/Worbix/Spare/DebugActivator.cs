namespace Worbix.Spare;

/// <summary>Leaves its object out of all but development builds.</summary>
public sealed class DebugActivator : BehaviourBase
{
    protected override void OnCreated() => SetActive(Debug.IsDevelopment);
}
