using Worbix.Client.Rooms;

namespace Worbix.Shop;

/// <summary>Calculates what rewards are worth in real money.</summary>
public static class CurrencyConverter
{
    /// <summary>The pack whose price shows what a coin is worth.</summary>
    private const string ReferencePack = "WorbixCoinStack1_V2";

    private static float? _coinValueInUsd;

    static CurrencyConverter() => Host.Resetting += static () => _coinValueInUsd = null;

    /// <summary>How many coins one piece of the reward is worth.</summary>
    public static float GetCoinValue(EventUtils.RewardType rewardType) => rewardType switch
    {
        EventUtils.RewardType.None => 0,
        EventUtils.RewardType.Chips => 0.5f,
        EventUtils.RewardType.Coins => 1,
        EventUtils.RewardType.Avatar => 300,
        _ => throw new ArgumentOutOfRangeException(nameof(rewardType)),
    };

    /// <summary>The price of a coin in the player's money; 0 until the store is open.</summary>
    public static float GetCoinValueInRealMoney(WorbixIAPManager iapManager, CommerceMethodsExtended commerceMethods)
    {
        if (_coinValueInUsd is null && iapManager.IsInitialized())
        {
            _coinValueInUsd = CalculateCoinValueInRealMoney(iapManager, commerceMethods);
        }
        return _coinValueInUsd ?? 0;
    }

    /// <summary>The price of a coin in the player's money, calculated from the <see cref="ReferencePack"/>. 0 if this pack isn't sold.</summary>
    public static float CalculateCoinValueInRealMoney(WorbixIAPManager iapManager, CommerceMethodsExtended commerceMethods) =>
        commerceMethods.GetProductWithName(ReferencePack) is { WalletData.Amount: > 0 and var coins } pack
            ? (float)iapManager.GetLocalPrice(pack) / coins
            : 0;

    public static float ToRealMoney(IReadOnlyList<Reward> rewards, WorbixIAPManager iapManager, CommerceMethodsExtended commerceMethods) =>
        rewards.Sum(reward => GetCoinValue(reward, commerceMethods) * reward.Amount) * GetCoinValueInRealMoney(iapManager, commerceMethods);

    public static float ToRealMoney(
        EventUtils.RewardType rewardType, int amount, WorbixIAPManager iapManager, CommerceMethodsExtended commerceMethods) =>
        GetCoinValue(rewardType) * amount * GetCoinValueInRealMoney(iapManager, commerceMethods);

    /// <summary>The reward's value in coins: its price if the shop sells it, otherwise the usual value of its type.</summary>
    private static float GetCoinValue(Reward reward, CommerceMethodsExtended commerceMethods) =>
        commerceMethods.GetProductWithName(reward.Id)?.Prices is [{ CurrencyId: CurrencyId.Coin, Amount: > 0 and var price }, ..]
            ? price
            : GetCoinValue(EventUtils.RewardToType(reward));
}
