using System.Reflection;

namespace Worbix.Engine;

/// <summary>Facts about the program and its machine, and methods that use the desktop.</summary>
public static class App
{
    static App()
    {
        Host.Resetting += static () =>
        {
            Desktop = new Desktop();
            (Language, Country) = Desktop.Locale;
            TargetFrameRate = 60;
        };
    }

    public static string ProductName { get; set; } = typeof(App).Assembly.GetCustomAttribute<AssemblyProductAttribute>()!.Product;

    public static string Version { get; set; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>The folder for the player's data.</summary>
    public static string DataPath { get; set; } = "";

    /// <summary>The folder for files that may be deleted at any time.</summary>
    public static string CachePath { get; set; } = "";

    /// <summary>The desktop's language as a two-letter code.</summary>
    public static string Language { get; set; } = "en";

    /// <summary>The desktop's country as a two-letter code; empty when it is unknown.</summary>
    public static string Country { get; set; } = "US";

    /// <summary>The name of the graphics card; empty when the processor draws.</summary>
    public static string GraphicsCard { get; internal set; } = "";

    /// <summary>Always true. The server may run on this machine, so only a request can show whether it can be reached.</summary>
    public static bool IsOnline => true;

    public static string Clipboard
    {
        get => Desktop.Clipboard;
        set => Desktop.Clipboard = value;
    }

    /// <summary>
    /// How many pictures a second the running screen needs. A window ignores this and runs at 60, because it doesn't draw unchanged pictures again.
    /// </summary>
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

    /// <summary>Shows a player who works in other windows that something has happened here.</summary>
    public static void AskForAttention() => Desktop.AskForAttention();

    /// <summary>Resizes the window, as if the player had pulled at its edge.</summary>
    public static void ResizeWindow(int pixelWidth, int pixelHeight) => Desktop.Resize(pixelWidth, pixelHeight);

    /// <summary>
    /// Uses a real desktop. It brings the language and, unless the program has set them, the folders for the player's data and for cached files.
    /// </summary>
    internal static void RunOn(Desktop desktop)
    {
        Desktop = desktop;
        (Language, Country) = desktop.Locale;
        if (DataPath.Length == 0)
        {
            // For a new user of the computer, the folder may not exist yet.
            var userFolder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
            DataPath = Path.Combine(userFolder, ProductName);
        }
        if (CachePath.Length == 0)
        {
            CachePath = Path.Combine(DataPath, "Cache");
        }
    }
}
