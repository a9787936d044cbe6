using SkiaSharp;

namespace Worbix.Help;

public static class ColorExtension
{
    /// <summary>Makes a colour lighter: 0.1 adds 10 % to each channel. Negative numbers make the colour darker. The result is opaque.</summary>
    public static SKColor Luminance(this SKColor color, float lum)
    {
        return new(Shade(color.Red), Shade(color.Green), Shade(color.Blue));

        byte Shade(byte channel) => (byte)MathF.Round(Math.Clamp(channel + channel * lum, 0, 255));
    }
}
