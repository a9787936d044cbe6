using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>What a player has ordered or is owed, and what follows. It is gone once all of it is done.</summary>
public sealed class LedgerEntry
{
    public long Player { get; set; }

    /// <summary>The bundle that he buys.</summary>
    public string? BundleId { get; set; }

    /// <summary>Null once it is done.</summary>
    public OrderedProduct? Payment { get; set; }

    /// <summary>The store has taken real money for it.</summary>
    public bool IsPaidInStore { get; set; }

    /// <summary>What the payment was for; null once it is done.</summary>
    public Deed? Then { get; set; }

    /// <summary>Names what the payment admits to. The entry stays until that is used.</summary>
    public string? Ticket { get; set; }

    public bool IsUsed { get; set; }

    /// <summary>Those that he has not got yet.</summary>
    public List<OrderedProduct> Rewards { get; set; } = [];

    public PurchaseReason Reason { get; set; }

    /// <summary>The player has been told that he gets it later.</summary>
    public bool IsPromised { get; set; }

    /// <summary>The server has not heard of it. Of any other it may have done more than the device knows.</summary>
    [JsonIgnore]
    public bool IsNew { get; set; }

    /// <summary>The server gives no more of it today.</summary>
    [JsonIgnore]
    public bool IsBeyondLimit { get; set; }

    /// <summary>The player still waits for some of it. A ticket is his as soon as it is paid.</summary>
    [JsonIgnore]
    public bool IsOwed => Payment is not null || Then is not null || Rewards.Count > 0;

    [JsonIgnore]
    public bool IsDone => !IsOwed && (Ticket is null || IsUsed);

    /// <summary>Whether the player asks for what he is about to get. It may be paid already, and only wait to be done.</summary>
    public bool IsSame(LedgerEntry asked) => Payment is { } payment
        ? asked.Payment is { } other && !IsUsed && Ticket == asked.Ticket
            && (Ticket is not null || (payment.Name, payment.Amount, Then, BundleId) == (other.Name, other.Amount, asked.Then, asked.BundleId))
        : Then is not null && Then == asked.Then;
}

/// <param name="RequestId">By which the server knows the order again: it does it once, however often it is sent.</param>
public sealed record OrderedProduct(string Name, int Amount, string RequestId)
{
    public static OrderedProduct New(string name, int amount) => new(name, amount, RawRequest.NewId());
}

/// <summary>Something to be done, as the device keeps it.</summary>
/// <param name="Name">The type of the record that describes it.</param>
/// <param name="Details">That record.</param>
public sealed record Deed(string Name, string Details)
{
    public static Deed? Of(object? details) => details is null ? null : new(details.GetType().Name, Json.Write(details));
}

/// <summary>Outlives the program and the login, so that nobody loses what is his.</summary>
public sealed class LedgerPersistedData() : SkylancePersistedData<List<LedgerEntry>>(FileName)
{
    public const string FileName = "rewardClaims";
}
