namespace Worbix.Platform;

/// <summary>Links that lead into the game, also when it was installed through them.</summary>
public interface IDynamicLinks
{
    event EventHandler<DynamicLink>? Received;
}

public sealed record DynamicLink(Uri Address, LinkMatchStrength Strength);

/// <summary>How sure it is that the link was meant for this device.</summary>
public enum LinkMatchStrength
{
    None,
    Weak,
    Strong,
    Perfect,
}

/// <summary>No link leads into a desktop program.</summary>
public sealed class NoDynamicLinks : IDynamicLinks
{
    public event EventHandler<DynamicLink>? Received { add { } remove { } }
}
