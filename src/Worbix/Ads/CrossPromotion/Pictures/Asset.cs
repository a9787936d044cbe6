using SkiaSharp;

namespace Worbix.Ads;

public enum AssetType
{
    /// <summary>Refused: its address is no good.</summary>
    Undefined,
    Image,
    Text,
}

public enum AssetStatus
{
    Undefined,
    Downloading,
    Ready,
    Error,
}

/// <summary>The kinds of assets that a cache takes.</summary>
public enum FileType
{
    Any,
    Images,
    Texts,
}

/// <summary>Something from the web. It is handed out before it has arrived; <see cref="Status"/> tells how far it is.</summary>
/// <param name="fileExtension">Lower case, without the dot; null for an asset that was refused.</param>
public class Asset(AssetType type, string url, string? fileExtension)
{
    public AssetType Type { get; } = type;

    public string Url { get; } = url;

    public string? FileExtension { get; } = fileExtension;

    /// <summary>What is kept on disk.</summary>
    public byte[]? Bytes { get; set; }

    public AssetStatus Status { get; set; }

    public string? ErrorMessage { get; set; }
}

public sealed class ImageAsset(AssetType type, string url, string fileExtension) : Asset(type, url, fileExtension)
{
    public SKImage? Texture { get; set; }
}

public sealed class TextAsset(AssetType type, string url, string fileExtension) : Asset(type, url, fileExtension)
{
    public string? Text { get; set; }
}

public sealed class AssetManagerException(string message) : Exception(message);
