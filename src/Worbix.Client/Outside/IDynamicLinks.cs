namespace Worbix.Client;

/// <summary>Links that open the game. If the player installs the game through a link, the game receives this link at its first start.</summary>
public interface IDynamicLinks
{
    event EventHandler<DynamicLink>? Received;

    /// <summary>Creates a short link that opens the game on every device.</summary>
    Task<ShortLink> Shorten(DynamicLinkComponents components);
}

public sealed record DynamicLink(Uri Address, LinkMatchStrength Strength);

/// <param name="Address">The address that the game receives.</param>
/// <param name="ShortUrlPrefix">The beginning of all short links.</param>
public sealed record DynamicLinkComponents(Uri Address, string ShortUrlPrefix, string AndroidAppId, string IosAppId, string IosAppStoreId = "");

public sealed record ShortLink(Uri Address, IReadOnlyList<string> Warnings);

/// <summary>The probability that the link was meant for this device.</summary>
public enum LinkMatchStrength
{
    None,
    Weak,
    Strong,
    Perfect,
}

/// <summary>The implementation for the desktop. It never receives links, and doesn't shorten them.</summary>
public sealed class NoDynamicLinks : IDynamicLinks
{
    public event EventHandler<DynamicLink>? Received { add { } remove { } }

    public Task<ShortLink> Shorten(DynamicLinkComponents components) => Task.FromResult(new ShortLink(components.Address, []));
}
