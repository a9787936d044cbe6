namespace Worbix.Client;

/// <summary>The clock of a scene object's components. To change their time, add another implementation of this interface to the object.</summary>
public interface INowProvider
{
    DateTimeOffset Now();
}

public sealed class NowProviderDefaultImplementation : BehaviourBase, INowProvider
{
    public DateTimeOffset Now() => WallClock.Now;
}
