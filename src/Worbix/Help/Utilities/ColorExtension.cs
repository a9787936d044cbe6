using SkiaSharp;

namespace Worbix.Help;

public static class ColorExtension
{
    /// <summary>Lighter by a part of itself, or darker below 0; always opaque.</summary>
    public static SKColor Luminance(this SKColor color, float lum)
    {
        return new(Shade(color.Red), Shade(color.Green), Shade(color.Blue));

        byte Shade(byte channel) => (byte)MathF.Round(Math.Clamp(channel + channel * lum, 0, 255));
    }
}
