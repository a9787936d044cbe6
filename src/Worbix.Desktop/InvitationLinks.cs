using System.ComponentModel;
using System.Diagnostics;
using System.Text.RegularExpressions;
using Microsoft.Win32;
using Worbix.Engine;
using Worbix.Lobby;

namespace Worbix.Desktop;

/// <summary>
/// The page of an invitation opens the game by a link such as "worbix:0123456789abcdef". Any page can have such links, so nothing but
/// who invites is taken from them.
/// </summary>
internal static partial class InvitationLinks
{
    /// <summary>In bytes.</summary>
    public const int MaxLength = 64;

    private const string Scheme = "worbix";

    public static void Open(string link)
    {
        if (Form().Match(link) is { Success: true } match)
        {
            MainViewController.OpenInvitation(match.Groups[1].Value);
        }
    }

    /// <summary>Tells the player's desktop who opens them. On macOS only an app bundle could do that; there he pastes the page's address.</summary>
    public static void Register()
    {
        // Started by its developers, the program may be "dotnet".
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
                RegisterWithLinux(program);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or Win32Exception)
        {
            Log.Warning($"Invitations can't open the game: {exception.Message}");
        }
    }

    private static void RegisterWithLinux(string program)
    {
        var entry = $"""
            [Desktop Entry]
            Type=Application
            Name={App.ProductName}
            Exec="{program}" %u
            NoDisplay=true
            MimeType=x-scheme-handler/{Scheme};

            """;
        var folder = Path.Combine(System.Environment.GetFolderPath(System.Environment.SpecialFolder.LocalApplicationData), "applications");
        var path = Path.Combine(folder, $"{Scheme}-links.desktop");
        if (!File.Exists(path) || File.ReadAllText(path) != entry)
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(path, entry);
            Process.Start("xdg-mime", ["default", Path.GetFileName(path), $"x-scheme-handler/{Scheme}"]).Dispose();
        }
    }

    [GeneratedRegex("^worbix:([0-9a-f]{16})$")]
    private static partial Regex Form();
}
