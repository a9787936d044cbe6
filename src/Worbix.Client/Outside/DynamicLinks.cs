namespace Worbix.Client;

/// <summary>
/// Links that open the game. If the player installs the game through a link, the game receives this link at its first start. The desktop version never
/// receives such links, and doesn't shorten them.
/// </summary>
public class DynamicLinks
{
    public virtual event EventHandler<DynamicLink>? Received { add { } remove { } }

    /// <summary>Creates a short link that opens the game on every device.</summary>
    public virtual Task<ShortLink> Shorten(DynamicLinkComponents components) => Task.FromResult(new ShortLink(components.Address, []));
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
