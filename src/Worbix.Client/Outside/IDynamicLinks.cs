namespace Worbix.Client;

/// <summary>Links that lead into the game, also when it was installed through them.</summary>
public interface IDynamicLinks
{
    event EventHandler<DynamicLink>? Received;

    /// <summary>Makes a short link that leads into the game on every device.</summary>
    Task<ShortLink> Shorten(DynamicLinkComponents components);
}

public sealed record DynamicLink(Uri Address, LinkMatchStrength Strength);

/// <param name="Address">The address that the game receives.</param>
/// <param name="ShortUrlPrefix">What short links begin with.</param>
public sealed record DynamicLinkComponents(Uri Address, string ShortUrlPrefix, string AndroidAppId, string IosAppId, string IosAppStoreId = "");

public sealed record ShortLink(Uri Address, IReadOnlyList<string> Warnings);

/// <summary>How sure it is that the link was meant for this device.</summary>
public enum LinkMatchStrength
{
    None,
    Weak,
    Strong,
    Perfect,
}

/// <summary>No link leads into a desktop program, and none is made shorter.</summary>
public sealed class NoDynamicLinks : IDynamicLinks
{
    public event EventHandler<DynamicLink>? Received { add { } remove { } }

    public Task<ShortLink> Shorten(DynamicLinkComponents components) => Task.FromResult(new ShortLink(components.Address, []));
}
