namespace Worbix.Ads;

/// <summary>Which files a part of the game stores in the asset cache, and where.</summary>
public sealed class AssetManagerConfig
{
    public const string AssetsFolder = "Assets";

    public required string Folder { get; init; }

    public byte MaxFiles { get; init; } = 30;

    public FileType FileType { get; init; } = FileType.Images;

    /// <summary>Where the downloaded files are stored, relative to the folder of the player's data.</summary>
    public string AssetManagerPath => Path.Combine(AssetsFolder, Folder);
}
