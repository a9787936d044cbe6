/*
 * Keeps parts of the player's account on the device: owned products, the social network account,
 * test groups and tags. Plain data classes hold the values and are serialized with the naming
 * strategy StoredNames, while the SkylancePersistedData classes give callers access to them under
 * a fixed name such as "inventory". Reads go through GetOrCreateNew, and a new data object starts
 * with empty lists. Changes run as callbacks inside UpdateData. Most setters replace what was
 * stored, but AddItem and Remove change single entries.
 */
using Newtonsoft.Json;

namespace Worbix.Client;

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class InventoryData
{
    public List<InventoryItemData> Items { get; set; } = [];

    /// <summary>
    /// Keeps one entry per product name, compared with case. If 3 of a product are owned, adding 2
    /// changes that entry to 5; an unknown name gets a new entry.
    /// </summary>
    public void AddItem(Item item, int quantity)
    {
        if (Items.Find(owned => owned.Name == item.name) is { } known)
        {
            known.Quantity += quantity;
        }
        else
        {
            Items.Add(new InventoryItemData { Name = item.name, Quantity = quantity });
        }
    }

    public void ClearItems() => Items.Clear();

    /// <summary>
    /// Replaces the whole inventory. The items pass through AddItem, so a name that occurs twice,
    /// with counts 1 and 2, ends as one entry with quantity 3.
    /// </summary>
    public void SetItems(List<Item> items)
    {
        ClearItems();
        foreach (var item in items)
        {
            AddItem(item, item.count);
        }
    }
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class InventoryItemData
{
    public string? Name { get; set; }
    public int Quantity { get; set; }
}

/// <summary>The products that the player owns.</summary>
public sealed class InventoryPersistedData() : SkylancePersistedData<InventoryData>("inventory")
{
    public static InventoryPersistedData Instance => OnePerGame<InventoryPersistedData>.Instance;

    /// <summary>
    /// Hands out the list without copying it. A caller that changes it directly bypasses
    /// UpdateData.
    /// </summary>
    public List<InventoryItemData> GetItems() => GetOrCreateNew().Items;

    public void Add(Item item, int quantity) => UpdateData(data => data.AddItem(item, quantity));

    public void AddOne(Item item) => Add(item, 1);

    /// <summary>
    /// A null list counts as an empty one, so it removes all stored products.
    /// </summary>
    public void Set(List<Item>? items) => UpdateData(data => data.SetItems(items ?? []));
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class FacebookData
{
    public string? Id { get; set; }

    /// <summary>True if the player's picture from the social network is shown.</summary>
    public bool UseImage { get; set; }

    public string? AccessToken { get; set; }
    public string? TokenForBusiness { get; set; }
    public string? Name { get; set; }
    public List<FacebookIdsForBusinessData> IdsForBusiness { get; set; } = [];

    /// <summary>Stores the ids from an answer of the server. If an id is missing in the answer, the old id stays.</summary>
    public void Set(SessionUser user)
    {
        Id = user.facebookId;
        Name = user.facebookName;
        UseImage = user.useFacebookImage;
        AccessToken = user.facebookAccessToken;
        TokenForBusiness = user.facebookTokenForBusiness;
        // Only this list keeps its old value when the answer has none. An empty list in the answer
        // still replaces it, and the fields above are overwritten even by null.
        IdsForBusiness = user.facebookIdsForBusiness?.ConvertAll(
            ids => new FacebookIdsForBusinessData { AppId = ids.appId, AppScopedUserId = ids.appScopedUserId }) ?? IdsForBusiness;
    }
}

/// <summary>The player's id in another application of the same company.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class FacebookIdsForBusinessData
{
    public string? AppId { get; set; }
    public string? AppScopedUserId { get; set; }
}

/// <summary>The player's account in the social network.</summary>
public sealed class FacebookPersistedData() : SkylancePersistedData<FacebookData>("facebook")
{
    public bool IsUsingImage() => GetOrCreateNew().UseImage;

    public string? GetId() => GetOrCreateNew().Id;

    public string? GetAccessToken() => GetOrCreateNew().AccessToken;

    public void SetUseImage(bool useImage) => UpdateData(data => data.UseImage = useImage);

    public void SetFacebookId(string? id) => UpdateData(data => data.Id = id);

    public void Set(SessionUser user) => UpdateData(data => data.Set(user));
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class ABTestData
{
    public List<ABTestEntryData> AbTests { get; set; } = [];

    /// <summary>
    /// Calculated from the list, so it isn't written to the stored JSON.
    /// </summary>
    [JsonIgnore]
    public bool HasTests => AbTests.Count > 0;

    /// <summary>
    /// Name and group must match in the same entry: being in group "a" of one test says nothing
    /// about group "a" of another. Both comparisons respect case.
    /// </summary>
    public bool ContainsTest(string name, string group) => AbTests.Exists(test => test.Name == name && test.Group == group);

    public void Set(List<ABTest> abTests) =>
        AbTests = abTests.ConvertAll(test => new ABTestEntryData { Name = test.name, Data = test.data, Group = test.group });
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class ABTestEntryData
{
    public string? Data { get; set; }
    public string? Group { get; set; }
    public string? Name { get; set; }
}

/// <summary>The test groups to which the player belongs.</summary>
public sealed class ABTestPersistedData() : SkylancePersistedData<ABTestData>("abTests")
{
    public bool HasTests() => GetOrCreateNew().HasTests;

    public bool ContainsTest(string name, string group) => GetOrCreateNew().ContainsTest(name, group);

    /// <summary>
    /// Replaces all earlier groups, so null leaves the player in no test.
    /// </summary>
    public void Set(List<ABTest>? abTests) => UpdateData(data => data.Set(abTests ?? []));
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class SegmentationTagData
{
    public List<string> Tags { get; set; } = [];

    public bool Contains(string tag) => Tags.Contains(tag);

    /// <summary>
    /// Compares character by character, independent of the device's language. With the tag
    /// "x_high", the end "high" matches but "High" doesn't. An empty end matches as soon as there
    /// is one tag.
    /// </summary>
    public bool AnyTagEndsWith(string tagEnd) => Tags.Exists(tag => tag.EndsWith(tagEnd, StringComparison.Ordinal));

    /// <summary>
    /// Copies the list, so that later changes to the caller's list don't reach the stored tags.
    /// </summary>
    public void Set(List<string> tags) => Tags = [.. tags];
}

/// <summary>The tags that the server has given the player, to divide players into groups.</summary>
public sealed class SegmentationPersistedData() : SkylancePersistedData<SegmentationTagData>("segmentation")
{
    public bool ContainsTag(string tag) => GetOrCreateNew().Contains(tag);

    public bool AnyTagEndsWith(string tagEnd) => GetOrCreateNew().AnyTagEndsWith(tagEnd);

    public void Set(List<string>? tags) => UpdateData(data => data.Set(tags ?? []));

    /// <summary>
    /// Deletes every stored tag that occurs in the given list, including duplicates. Given tags
    /// that the player doesn't have are ignored.
    /// </summary>
    public void Remove(IReadOnlyList<string> tags) => UpdateData(data => data.Tags.RemoveAll(tags.Contains));
}
