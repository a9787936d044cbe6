namespace Worbix.Help;

/// <summary>The addresses of the makers' pages. Pages without an address aren't offered.</summary>
public sealed record TovCenterSocialSettings
{
    public string TwitterProfileAddress { get; init; } = "";

    public string FacebookProfileAddress { get; init; } = "";

    public string WebsiteAddress { get; init; } = "";

    public bool Validate() => TwitterProfileAddress.IsValidUri() & FacebookProfileAddress.IsValidUri() & WebsiteAddress.IsValidUri();
}
