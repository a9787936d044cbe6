using System.Reflection;

namespace Worbix.Engine;

/// <summary>Information about the program and the computer, and methods that open links or use the clipboard.</summary>
public static class App
{
    static App() => Host.Resetting += static () =>
    {
        Desktop = new Desktop();
        (Language, Country) = Desktop.Locale;
        TargetFrameRate = 60;
    };

    public static string ProductName { get; set; } = typeof(App).Assembly.GetCustomAttribute<AssemblyProductAttribute>()!.Product;

    public static string Version { get; set; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>The folder for the player's data. The program sets it before it opens its window.</summary>
    public static string DataPath { get; set; } = "";

    /// <summary>The folder for files that may be deleted at any time.</summary>
    public static string CachePath { get; set; } = "";

    /// <summary>The desktop's language as a two-letter code.</summary>
    public static string Language { get; set; } = "en";

    /// <summary>The desktop's country as a two-letter code; empty when it is unknown.</summary>
    public static string Country { get; set; } = "US";

    /// <summary>The name of the graphics card; empty when the processor draws.</summary>
    public static string GraphicsCard { get; internal set; } = "";

    public static string Clipboard
    {
        get => Desktop.Clipboard;
        set => Desktop.Clipboard = value;
    }

    /// <summary>Has no effect, because a window always runs at 60 frames a second.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    internal static Desktop Desktop { get; private set; } = new();

    /// <summary>Opens a link in the desktop's own program; only absolute http, https and mailto addresses.</summary>
    public static bool OpenLink(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var link)
            && (link.Scheme == Uri.UriSchemeHttp || link.Scheme == Uri.UriSchemeHttps || link.Scheme == Uri.UriSchemeMailto))
        {
            return Desktop.Open(link);
        }
        Log.Warning($"Only complete web and mail addresses are opened, not '{address}'.");
        return false;
    }

    /// <summary>Marks the game in the taskbar, because something has happened while the player works in another window.</summary>
    public static void AskForAttention() => Desktop.AskForAttention();

    public static void ResizeWindow(int pixelWidth, int pixelHeight) => Desktop.Resize(pixelWidth, pixelHeight);

    /// <summary>Connects the game to a real desktop, and uses the desktop's language.</summary>
    internal static void RunOn(Desktop desktop)
    {
        Desktop = desktop;
        (Language, Country) = desktop.Locale;
    }
}
