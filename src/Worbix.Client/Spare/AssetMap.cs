namespace Worbix.Client;

public interface IAssetMap<out T>
{
    Type ValueType { get; }

    T? GetValue(string key);
}

public sealed record AssetMapItem(string Key, object? Value);

/// <summary>Finds an asset, for example a picture, by its name. If two assets have the same name, the first one is found.</summary>
public class AssetMap<T> : IAssetMap<T> where T : class
{
    private readonly Dictionary<string, T?> _map = [];

    public AssetMap(params IEnumerable<AssetMapItem> items)
    {
        foreach (var (key, value) in items)
        {
            try
            {
                _map.Add(key, value as T);
            }
            catch (ArgumentException exception)
            {
                CoreLogger.LogError($"{key},{value}: Argument Exception.\n{exception.Message}");
            }
        }
    }

    public virtual Type ValueType => typeof(T);

    public virtual T? GetValue(string key) =>
        key is null ? throw new ArgumentNullException(nameof(key), "Asset map key can't be null.") : _map.GetValueOrDefault(key);

    public void Add(string key, T value) => _map[key] = value;
}
