/*
 * Checks how SkylanceConfig picks the server address from a general override, one for each
 * environment, and its own default.
 */
namespace Worbix.Tests.Client;

public sealed class ConfigTests
{
    /// <summary>
    /// A valid general address wins. One without a final slash is refused, and the Beta address
    /// doesn't replace it. An empty one counts as not set, so Beta's is used, unless that lacks a
    /// scheme.
    /// </summary>
    [Theory]
    [InlineData("https://all.test/api/", "https://beta.test/api/", "https://all.test/api/")]
    [InlineData("https://all.test/api", "https://beta.test/api/", null)]
    [InlineData("", "https://beta.test/api/", "https://beta.test/api/")]
    [InlineData(null, "beta.test/api/", null)]
    public void Another_server_stands_in_only_when_its_address_can_be_one(string? forAll, string forBeta, string? expected)
    {
        var config = new SkylanceConfig
        {
            ServerEnvironment = SkylanceConfig.Environment.Beta,
            ApiUrlOverride = forAll,
            ApiUrlOverrides = { [SkylanceConfig.Environment.Beta] = forBeta, [SkylanceConfig.Environment.Staging] = "https://staging.test/api/" },
        };

        var address = config.GetServerUrl();

        Assert.Equal(expected, address?.Contains(".test") == true ? address : null);
    }
}
