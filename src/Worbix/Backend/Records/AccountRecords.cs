using Newtonsoft.Json;
using Worbix.Wire;

namespace SkylanceApi;

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class InventoryData
{
    public List<InventoryItemData> Items { get; set; } = [];

    public void AddItem(Item item, int quantity)
    {
        if (Items.Find(owned => owned.Name == item.name) is { } known)
            known.Quantity += quantity;
        else
            Items.Add(new InventoryItemData { Name = item.name, Quantity = quantity });
    }
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class InventoryItemData
{
    public string? Name { get; set; }
    public int Quantity { get; set; }
}

/// <summary>What the player owns.</summary>
public sealed class InventoryPersistedData() : SkylancePersistedData<InventoryData>("inventory")
{
    static InventoryPersistedData() => Host.Resetting += static () => Instance = new InventoryPersistedData();

    public static InventoryPersistedData Instance { get; private set; } = new();

    public List<InventoryItemData> GetItems() => GetOrCreateNew().Items;

    public void Add(Item item, int quantity) => UpdateData(data => data.AddItem(item, quantity));

    public void AddOne(Item item) => Add(item, 1);

    public void Set(List<Item>? items)
    {
        var data = new InventoryData();
        foreach (var item in items ?? [])
            data.AddItem(item, item.count);
        Set(data);
    }
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class FacebookData
{
    public string? Id { get; set; }

    /// <summary>The player shows the social network's picture.</summary>
    public bool UseImage { get; set; }

    public string? AccessToken { get; set; }
    public string? TokenForBusiness { get; set; }
    public string? Name { get; set; }
    public List<FacebookIdsForBusiness> IdsForBusiness { get; set; } = [];
}

/// <summary>The player's account in the social network.</summary>
public sealed class FacebookPersistedData() : SkylancePersistedData<FacebookData>("facebook")
{
    public bool IsUsingImage() => GetOrCreateNew().UseImage;

    public string? GetId() => GetOrCreateNew().Id;

    public string? GetAccessToken() => GetOrCreateNew().AccessToken;

    public void SetUseImage(bool useImage) => UpdateData(data => data.UseImage = useImage);

    public void SetFacebookId(string? id) => UpdateData(data => data.Id = id);

    public void Set(SessionUser user) => UpdateData(data =>
    {
        data.Id = user.facebookId;
        data.Name = user.facebookName;
        data.UseImage = user.useFacebookImage;
        data.AccessToken = user.facebookAccessToken;
        data.TokenForBusiness = user.facebookTokenForBusiness;
        data.IdsForBusiness = user.facebookIdsForBusiness ?? data.IdsForBusiness;
    });
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class ABTestData
{
    public List<ABTest> AbTests { get; set; } = [];
}

/// <summary>The groups the player was put into.</summary>
public sealed class ABTestPersistedData() : SkylancePersistedData<ABTestData>("abTests")
{
    public bool HasTests() => GetOrCreateNew().AbTests.Count > 0;

    public bool ContainsTest(string name, string group) => GetOrCreateNew().AbTests.Exists(test => test.name == name && test.group == group);

    public void Set(List<ABTest>? abTests) => Set(new ABTestData { AbTests = abTests ?? [] });
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class SegmentationTagData
{
    public List<string> Tags { get; set; } = [];
}

/// <summary>The kinds of player that the server counts this one among.</summary>
public sealed class SegmentationPersistedData() : SkylancePersistedData<SegmentationTagData>("segmentation")
{
    public bool ContainsTag(string tag) => GetOrCreateNew().Tags.Contains(tag);

    public bool AnyTagEndsWith(string tagEnd) => GetOrCreateNew().Tags.Exists(tag => tag.EndsWith(tagEnd, StringComparison.Ordinal));

    public void Set(List<string>? tags) => Set(new SegmentationTagData { Tags = tags ?? [] });
}
