using Worbix.Shop;

namespace Worbix.Events;

internal static class CampaignPrices
{
    /// <summary>
    /// The text about a bot's prize: coins, and the bot's avatar if the player hasn't won it in an earlier run of the campaign. This is read from the
    /// stored campaigns, because the inventory may already contain the avatar that the player is winning now.
    /// </summary>
    public static string DescribePrize(BotData bot)
    {
        var coins = $"<sprite name=1> {Numbers.Text(Find(bot.CoinPrize)?.WalletData?.Amount ?? 0)}";
        return WasBeatenBefore(bot) ? coins : Localize("CHRISTMAS_UNIQUE_AVATAR", coins);
    }

    /// <summary>The special offer saves money if it contains a new avatar, and at most one chapter is open. Its coins alone save nothing.</summary>
    public static bool SavesMoney(CampaignData campaign) => campaign.Weeks.Count(static week => week.Active()) <= 1 && HasNewAvatar(campaign);

    public static bool HasNewAvatar(CampaignData campaign) => Find(campaign.SpecialOfferName)?.BundleData?.Entries.Exists(
        static entry => SpriteManager.IsAvatarProduct(entry.ProductName ?? "") && !Backend.Player.HasInventory(entry.ProductName!)) == true;

    public static bool HasAvatar(BotData bot) => bot.Completed || bot.Prizes is [var avatar, ..] && Backend.Player.HasInventory(avatar);

    private static bool WasBeatenBefore(BotData bot) => PrivateUserStatePersistedData.Instance.GetCampaigns()
        .SelectMany(static campaign => campaign.Weeks).SelectMany(static week => week.Bots).Count(known => known.Id == bot.Id && known.Completed)
        > (bot.Completed ? 1 : 0);

    /// <summary>The first price of a product: a tag that shows the currency's picture, and the amount.</summary>
    public static string Describe(string productName) => Find(productName)?.Prices is [var price, ..]
        ? $"<sprite name={(int)price.CurrencyId}> {Numbers.Text(price.Amount)}"
        : "";

    /// <summary>Sells a chapter before its time, if the player confirms the price.</summary>
    /// <param name="button">Shows that the purchase is running.</param>
    public static void SellChapter(CampaignData campaign, int weekIndex, PurchaseReason reason, Button button, Action<PurchaseResult> finish)
    {
        var chapter = campaign.Weeks[weekIndex].EarlyAccessProductName;
        CoinQuestion.AskFor(Find(chapter), () =>
            button.WaitFor(Locator.Get<Ledger>().BuyOnce(chapter, reason, new OpenChapter(campaign.Id, weekIndex))).Then(finish));
    }

    private static ProductData? Find(string productName) => Backend.Commerce.GetProductWithName(productName);
}
