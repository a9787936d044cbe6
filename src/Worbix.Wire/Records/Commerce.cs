namespace Worbix.Wire;

/// <summary>What a player owns of one currency.</summary>
public sealed class CommerceWallet : CachedResponse
{
    public long userId { get; set; }
    public int applicationId { get; set; }
    public int currency { get; set; }
    public long amount { get; set; }
    public long autoRefillTimestamp { get; set; }

    public override object CacheIdentifier => $"CommerceWallet_{currency}";

    public override string ToString() =>
        $"[CommerceWallet: userId={userId}, applicationId={applicationId}, currency={currency}, amount={amount}, "
        + $"autoRefillTimestamp={autoRefillTimestamp}, CacheIdentifier={CacheIdentifier}]";
}
