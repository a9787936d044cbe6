/*
 * Checks the shop's arithmetic on a small catalogue and a wallet of 30 coins that the constructor
 * puts into the shared Backend.Commerce, and checks that features and achievements have English
 * texts. No server takes part: the tests set the data and read the results directly.
 */
using Worbix.Account;

namespace Worbix.Tests.Client;

public sealed class CommerceTests : GameTest
{
    private static CommerceMethodsExtended Commerce => Backend.Commerce;

    public CommerceTests()
    {
        Commerce.CommerceData.Set(new CommerceDetails
        {
            products =
            [
                Product("ChipsPack1", CurrencyId.Coin, 10), Product("Stack", CurrencyId.IAP, 1),
                Product("TileUpgrade1", CurrencyId.Coin, 30), Product("InkBottleUpgrade2", CurrencyId.Coin, 40),
            ],
        });
        Commerce.GetPersistedWalletData(CurrencyId.Coin)!.SetAmount(30);
    }

    /// <summary>
    /// With 30 coins, three packs at 10 are affordable and four are not. A product without a price
    /// in the asked currency can't be afforded, even zero times, and neither can an unknown one.
    /// IAP products pass whatever the wallet holds.
    /// </summary>
    [Theory]
    [InlineData(CommerceMethodsExtended.CHIP_PACK_1, CurrencyId.Coin, 3, true)]
    [InlineData(CommerceMethodsExtended.CHIP_PACK_1, CurrencyId.Coin, 4, false)]
    [InlineData(CommerceMethodsExtended.CHIP_PACK_1, CurrencyId.Chips, 0, false)]
    [InlineData("Stack", CurrencyId.IAP, 9, true)]
    [InlineData("Nothing", CurrencyId.Coin, 1, false)]
    public void Players_can_afford_what_they_have_the_money_for(string product, CurrencyId currency, int count, bool canAfford) =>
        Assert.Equal(canAfford, Commerce.CanAffordProduct(product, currency, count));

    [Fact]
    public void Retired_upgrades_are_paid_back()
    {
        // The sum is already 50 before this test puts anything into the inventory.
        Assert.Equal(50, Commerce.CurrencySpentOnGameFeatures(CurrencyId.Coin));

        Commerce.InventoryData.Set([new Item { name = "TileUpgrade1", count = 1 }, new Item { name = "InkBottleUpgrade2", count = 1 }]);

        // One of each upgrade gives 70, which equals their catalogue prices, 30 + 40.
        Assert.Equal(70, Commerce.CurrencySpentOnGameFeatures(CurrencyId.Coin));
    }

    [Fact]
    public void Whatever_is_shown_has_texts()
    {
        LocalizationManager.SetUpLocalizer("en");
        string[] keys =
        [
            .. FeatureInfoData.Instance.featureInfo.SelectMany(info => new[] { info.title, info.subtitle, info.description }),
            .. AchievementInfoData.Instance.achievementInfo.SelectMany(info => new[] { info.title, info.description }),
        ];
        // Localize returns the key itself when it has no text, so a result equal to its key marks
        // a missing text.
        Assert.DoesNotContain(keys, key => LocalizationManager.Localize(key) == key);
    }

    private static CommerceProduct Product(string name, CurrencyId currency, long amount) =>
        new() { name = name, prices = [new CommercePrice { currency = (int)currency, amount = amount }] };
}
