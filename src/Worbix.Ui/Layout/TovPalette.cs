/*
 * Holds fixed colours as red, green and blue from 0 to 255. The constructor with three values
 * makes them fully opaque. For a translucent shade, SetAlpha returns a changed copy:
 * Pink.SetAlpha(0.5f) has alpha 128.
 */
using SkiaSharp;

namespace Worbix.Ui;

/// <summary>The colours of the company that makes the game.</summary>
public static class TovPalette
{
    public static readonly SKColor DarkBlue = new(38, 53, 140);
    public static readonly SKColor LightBlue = new(161, 218, 248);
    public static readonly SKColor Pink = new(244, 172, 205);
    public static readonly SKColor Purple = new(122, 59, 143);
    public static readonly SKColor White = new(255, 255, 255);
    public static readonly SKColor Orange = new(243, 147, 23);
    public static readonly SKColor FireOrange = new(234, 88, 27);
    public static readonly SKColor Yellow = new(255, 237, 0);
    public static readonly SKColor Green = new(114, 191, 145);
    public static readonly SKColor SuperLightBlue = new(225, 245, 255);
}
