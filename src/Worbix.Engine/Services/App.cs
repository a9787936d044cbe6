namespace Worbix.Engine;

/// <summary>Facts about the program and the machine it runs on, and what it can ask of the desktop.</summary>
public static class App
{
    public static string ProductName { get; set; } = "Worbix";

    public static string Version { get; set; } = "1.0.0";

    /// <summary>Where the player's data lives.</summary>
    public static string DataPath { get; set; } = "";

    /// <summary>Where files may be thrown away.</summary>
    public static string CachePath { get; set; } = "";

    /// <summary>The desktop's language as a two-letter code.</summary>
    public static string Language { get; set; } = "en";

    public static bool IsOnline => true;

    public static string Clipboard { get; set; } = "";

    /// <summary>A hint: 15, 30 or 60 pictures a second.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Opens a link in the desktop's own program; only absolute http, https and mailto addresses.</summary>
    public static bool OpenLink(string address) => false;
}
