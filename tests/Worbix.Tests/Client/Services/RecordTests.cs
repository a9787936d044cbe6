/*
 * Checks what the persisted-data objects for the user, settings, commerce and inventory give back
 * after their setters have taken in data. Several tests set twice, the second time with a sparser
 * answer, to pin down which values survive an omission and which are cleared. The first test reads
 * through a fresh instance, so it passes only if the instances share a store. The last test works
 * on CommerceMethods, which needs its product data loaded before it can resolve a bundle.
 */
using Newtonsoft.Json.Linq;

namespace Worbix.Tests.Client;

public sealed class RecordTests : GameTest
{
    [Fact]
    public void A_record_outlives_the_program_under_the_names_it_was_always_stored_by()
    {
        var player = new CoreSessionPlayerPersistedData();
        player.Set(new WorbixSessionUser
        {
            userId = 5, username = "a\nb", password = "hash", blockedUsers = [7], teamDetails = new TeamDetails { teamId = 9 },
            userProgress = new UserProgress { userExperience = 120, userExperienceLevel = 2 },
        });
        // This answer omits password, blocked users and team. The password must survive, while the
        // blocked list and the team must end up empty, so an omission doesn't mean the same for
        // each field.
        player.Set(new WorbixSessionUser { userId = 5, username = "a\nb" });
        player.SetUserLevel(3);

        var stored = new CoreSessionPlayerPersistedData();
        Assert.Equal((5L, "ab", "hash", 3), (stored.GetUserId(), stored.GetUserNameStripped(), stored.GetPassword(), stored.GetUserLevel()));
        Assert.Empty(stored.GetBlockedUsers());
        Assert.False(stored.IsOnATeam());

        // Stored names are a contract: renaming a serialized property would orphan data already on
        // players' devices.
        var json = JObject.Parse(Json.Write(stored.Get()));
        Assert.Equal((5, 3), ((int)json["_userId"]!, (int)json["_userProgress"]!["m_UserLevel"]!));
        Assert.All(json.Properties(), property => Assert.StartsWith("_", property.Name));
    }

    /// <summary>
    /// A name starting with "Auto_" counts only if a tag name comes with it.
    /// </summary>
    [Theory]
    [InlineData("Auto_1", null, false)]
    [InlineData("Auto_1", "Anna", true)]
    [InlineData("anna", null, true)]
    [InlineData("", null, false)]
    public void A_made_up_name_is_no_name(string name, string? nameForTag, bool hasName)
    {
        var player = new CoreSessionPlayerPersistedData();
        player.SetUsernames(new SessionUser { username = name, userNameForTag = nameForTag });
        Assert.Equal(hasName, player.HasUsername());
    }

    [Fact]
    public void Settings_are_read_as_any_type_and_the_fallback_stands_in_for_what_is_missing_empty_or_broken()
    {
        var settings = new SettingsPersistedData();
        settings.Set(new Settings { properties = [new() { key = "a", value = "30" }, new() { key = "b", value = "abc" }, new() { key = "c", value = "0" }] });
        settings.Set(new Settings { timestamp = 9 });

        // "abc" can't be parsed and "d" is missing, but "0" also yields the fallback, so a stored
        // zero can't be told from no value.
        Assert.Equal([30, 5, 5, 5], new[] { "a", "b", "c", "d" }.Select(key => settings.GetClientProperty(key, 5)));
        Assert.Equal(9, settings.Get()!.Timestamp);
    }

    [Fact]
    public void An_answer_replaces_only_the_lists_it_holds()
    {
        var commerce = new CommercePersistedData();
        commerce.Set(new CommerceDetails { products = [new() { name = "a", foreignId = "store.a" }], offers = [new() { productNames = ["a"], campaignKey = "x:1:2" }] });
        commerce.Set(new CommerceDetails { products = [new() { name = "b", foreignId = "a" }] });

        // The first product is gone with its list, so "a" now finds "b" through its foreignId. The
        // offer stays because the second answer has no offers.
        Assert.Equal("b", commerce.GetProduct("a")!.Name);
        Assert.Equal(("x", false), (Assert.Single(commerce.GetOffers()).CampaignName, commerce.GetOffers()[0].HasEndDate));

        var inventory = new InventoryPersistedData();
        inventory.Set([new() { name = "hint", count = 2 }, new() { name = "hint", count = 3 }]);
        Assert.Equal(5, Assert.Single(inventory.GetItems()).Quantity);
    }

    [Fact]
    public void A_purchase_concerns_the_currencies_that_it_takes_or_brings()
    {
        var commerce = new CommerceMethods();
        commerce.UpdateLocalCommerceData(new CommerceDetails
        {
            products = [new() { name = "purse", type = (int)ProductType.WalletDeposit, walletAmount = new() { currency = (int)SkylanceConfig.CurrencyId.Coin, amount = 50 } }],
        });
        // IAP and Chips come from the prices, where Ink is skipped for its zero amount. Ink in
        // WalletData doesn't count for a bundle either. "purse" leads to Coin, once despite two
        // entries, and the unknown "hat" is passed over.
        var bundle = new ProductData
        {
            Type = ProductType.Bundle,
            Prices = [Price(SkylanceConfig.CurrencyId.IAP, 3), Price(SkylanceConfig.CurrencyId.Ink, 0), Price(SkylanceConfig.CurrencyId.Chips, 100)],
            WalletData = Price(SkylanceConfig.CurrencyId.Ink, 5),
            BundleData = new BundleData { Entries = [new() { ProductName = "purse" }, new() { ProductName = "hat" }, new() { ProductName = "purse" }] },
        };

        Assert.Equal([(int)SkylanceConfig.CurrencyId.IAP, (int)SkylanceConfig.CurrencyId.Chips, (int)SkylanceConfig.CurrencyId.Coin], commerce.GetAllCurrencyIdsFromProduct(bundle));

        static PriceData Price(SkylanceConfig.CurrencyId currency, long amount) => new() { CurrencyId = currency, Amount = amount };
    }
}
