/*
 * Hands out an Asset for a web address at once, taking it from memory, then from disk, then from
 * the web. Init must succeed first; until then GetAssets returns an empty list and GetAsset null.
 * Requests go through Get, which tries the cache, GetFromDisk and DownloadAsset in that order. The
 * cache holds assets that are ready or still downloading, so that later calls share the same
 * object.
 */
namespace Worbix.Ads;

public sealed class AssetManagerApi(
    IAssetDownloader downloader, IDiskPersistence diskPersistence, Dictionary<string, Asset> cache,
    IReadOnlyDictionary<AssetType, AssetHandler> handlers) : IAssetManagerApi
{
    private FileType _fileType;

    public AssetManagerApi()
        : this(new AssetDownloader(), new DiskPersistence(), [], CreateAssetHandlers())
    {
    }

    public AssetManagerException? InitializeError { get; private set; }

    public bool HasInitializeError => InitializeError is not null;

    public bool IsInitialized { get; private set; }

    public static Dictionary<AssetType, AssetHandler> CreateAssetHandlers() => new()
    {
        [AssetType.Image] = new ImageAssetHandler(),
        [AssetType.Text] = new TextAssetHandler(),
    };

    public void Init(AssetManagerConfig config) => Init(config.AssetManagerPath, config.FileType, config.MaxFiles);

    /// <summary>Does nothing if an earlier call has succeeded.</summary>
    public void Init(string folderPath, FileType fileType, byte maxFiles)
    {
        if (IsInitialized)
        {
            return;
        }
        (InitializeError, _fileType) = (null, fileType);
        try
        {
            // The pattern is made inside the try as well, so an unsupported file type also ends up
            // in InitializeError. IsInitialized then stays false, and Init may be called again.
            diskPersistence.Init(folderPath, maxFiles, AssetManagerUtils.GetFileNameSearchRegex(fileType));
            IsInitialized = true;
        }
        catch (AssetManagerException exception)
        {
            InitializeError = exception;
        }
    }

    public bool ValidateInitialization() => IsInitialized && !HasInitializeError;

    public void WarmupAssets(IEnumerable<string> urls) => GetAssets(urls, null);

    public Asset? GetAsset(string url, Action<Asset>? callback) => GetAssets([url], callback).FirstOrDefault();

    /// <summary>
    /// The list is built at once, which starts the downloads even if the caller drops the result,
    /// as WarmupAssets does. Repeated addresses are merged: a, b, a gives two assets.
    /// </summary>
    public List<Asset> GetAssets(IEnumerable<string> urls, Action<Asset>? callback) =>
        ValidateInitialization() ? [.. urls.Distinct().Select(url => Get(url, callback))] : [];

    /// <summary>
    /// Leaves the cache in memory alone, so an asset whose file is deleted here can still be
    /// returned.
    /// </summary>
    public void DeleteFromDiskOtherAssetsThan(IEnumerable<string> fileNames)
    {
        if (ValidateInitialization())
        {
            diskPersistence.DeleteOtherFilesThan(fileNames);
        }
    }

    private Asset Get(string url, Action<Asset>? callback)
    {
        if (!cache.TryGetValue(url, out var asset))
        {
            asset = AssetManagerUtils.CreateAsset(url, _fileType, handlers);
            // A refused asset has no handler, so its status must be checked before GetFromDisk
            // looks one up. It isn't cached; the callback below gets it with its error.
            if (asset.Status != AssetStatus.Error && !GetFromDisk(asset))
            {
                // DownloadAsset calls the callback itself, so returning here keeps it from being
                // called twice.
                DownloadAsset(asset, callback).LogFailure();
                return asset;
            }
        }
        if (asset.Status != AssetStatus.Downloading)
        {
            callback?.Invoke(asset);
        }
        return asset;
    }

    private bool GetFromDisk(Asset asset)
    {
        if (!diskPersistence.FileExists(asset.Url))
        {
            return false;
        }
        // A file that can't be read or decoded is deleted, and false makes Get download it again.
        if (diskPersistence.GetBytesFromFile(asset.Url) is not { } bytes || !handlers[asset.Type].Decode(asset, bytes, out _))
        {
            diskPersistence.DeleteFile(asset.Url);
            return false;
        }
        asset.Status = AssetStatus.Ready;
        cache[asset.Url] = asset;
        return true;
    }

    private async Task DownloadAsset(Asset asset, Action<Asset>? callback)
    {
        // Both steps run before the first await, so a second call for this address finds the asset
        // and doesn't start another download.
        asset.Status = AssetStatus.Downloading;
        cache[asset.Url] = asset;
        try
        {
            await downloader.Download(asset, handlers[asset.Type]);
            asset.Status = AssetStatus.Ready;
            if (asset.Bytes is { Length: > 0 } bytes)
            {
                diskPersistence.SaveBytesToFile(asset.Url, bytes);
            }
        }
        catch (Exception exception)
        {
            asset.Status = AssetStatus.Error;
            asset.ErrorMessage = exception is AssetManagerException ? exception.Message : "Unexpected error in internal promise within AssetManager";
            // Forgets the failed download, so that the next call for this address tries again.
            cache.Remove(asset.Url);
        }
        // Runs after success and failure alike. It stands outside the try, so an exception from
        // the callback goes to LogFailure and doesn't mark the asset as failed.
        callback?.Invoke(asset);
    }
}
