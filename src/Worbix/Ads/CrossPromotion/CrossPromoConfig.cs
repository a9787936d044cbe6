namespace Worbix.Ads.CrossPromo;

/// <summary>Where the pictures of other games are stored.</summary>
public static class CrossPromoConfig
{
    public const string Id = "CrossPromo";
    public const FileType CacheFileType = FileType.Images;

    public static AssetManagerConfig AssetManagerConfig { get; } = new() { Folder = Id, FileType = CacheFileType };
}
