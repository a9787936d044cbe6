/*
 * Gives each named bundle its pictures and colours, all derived from one palette colour and an
 * icon. The table is built once, and every lookup of a name returns the same shared record.
 */
using SkiaSharp;

namespace Worbix.Shop;

/// <summary>The pictures and colours of a bundle.</summary>
/// <param name="Background">Fills the bundle's cell.</param>
/// <param name="FrameColor">The colour of the cell's lower edge.</param>
public sealed record ProductVisualConfig(
    Sprite Icon, Sprite Background, SKColor FrameColor, SKColor TitleColor, SKColor TimerBackgroundColor, SKColor ProductBlockBackgroundColor);

public static class StoreUtils
{
    private static readonly Dictionary<string, ProductVisualConfig> ConfigsByName = new()
    {
        ["CoinsBundle"] = Create(Palette.DoubleWord, MoneyPile.Coins(7)),
        ["ChipsBundle"] = Create(Palette.DoubleLetter, MoneyPile.Chips(7)),
        ["AvatarBundle"] = Create(Palette.TripleLetter, Banner.Group(36)),
        ["SleeperBundle"] = Create(Palette.TripleWord, MoneyPile.Coins(9)),
    };

    /// <summary>
    /// Names are case-sensitive. An unknown name throws instead of returning null, so a new name
    /// must be in the table before a bundle uses it.
    /// </summary>
    public static ProductVisualConfig GetProductVisualConfig(string configName) => ConfigsByName.GetValueOrDefault(configName)
        ?? throw new ArgumentOutOfRangeException(nameof(configName), $"Unknown key: {configName}");

    private static ProductVisualConfig Create(SKColor colour, Sprite icon)
    {
        // One mix serves both the frame and the timer background; the product block uses a smaller
        // factor, 0.25 instead of 0.45.
        var dark = Brush.Mix(colour, Palette.Shadow, 0.45f);
        return new ProductVisualConfig(icon, Banner.Draw(colour), dark, Palette.Text, dark, Brush.Mix(colour, Palette.Shadow, 0.25f));
    }
}
