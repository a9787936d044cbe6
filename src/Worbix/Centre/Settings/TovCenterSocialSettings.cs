using Worbix.Account;

namespace TovCenterTool;

/// <summary>Where the makers are found. What is empty isn't offered.</summary>
public sealed record TovCenterSocialSettings
{
    public string TwitterProfileAddress { get; init; } = GameLinks.TwitterPage;

    public string FacebookProfileAddress { get; init; } = GameLinks.FacebookPage;

    public string WebsiteAddress { get; init; } = GameLinks.Homepage;

    public bool Validate() => TwitterProfileAddress.IsValidUri() & FacebookProfileAddress.IsValidUri() & WebsiteAddress.IsValidUri();
}
