namespace Worbix.Server.Shop;

/// <summary>All products. These are the things for sale, and also other things that players get or pay, such as rewards and tickets.</summary>
/// <param name="path">A JSON file with groups of products. The groups only help people who read the file.</param>
internal sealed class Catalogue(string path)
{
    private readonly List<CommerceProduct> _products =
        [.. Json.Read<Dictionary<string, List<CommerceProduct>>>(File.ReadAllText(path))!.Values.SelectMany(group => group)];

    /// <summary>The names of the products that players can buy with play money.</summary>
    public IEnumerable<string> StoreProducts =>
        _products.Where(product => product.prices?.Exists(price => price.currency == (int)Currency.IAP) == true).Select(product => product.name!);

    public CommerceDetails Read(long player, RequestCommerceDetails request) =>
        new() { products = _products, awards = [], offers = [], subscriptions = [] };

    public CommerceProduct Find(string? name) =>
        _products.Find(product => product.name == name) ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
}
