using System.Globalization;

namespace Worbix.Events;

internal static class CampaignPrices
{
    /// <summary>
    /// The text about a bot's prize. A player who won the bot's avatar in an earlier run of the campaign gets only coins. This doesn't check the
    /// inventory, because it may already contain the avatar that the player is winning now.
    /// </summary>
    public static string DescribePrize(BotData bot)
    {
        var coins = $"<sprite name=1> {Numbers.Text(Find(bot.CoinPrize)?.WalletData?.Amount ?? 0)}";
        return WasBeatenBefore(bot) ? coins : string.Format(CultureInfo.InvariantCulture, Localize("CHRISTMAS_UNIQUE_AVATAR"), coins);
    }

    /// <summary>The special offer costs as much as its coins alone. So it only saves money if it also brings new chapters and an avatar.</summary>
    public static bool SavesMoney(CampaignData campaign) => campaign.Weeks.Count(static week => week.Active()) <= 1 && HasNewAvatar(campaign);

    public static bool HasNewAvatar(CampaignData campaign) => Find(campaign.SpecialOfferName)?.BundleData?.Entries.Exists(
        static entry => SpriteManager.IsAvatarProduct(entry.ProductName ?? "") && !Backend.Player.HasInventory(entry.ProductName!)) == true;

    public static bool HasAvatar(BotData bot) => bot.Completed || bot.Prizes is [var avatar, ..] && Backend.Player.HasInventory(avatar);

    private static bool WasBeatenBefore(BotData bot) => PrivateUserStatePersistedData.Instance.GetCampaigns()
        .SelectMany(static campaign => campaign.Weeks).SelectMany(static week => week.Bots).Count(known => known.Id == bot.Id && known.Completed)
        > (bot.Completed ? 1 : 0);

    /// <summary>The first price of a product, with a picture of its currency.</summary>
    public static string Describe(string productName) => Find(productName)?.Prices is [var price, ..]
        ? $"<sprite name={(int)price.CurrencyId}> {Numbers.Text(price.Amount)}"
        : "";

    private static ProductData? Find(string productName) => Backend.Commerce.GetProductWithName(productName);
}
