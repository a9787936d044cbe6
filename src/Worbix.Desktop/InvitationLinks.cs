using System.ComponentModel;
using System.Diagnostics;
using Microsoft.Win32;
using Worbix.Engine;

namespace Worbix.Desktop;

/// <summary>Links that open the game from the web page of an invitation. Such a link is "worbix:", followed by the address of the page.</summary>
internal static class InvitationLinks
{
    private const string Scheme = "worbix";

    /// <summary>Makes the desktop open links that begin with "worbix:" with this program. On macOS, the app's Info.plist does that.</summary>
    /// <param name="icon">The file of the icon that Linux shows for the program.</param>
    public static void Register(string icon)
    {
        // During development, the process may be "dotnet", which can't open links.
        if (System.Environment.ProcessPath is not { } program || Path.GetFileNameWithoutExtension(program) == "dotnet")
        {
            return;
        }
        try
        {
            if (OperatingSystem.IsWindows())
            {
                using var scheme = Registry.CurrentUser.CreateSubKey($@"Software\Classes\{Scheme}");
                scheme.SetValue("URL Protocol", "");
                using var command = scheme.CreateSubKey(@"shell\open\command");
                command.SetValue("", $"\"{program}\" \"%1\"");
            }
            else if (OperatingSystem.IsLinux())
            {
                RegisterWithLinux(program, icon);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or Win32Exception)
        {
            Log.Warning($"Invitations may not open the game: {exception.Message}");
        }
    }

    private static void RegisterWithLinux(string program, string icon)
    {
        // Without a full desktop, xdg-open can't read quotes. So only a path that needs them has them.
        var command = program.All(static letter => char.IsLetterOrDigit(letter) || "/._-".Contains(letter)) ? program : $"\"{program}\"";
        var entry = $"""
            [Desktop Entry]
            Type=Application
            Name={App.ProductName}
            Exec={command} %u
            Icon={icon}
            StartupWMClass={App.ProductName}
            Terminal=false
            NoDisplay=true
            MimeType=x-scheme-handler/{Scheme};

            """;
        var folder = Path.Combine(System.Environment.GetFolderPath(System.Environment.SpecialFolder.LocalApplicationData), "applications");
        var path = Path.Combine(folder, $"{Scheme}-links.desktop");
        if (!File.Exists(path) || File.ReadAllText(path) != entry)
        {
            // If xdg-mime is missing, this line throws, and the file below isn't written. So the next start tries again to register the program.
            Process.Start("xdg-mime", ["default", Path.GetFileName(path), $"x-scheme-handler/{Scheme}"]).Dispose();
            Directory.CreateDirectory(folder);
            File.WriteAllText(path, entry);
            // Browsers in a sandbox, such as Ubuntu's Firefox, only find programs in the list that this command makes.
            Process.Start("update-desktop-database", [folder]).Dispose();
        }
    }
}
