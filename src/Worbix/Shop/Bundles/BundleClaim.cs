using SkylanceApi;
using Worbix.Wire;

namespace Worbix.Shop;

/// <summary>What is still to be ordered for a bundle that the player has begun to buy.</summary>
public sealed class BundleClaim
{
    public string BundleId { get; set; } = "";

    /// <summary>In coins; null once it is done.</summary>
    public ClaimedProduct? Payment { get; set; }

    public List<ClaimedProduct> Rewards { get; set; } = [];
}

/// <param name="RequestId">By which the server knows the order again: it does it once, however often it is sent.</param>
public sealed record ClaimedProduct(string Name, int Amount, string RequestId)
{
    public static ClaimedProduct New(string name, int amount) => new(name, amount, RawRequest.NewId());
}

/// <summary>Outlives the program, so that nobody pays for what he doesn't get.</summary>
public sealed class BundleClaimsPersistedData() : SkylancePersistedData<List<BundleClaim>>("bundleClaims");
