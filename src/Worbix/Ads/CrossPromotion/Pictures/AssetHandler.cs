using Worbix.Wire;

namespace Worbix.Ads;

/// <summary>Downloads and decodes one kind of asset.</summary>
public abstract class AssetHandler
{
    /// <summary>The largest download. No picture or text that the game shows is larger.</summary>
    private const int MostBytes = 8 << 20;

    public abstract Asset CreateAsset(AssetType type, string url, string fileExtension);

    /// <summary>Whether the asset is of the handler's kind.</summary>
    public abstract bool ValidateType(Asset asset, out string? errorMessage);

    /// <summary>Fills the asset from the file that was stored on disk.</summary>
    public abstract bool Decode(Asset asset, byte[] bytes, out string? errorMessage);

    /// <summary>Fills the asset from the web, or throws an <see cref="AssetManagerException"/> that says why it can't.</summary>
    public abstract Task Download(Asset asset);

    private protected static async Task<byte[]> Fetch(string url)
    {
        var server = DeploymentSettings.Current;
        if (server is { Identity: not null, Address: { } own } && !url.StartsWith(own, StringComparison.Ordinal))
        {
            // Otherwise, a friend's server could make the game talk to any machine in the player's home.
            throw new AssetManagerException($" '{url}' is not on the friend's server");
        }
        var answer = await Web.Get(url, mostBytes: MostBytes, key: Welcome.Check(server.Identity));
        return answer.Status is >= 200 and < 300
            ? answer.Body
            : throw new AssetManagerException($" Failed to download asset at '{url}' - Error: '{answer.Error ?? $"HTTP {answer.Status}"}'");
    }

    private protected static bool Validate<T>(AssetHandler handler, Asset asset, out string? errorMessage) where T : Asset
    {
        errorMessage = asset is T ? null : $"asset type must be '{typeof(T).Name}' for class '{handler.GetType().Name}'";
        return errorMessage is null;
    }
}
