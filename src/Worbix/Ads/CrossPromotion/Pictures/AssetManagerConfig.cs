namespace Worbix.Ads;

/// <summary>What one user of the asset cache keeps, and where.</summary>
public sealed class AssetManagerConfig
{
    public const string AssetsFolder = "Assets";

    public required string Folder { get; init; }

    public byte MaxFiles { get; init; } = 30;

    public FileType FileType { get; init; } = FileType.Images;

    /// <summary>The folder, seen from that of the player's data.</summary>
    public string AssetManagerPath => Path.Combine(AssetsFolder, Folder);
}
