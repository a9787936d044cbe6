namespace Worbix.Server.Shop;

/// <summary>Everything for sale. What players gain and spend elsewhere goes as products too.</summary>
/// <param name="path">A JSON file of lists of products; their groups are for the reader.</param>
internal sealed class Catalogue(string path)
{
    private readonly List<CommerceProduct> _products =
        [.. Json.Read<Dictionary<string, List<CommerceProduct>>>(File.ReadAllText(path))!.Values.SelectMany(group => group)];

    /// <summary>The names of what is sold for real money.</summary>
    public IEnumerable<string> StoreProducts =>
        _products.Where(product => product.prices?.Exists(price => price.currency == (int)Currency.IAP) == true).Select(product => product.name!);

    public CommerceDetails Read(long player, RequestCommerceDetails request) =>
        new() { products = _products, awards = [], offers = [], subscriptions = [] };

    public CommerceProduct Find(string? name) =>
        _products.Find(product => product.name == name) ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
}
