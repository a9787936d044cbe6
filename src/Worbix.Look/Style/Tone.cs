using static Worbix.Look.Palette;

namespace Worbix.Look;

/// <summary>The colours of one surface: its face from top to bottom, its lower edge, and its text.</summary>
/// <param name="TopLight">How strongly the upper rim shines, 0 to 1.</param>
public sealed record Tone(SKColor Top, SKColor Face, SKColor Edge, SKColor Label, float TopLight = 0.45f)
{
    /// <summary>For the primary button of a screen, and for small marks on things that belong to the player or have the focus.</summary>
    public static readonly Tone Accent = new(Rgb(0xFFA073), Palette.Accent, Rgb(0xBF4D27), Rgb(0x2B1008));

    /// <summary>For secondary buttons and other things to press, if they lie on a green surface.</summary>
    public static readonly Tone Second = new(Rgb(0x3A7577), Rgb(0x2F6668), Rgb(0x1A4244), Text, 0.16f);

    /// <summary>For things that need attention now: the player's turn, the selected tab or row, toasts.</summary>
    public static readonly Tone Ivory = new(Palette.Ivory, Rgb(0xF7EBD3), IvoryEdge, Ink, 0.9f);

    public static readonly Tone Popup = new(Rgb(0xFFFCF4), Rgb(0xFAF0DC), IvoryEdge, Ink, 0.9f);

    /// <summary>For secondary buttons and other things to press, if they lie on an ivory surface.</summary>
    public static readonly Tone Sand = new(Palette.Sand, Rgb(0xEBDCBB), Rgb(0xBFA877), Ink, 0.6f);

    public static readonly Tone Good = new(Rgb(0x8EE2B4), Palette.Good, Rgb(0x2B8459), Rgb(0x06281A));

    /// <summary>For good results that are shown on an ivory surface.</summary>
    public static readonly Tone GoodDeep = new(Palette.GoodDeep, Palette.GoodDeep, Palette.GoodDeep, Palette.Ivory);

    public static readonly Tone Bad = new(Rgb(0xCF4156), Palette.Bad, Rgb(0x82182B), Rgb(0xFFF4EE), 0.3f);

    /// <summary>A word that was found before.</summary>
    public static readonly Tone Seen = new(Rgb(0xC4DAE3), Rgb(0x9DC0CF), Rgb(0x587F91), Rgb(0x12303C));

    /// <summary>For winning, coins, levels, personal bests, the leader and events. Buttons never have this colour.</summary>
    public static readonly Tone Gold = new(Rgb(0xFFDE8A), Palette.Gold, Rgb(0xB57A12), Rgb(0x3A2500));

    /// <summary>For chips (the currency of team games), for teams, and for the opponent's part of bars.</summary>
    public static readonly Tone Sky = new(Palette.Sky, Palette.Sky, Rgb(0x2A7FA0), Rgb(0x06303F));

    public static readonly Tone Dark = new(Ink, Ink, Ink, Text);

    public static readonly Tone Disabled = new(Rgb(0x1D4244), Rgb(0x1D4244), Rgb(0x1D4244), Rgb(0x94B0AC), 0);

    public static readonly Tone DisabledOnIvory = new(Palette.Sand, Palette.Sand, Palette.Sand, Rgb(0x716549), 0);
}
