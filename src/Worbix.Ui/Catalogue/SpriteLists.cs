namespace Worbix.Ui;

/// <summary>A list of pictures. Each has an id and can belong to a product. Servers and stored data hold only the id or the product's name.</summary>
public interface ISpriteDataList
{
    Sprite? GetSpriteFromId(int id);

    SpriteData? GetSpriteDataFromProductId(string productId);

    IReadOnlyList<SpriteData> GetAllSpriteData();
}

/// <param name="ProductName">The product that gives a player the picture. Null if all players have it.</param>
public sealed record SpriteData(int Id, Sprite Sprite, string? ProductName = null);

public sealed record SpriteDataList(Sprite DefaultSprite, IReadOnlyList<SpriteData> SpriteDatas) : ISpriteDataList
{
    public Sprite GetSpriteFromId(int id) => SpriteDatas.FirstOrDefault(data => data.Id == id)?.Sprite ?? DefaultSprite;

    public SpriteData? GetSpriteDataFromProductId(string productId) => SpriteDatas.FirstOrDefault(data => data.ProductName == productId);

    public IReadOnlyList<SpriteData> GetAllSpriteData() => SpriteDatas;
}

/// <summary>The avatars of one campaign season. Their ids are consecutive numbers, beginning with startId.</summary>
public sealed class CampaignAvatarSpriteList(int startId, IEnumerable<(string ProductName, Sprite Sprite)> sprites) : ISpriteDataList
{
    private readonly SpriteData[] _sprites = [.. sprites.Select((data, index) => new SpriteData(startId + index, data.Sprite, data.ProductName))];

    public int StartId => startId;

    public Sprite? GetSpriteFromId(int id) => _sprites.ElementAtOrDefault(id - startId)?.Sprite;

    public SpriteData? GetSpriteDataFromProductId(string productId) => Array.Find(_sprites, data => data.ProductName == productId);

    public IReadOnlyList<SpriteData> GetAllSpriteData() => _sprites;
}

public sealed record AllCampaignAvatarLists(Sprite DefaultSprite, IReadOnlyList<CampaignAvatarSpriteList> AllCampaignLists) : ISpriteDataList
{
    public IReadOnlyList<CampaignAvatarSpriteList> AllCampaignLists { get; private set; } = AllCampaignLists;

    public void SetAllItems(IReadOnlyList<CampaignAvatarSpriteList> list) => AllCampaignLists = list;

    public Sprite GetSpriteFromId(int id) => AllCampaignLists.Select(list => list.GetSpriteFromId(id)).FirstOrDefault(sprite => sprite is not null) ?? DefaultSprite;

    public SpriteData? GetSpriteDataFromProductId(string productId) =>
        AllCampaignLists.Select(list => list.GetSpriteDataFromProductId(productId)).FirstOrDefault(data => data is not null);

    public IReadOnlyList<SpriteData> GetAllSpriteData() => [.. AllCampaignLists.SelectMany(list => list.GetAllSpriteData())];
}
