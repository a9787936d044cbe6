namespace Worbix.Ads.CrossPromo;

/// <summary>How the pictures of other games are stored on the device.</summary>
public static class CrossPromoConfig
{
    public const string Id = "CrossPromo";
    public const FileType CacheFileType = FileType.Images;

    public static AssetManagerConfig AssetManagerConfig { get; } = new() { Folder = Id, FileType = CacheFileType };
}
