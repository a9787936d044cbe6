namespace Worbix.Client;

/// <summary>The time for the components of one scene object. Another implementation on that object gives them another clock.</summary>
public interface INowProvider
{
    DateTimeOffset Now();
}

public sealed class NowProviderDefaultImplementation : BehaviourBase, INowProvider
{
    public DateTimeOffset Now() => WallClock.Now;
}
