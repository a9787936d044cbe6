using Worbix.Wire;

namespace Worbix.Client;

/// <summary>What is still to be ordered of things that the player gets together.</summary>
public sealed class RewardClaim
{
    /// <summary>The bundle that he buys; null for what he has won.</summary>
    public string? BundleId { get; set; }

    /// <summary>In coins; null once it is done.</summary>
    public ClaimedProduct? Payment { get; set; }

    public List<ClaimedProduct> Rewards { get; set; } = [];

    public PurchaseReason Reason { get; set; }
}

/// <param name="RequestId">By which the server knows the order again: it does it once, however often it is sent.</param>
public sealed record ClaimedProduct(string Name, int Amount, string RequestId)
{
    public static ClaimedProduct New(string name, int amount) => new(name, amount, RawRequest.NewId());
}

/// <summary>Outlives the program, so that nobody loses what is his.</summary>
public sealed class RewardClaimsPersistedData() : SkylancePersistedData<List<RewardClaim>>("rewardClaims");
