namespace Worbix.Ads;

/// <summary>Fetches pictures and texts by their web addresses, each once, and keeps them in memory and on disk.</summary>
public interface IAssetManagerApi
{
    bool HasInitializeError { get; }

    bool IsInitialized { get; }

    AssetManagerException? InitializeError { get; }

    void Init(AssetManagerConfig config);

    /// <summary>Fetches assets that will be shown later.</summary>
    void WarmupAssets(IEnumerable<string> urls);

    Asset? GetAsset(string url, Action<Asset>? callback);

    /// <summary>Returns one asset for each address, in the same order. Some may still be loading.</summary>
    /// <param name="callback">
    /// Called for each asset once it is ready or has failed. If an earlier call is still downloading an asset, this callback isn't called for it.
    /// </param>
    List<Asset> GetAssets(IEnumerable<string> urls, Action<Asset>? callback);

    void DeleteFromDiskOtherAssetsThan(IEnumerable<string> fileNames);
}
