/*
 * Decides from the extension in an address which handler creates its asset, and builds the pattern
 * by which DiskPersistence shortens addresses to file names. Both take their extensions from
 * GetTypesToExtensions, so a new extension or file type takes effect in both. CreateAsset reports
 * a bad address in the asset that it returns, whereas GetFileNameSearchRegex throws.
 */
namespace Worbix.Ads;

/// <summary>Finds out which kind of asset an address leads to.</summary>
public static class AssetManagerUtils
{
    public static Asset CreateAsset(string url, FileType fileType, IReadOnlyDictionary<AssetType, AssetHandler> handlers)
    {
        if (!url.IsValidUri())
        {
            return Refuse($"url is not valid: '{url}'");
        }
        // The order of the lists decides, not the order in the address: with FileType.Any,
        // "data.json?icon=a.png" becomes an image, because images are tried first.
        foreach (var (type, extensions) in GetTypesToExtensions(fileType))
        {
            // The extension may be anywhere in the address, because addresses often go on after the file's name.
            if (extensions.FirstOrDefault(extension => url.Contains("." + extension, StringComparison.OrdinalIgnoreCase)) is { } found)
            {
                return handlers[type].CreateAsset(type, url, found);
            }
        }
        return Refuse($"extension in url '{url}' is invalid for fileType '{fileType}");

        Asset Refuse(string message) => new(AssetType.Undefined, url, null) { Status = AssetStatus.Error, ErrorMessage = message };
    }

    /// <summary>
    /// An unknown file type gives an empty list, which makes CreateAsset refuse the address and
    /// GetFileNameSearchRegex throw.
    /// </summary>
    public static IReadOnlyList<(AssetType Type, IReadOnlyList<string> Extensions)> GetTypesToExtensions(FileType fileType) => fileType switch
    {
        FileType.Images => [(AssetType.Image, ImageExtension.All)],
        FileType.Texts => [(AssetType.Text, TextExtension.All)],
        FileType.Any => [(AssetType.Image, ImageExtension.All), (AssetType.Text, TextExtension.All)],
        _ => [],
    };

    /// <summary>A pattern that finds the name of a file in an address.</summary>
    public static string GetFileNameSearchRegex(FileType fileType) => GetTypesToExtensions(fileType) is { Count: > 0 } types
        ? ConstructFileNameSearchRegex(types.SelectMany(static type => type.Extensions))
        : throw new AssetManagerException($"FileNameSearchRegex not handled for fileType '{fileType}");

    /// <summary>
    /// For jpg and png this gives [\w-]+\.(?i)(jpg|png), which finds "icon-1.PNG" in
    /// "a/icon-1.PNG?v=2". The extensions go in unescaped, so they must not contain regex signs.
    /// </summary>
    public static string ConstructFileNameSearchRegex(IEnumerable<string> extensions) => $@"[\w-]+\.(?i)({string.Join('|', extensions)})";

    /// <summary>
    /// Written in lower case without the dot. CreateAsset passes on this spelling, so ".PNG" in an
    /// address becomes "png".
    /// </summary>
    public static class ImageExtension
    {
        public const string Jpg = "jpg";
        public const string Jpeg = "jpeg";
        public const string Png = "png";
        public const string Tga = "tga";
        public const string Exr = "exr";

        public static IReadOnlyList<string> All { get; } = [Jpg, Jpeg, Png, Tga, Exr];
    }

    public static class TextExtension
    {
        public const string Json = "json";
        public const string Txt = "txt";
        public const string Html = "html";
        public const string Htm = "htm";
        public const string Xml = "xml";
        public const string Bytes = "bytes";
        public const string Csv = "csv";
        public const string Yaml = "yaml";
        public const string Fnt = "fnt";

        /// <summary>
        /// Html must stay before Htm, because the regex takes the first alternative that fits: the
        /// other way round, "page.html" would be shortened to "page.htm".
        /// </summary>
        public static IReadOnlyList<string> All { get; } = [Json, Txt, Html, Htm, Xml, Bytes, Csv, Yaml, Fnt];
    }
}
