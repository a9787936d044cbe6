/*
 * Fills text assets from UTF-8 bytes. Download fetches the bytes and Decode receives them from its
 * caller, but both end in the same conversion.
 */
using System.Text;

namespace Worbix.Ads;

public sealed class TextAssetHandler : AssetHandler
{
    public override Asset CreateAsset(AssetType type, string url, string fileExtension) => new TextAsset(type, url, fileExtension);

    public override bool ValidateType(Asset asset, out string? errorMessage) => Validate<TextAsset>(this, asset, out errorMessage);

    public override bool Decode(Asset asset, byte[] bytes, out string? errorMessage)
    {
        if (!ValidateType(asset, out errorMessage))
        {
            return false;
        }
        ((TextAsset)asset).Text = Encoding.UTF8.GetString(bytes);
        return true;
    }

    public override async Task Download(Asset asset)
    {
        // The fetched bytes stay in the asset beside the text, whereas Decode sets only the text.
        asset.Bytes = await Fetch(asset.Url);
        ((TextAsset)asset).Text = Encoding.UTF8.GetString(asset.Bytes);
    }
}
