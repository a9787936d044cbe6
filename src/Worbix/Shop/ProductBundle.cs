using Newtonsoft.Json;
using Worbix.Events;

namespace Worbix.Shop;

/// <summary>An offer of several rewards for one price.</summary>
public sealed class ProductBundle
{
    [JsonProperty("m_Id")]
    public string Id { get; init; } = "";

    /// <summary>The key of its title.</summary>
    [JsonProperty("m_Name")]
    public string Name { get; init; } = "";

    [JsonProperty("m_PaymentType")]
    public PaymentType PaymentType { get; init; }

    /// <summary>In coins, for a virtual payment.</summary>
    [JsonProperty("m_CurrencyPrice")]
    public int CurrencyPrice { get; init; }

    /// <summary>The product of the app store that stands for its price, for a real payment.</summary>
    [JsonProperty("m_InAppProductId")]
    public string InAppProductId { get; init; } = "";

    [JsonProperty("m_Products")]
    public IReadOnlyList<Reward> Products { get; init; } = [];
}

public enum PaymentType
{
    Real,
    Virtual,
}
