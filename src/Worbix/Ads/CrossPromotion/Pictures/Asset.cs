using SkiaSharp;

namespace Worbix.Ads;

public enum AssetType
{
    /// <summary>The asset was refused, because its address isn't valid.</summary>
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

/// <summary>The kinds of assets that a cache can store.</summary>
public enum FileType
{
    Any,
    Images,
    Texts,
}

/// <summary>A file from the web. Callers get the object before the download has ended; <see cref="Status"/> shows whether it has.</summary>
/// <param name="fileExtension">Lower case, without the dot; null for an asset that was refused.</param>
public class Asset(AssetType type, string url, string? fileExtension)
{
    public AssetType Type { get; } = type;

    public string Url { get; } = url;

    public string? FileExtension { get; } = fileExtension;

    /// <summary>The content of the file that is stored on disk.</summary>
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
