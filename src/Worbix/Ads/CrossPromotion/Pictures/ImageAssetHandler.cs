using SkiaSharp;
using static Worbix.Ads.AssetManagerUtils;

namespace Worbix.Ads;

public sealed class ImageAssetHandler : AssetHandler
{
    /// <summary>Limits the size of pictures, because even a small file can contain a picture that fills the memory.</summary>
    private const int MostPixels = 4096 * 4096;

    private const int JpegQuality = 85;

    public override Asset CreateAsset(AssetType type, string url, string fileExtension) => new ImageAsset(type, url, fileExtension);

    public override bool ValidateType(Asset asset, out string? errorMessage) => Validate<ImageAsset>(this, asset, out errorMessage);

    public override bool Decode(Asset asset, byte[] bytes, out string? errorMessage)
    {
        if (!ValidateType(asset, out errorMessage))
        {
            return false;
        }
        if (Load(bytes) is not { } texture)
        {
            errorMessage = $"The picture kept for '{asset.Url}' can't be read";
            return false;
        }
        ((ImageAsset)asset).Texture = texture;
        return true;
    }

    public override async Task Download(Asset asset)
    {
        var image = (ImageAsset)asset;
        var body = await Fetch(asset.Url);
        // Decoding a large picture takes longer than a frame, so another thread does it.
        (image.Texture, image.Bytes) = await Task.Run(() => Load(body) is { } texture ? (texture, Encode(asset.FileExtension, texture)) : default);
        if (image.Texture is null)
        {
            throw new AssetManagerException($"Could not get texture content image asset after download finished for url: '{asset.Url}'");
        }
    }

    /// <summary>Null for formats that the engine doesn't write. Such pictures are downloaded again after a restart.</summary>
    public static byte[]? Encode(string? fileExtension, SKImage texture)
    {
        using var data = fileExtension switch
        {
            ImageExtension.Jpg or ImageExtension.Jpeg => texture.Encode(SKEncodedImageFormat.Jpeg, JpegQuality),
            ImageExtension.Png => texture.Encode(SKEncodedImageFormat.Png, 100),
            _ => null,
        };
        return data?.ToArray();
    }

    private static SKImage? Load(byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        return codec is { Info: var info } && (long)info.Width * info.Height <= MostPixels
            ? SKImage.FromEncodedData(data)?.ToRasterImage(ensurePixelData: true)
            : null;
    }
}
