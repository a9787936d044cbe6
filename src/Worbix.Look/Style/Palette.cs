namespace Worbix.Look;

/// <summary>Every colour of the game. The colours of a button, a card or another surface are grouped as a <see cref="Tone"/>.</summary>
public static class Palette
{
    // The colours of the screen's background, from its centre outwards.
    public static readonly SKColor Ground = Rgb(0x184446);
    public static readonly SKColor GroundMiddle = Rgb(0x103235);
    public static readonly SKColor GroundEdge = Rgb(0x0A2123);

    /// <summary>The light behind a big number or the game's name.</summary>
    public static readonly SKColor Glow = Rgb(0x57AFA6);

    public static readonly SKColor Surface = Rgb(0x1C4648);
    public static readonly SKColor SurfaceLead = Rgb(0x2A5F61);
    public static readonly SKColor Raised = Rgb(0x245254);
    public static readonly SKColor Line = Rgb(0x2B5557);

    /// <summary>For areas that look lower than their surroundings, such as text fields.</summary>
    public static readonly SKColor Well = Rgb(0x0B2325);

    /// <summary>The colours of texts on green: main, supporting, faint.</summary>
    public static readonly SKColor Text = Rgb(0xFFF8E9);
    public static readonly SKColor Text2 = Rgb(0xBFD3CE);
    public static readonly SKColor Text3 = Rgb(0x96B3AE);

    public static readonly SKColor Ivory = Rgb(0xFFFAEE);
    public static readonly SKColor IvoryEdge = Rgb(0xC9B389);
    public static readonly SKColor Sand = Rgb(0xF3E6CB);

    /// <summary>The colours of texts on ivory: main and supporting.</summary>
    public static readonly SKColor Ink = Rgb(0x1C2E2D);
    public static readonly SKColor Ink2 = Rgb(0x55655F);

    public static readonly SKColor Accent = Rgb(0xFF8552);
    public static readonly SKColor Good = Rgb(0x62CE95);

    /// <summary>The background of good results on an ivory surface. Texts on this background are ivory.</summary>
    public static readonly SKColor GoodDeep = Rgb(0x17694A);
    public static readonly SKColor Bad = Rgb(0xC4334A);

    /// <summary>The background of bad results on a dark green surface.</summary>
    public static readonly SKColor BadBright = Rgb(0xE0566A);

    /// <summary>Lines and texts for bad results on a dark green surface.</summary>
    public static readonly SKColor BadLight = Rgb(0xFF8F9B);
    public static readonly SKColor Gold = Rgb(0xFFC84A);
    public static readonly SKColor Sky = Rgb(0x5FBFE0);

    public static readonly SKColor DoubleLetter = Rgb(0x1F7183);
    public static readonly SKColor TripleLetter = Rgb(0x2A4FA3);
    public static readonly SKColor DoubleWord = Rgb(0x8F5A08);
    public static readonly SKColor TripleWord = Rgb(0xA32A4C);

    public static readonly SKColor Scrim = Rgb(0x061618).WithAlpha(199);
    public static readonly SKColor Shadow = Rgb(0x041213);

    public static readonly SKColor ShadowOnIvory = Rgb(0x7A5424);

    public static SKColor Rgb(uint colour) => new(0xFF000000 | colour);
}
