namespace Worbix.Look;

/// <param name="shortCode">A short name, which can also stand for the emoji in texts.</param>
/// <param name="unicode">The characters that stand for the emoji in texts.</param>
/// <param name="index">The emoji's number within the category.</param>
public sealed record Emoji(string shortCode, string unicode, int index, Category category)
{
    public string DefaultImageSourceName => $"{category}_{index:000}";

    public string PackageImageSourceName => $"{category}_{index}";

    public override string ToString() => shortCode;
}

public enum Category
{
    All,
    People,
    Places,
    Nature,
    Objects,
    Symbols,
    Customize,
}
