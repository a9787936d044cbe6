using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>An order or a reward of one player. The entry is removed when everything that it contains is done.</summary>
public sealed class LedgerEntry
{
    public long Player { get; set; }

    public string? BundleId { get; set; }

    /// <summary>The product to pay for. Null after the payment.</summary>
    public OrderedProduct? Payment { get; set; }

    public bool IsPaidInStore { get; set; }

    /// <summary>The action to run after the payment. Null when it has run.</summary>
    public Deed? Then { get; set; }

    /// <summary>The name of the ticket that the player buys. The entry stays until the ticket is used.</summary>
    public string? Ticket { get; set; }

    public bool IsUsed { get; set; }

    /// <summary>The rewards that the player hasn't got yet.</summary>
    public List<OrderedProduct> Rewards { get; set; } = [];

    public PurchaseReason Reason { get; set; }

    /// <summary>True if the player was told that the purchase isn't complete yet.</summary>
    public bool IsPromised { get; set; }

    /// <summary>True until the payment is first sent to the server. False after a restart, because the payment may have been sent before.</summary>
    [JsonIgnore]
    public bool IsNew { get; set; }

    /// <summary>True if the payment, the action after it or a reward isn't done yet.</summary>
    [JsonIgnore]
    public bool IsOwed => Payment is not null || Then is not null || Rewards.Count > 0;

    [JsonIgnore]
    public bool IsDone => !IsOwed && (Ticket is null || IsUsed);

    /// <summary>
    /// True if this entry is for the same purchase as the new order, so the new order isn't needed. When the payment and <see cref="Then"/> are done,
    /// the player can buy the same thing again.
    /// </summary>
    public bool IsSame(LedgerEntry asked) => Payment is { } payment
        ? asked.Payment is { } other && !IsUsed && Ticket == asked.Ticket
            && (Ticket is not null || (payment.Name, payment.Amount, Then, BundleId) == (other.Name, other.Amount, asked.Then, asked.BundleId))
        : Then is not null && Then == asked.Then;
}

/// <param name="RequestId">The id of the order. If the order is sent several times, the server executes it only once.</param>
public sealed record OrderedProduct(string Name, int Amount, string RequestId)
{
    public static OrderedProduct New(string name, int amount) => new(name, amount, RawRequest.NewId());
}

/// <summary>An action to run after a payment, in the form in which the device stores it.</summary>
/// <param name="Name">The name of the argument's type. Each action has its own argument type, so this name identifies the action.</param>
/// <param name="Details">The action's argument, as JSON text.</param>
public sealed record Deed(string Name, string Details)
{
    public static Deed? Of(object? details) => details is null ? null : new(details.GetType().Name, Json.Write(details));
}

/// <summary>The ledger entries of all players on this device. They survive a restart or logout, so players never lose purchases or rewards.</summary>
public sealed class LedgerPersistedData() : SkylancePersistedData<List<LedgerEntry>>(FileName)
{
    public const string FileName = "rewardClaims";
}
