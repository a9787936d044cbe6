using SkylanceApi;

namespace Worbix.Services;

/// <summary>What the player owns and can buy.</summary>
public sealed class CommerceMethodsExtended : CommerceMethods
{
    static CommerceMethodsExtended() => Host.Resetting += static () => Instance = new CommerceMethodsExtended();

    public static CommerceMethodsExtended Instance { get; private set; } = new();

    /// <summary>0 until the server has told, like every balance.</summary>
    public long AvailableCoins => GetAvailable(SkylanceConfig.CurrencyId.Coin);

    public long AvailableChips => GetAvailable(SkylanceConfig.CurrencyId.Chips);

    private long GetAvailable(SkylanceConfig.CurrencyId currency) => GetPersistedWalletData(currency)?.GetAmount() ?? 0;
}
