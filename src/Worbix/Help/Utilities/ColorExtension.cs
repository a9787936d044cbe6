using SkiaSharp;

namespace Worbix.Help;

public static class ColorExtension
{
    /// <summary>The colour made lighter by a part of itself, or darker if the part is negative. The result is opaque.</summary>
    public static SKColor Luminance(this SKColor color, float lum)
    {
        return new(Shade(color.Red), Shade(color.Green), Shade(color.Blue));

        byte Shade(byte channel) => (byte)MathF.Round(Math.Clamp(channel + channel * lum, 0, 255));
    }
}
