using Newtonsoft.Json;

namespace Worbix.Client.Rooms;

public sealed record RangedReward(IntRange Range, List<Reward>? Rewards)
{
    [JsonIgnore]
    public bool HasRewards => Rewards is not null;
}

/// <param name="Id">The name of a product.</param>
[JsonObject(NamingStrategyType = typeof(MemberNames))]
public sealed record Reward(string Id, int Amount, string Description = "")
{
    [JsonConstructor]
    private Reward()
        : this("", 0)
    {
    }

    public static Reward Empty { get; } = new();

    // Some settings contain "Id", "Amount" and "Description" without the usual "m_" before these names.

    [JsonProperty("Id")]
    private string PlainId { init => Id = value; }

    [JsonProperty("Amount")]
    private int PlainAmount { init => Amount = value; }

    [JsonProperty("Description")]
    private string PlainDescription { init => Description = value; }
}

/// <summary>A range of whole numbers. It contains at least one number.</summary>
public readonly record struct IntRange(int Start, int Length = 1)
{
    public int Length { get; init => field = Math.Max(1, value); } = Math.Max(1, Length);

    [JsonIgnore]
    public int End => Start + Length - 1;
}
