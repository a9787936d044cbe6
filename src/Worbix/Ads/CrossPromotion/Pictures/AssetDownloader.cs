/*
 * Starts a download only if the handler accepts the asset's type; a mismatch comes back as a
 * failed task, not as an exception thrown at the call.
 */
namespace Worbix.Ads;

public interface IAssetDownloader
{
    Task Download(Asset asset, AssetHandler handler);
}

public sealed class AssetDownloader : IAssetDownloader
{
    public Task Download(Asset asset, AssetHandler handler) => handler.ValidateType(asset, out var errorMessage)
        ? handler.Download(asset)
        : Task.FromException(new AssetManagerException(errorMessage!));
}
