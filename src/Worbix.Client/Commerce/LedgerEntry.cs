using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>An order or a reward of one player, and what follows. The entry is removed once all of it is done.</summary>
public sealed class LedgerEntry
{
    public long Player { get; set; }

    public string? BundleId { get; set; }

    /// <summary>Null once it is paid.</summary>
    public OrderedProduct? Payment { get; set; }

    /// <summary>The player has paid in the store.</summary>
    public bool IsPaidInStore { get; set; }

    /// <summary>What to do after the payment; null once that is done.</summary>
    public Deed? Then { get; set; }

    /// <summary>The ticket that the payment buys, by its name. This entry stays until the ticket is used.</summary>
    public string? Ticket { get; set; }

    public bool IsUsed { get; set; }

    /// <summary>The rewards that the player has not got yet.</summary>
    public List<OrderedProduct> Rewards { get; set; } = [];

    public PurchaseReason Reason { get; set; }

    /// <summary>The player has been told that the rewards come later.</summary>
    public bool IsPromised { get; set; }

    /// <summary>
    /// This entry was made by the running program, and no request has been sent for it. For an older entry, the server may have done more than the
    /// device knows.
    /// </summary>
    [JsonIgnore]
    public bool IsNew { get; set; }

    /// <summary>Whether something is still to be paid, done or given. For a ticket, only the payment counts.</summary>
    [JsonIgnore]
    public bool IsOwed => Payment is not null || Then is not null || Rewards.Count > 0;

    [JsonIgnore]
    public bool IsDone => !IsOwed && (Ticket is null || IsUsed);

    /// <summary>
    /// Whether an order asks for the same as this entry. This entry may be paid already, but what follows the payment isn't done yet.
    /// </summary>
    public bool IsSame(LedgerEntry asked) => Payment is { } payment
        ? asked.Payment is { } other && !IsUsed && Ticket == asked.Ticket
            && (Ticket is not null || (payment.Name, payment.Amount, Then, BundleId) == (other.Name, other.Amount, asked.Then, asked.BundleId))
        : Then is not null && Then == asked.Then;
}

/// <param name="RequestId">The server does an order with this id only once, however often it is sent.</param>
public sealed record OrderedProduct(string Name, int Amount, string RequestId)
{
    public static OrderedProduct New(string name, int amount) => new(name, amount, RawRequest.NewId());
}

/// <summary>Something to be done after a payment, as the device stores it.</summary>
/// <param name="Name">The type of the record that describes it.</param>
/// <param name="Details">That record.</param>
public sealed record Deed(string Name, string Details)
{
    public static Deed? Of(object? details) => details is null ? null : new(details.GetType().Name, Json.Write(details));
}

/// <summary>Outlives the program and the login, so that players never lose what they have paid for or earned.</summary>
public sealed class LedgerPersistedData() : SkylancePersistedData<List<LedgerEntry>>(FileName)
{
    public const string FileName = "rewardClaims";
}
