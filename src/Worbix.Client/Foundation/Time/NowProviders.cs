namespace Worbix.Client;

/// <summary>The time, by whichever clock stands beside the component that asks.</summary>
public interface INowProvider
{
    DateTimeOffset Now();
}

public sealed class NowProviderDefaultImplementation : BehaviourBase, INowProvider
{
    public DateTimeOffset Now() => WallClock.Now;
}
