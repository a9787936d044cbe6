namespace Worbix.Spare;

/// <summary>Shows its object only in development builds.</summary>
public sealed class DebugActivator : BehaviourBase
{
    protected override void OnCreated() => SetActive(Debug.IsDevelopment);
}
