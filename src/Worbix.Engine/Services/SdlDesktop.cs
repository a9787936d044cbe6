/*
 * Carries out the engine's desktop requests through SDL. A failed copy or link ends in a warning
 * in the log, not in an exception, and an unknown locale falls back to the base class. Window
 * requests go to the first window that SDL lists and do nothing when there is none.
 */
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>The real desktop, used through SDL.</summary>
internal sealed unsafe class SdlDesktop : Desktop
{
    public override (string Language, string Country) Locale
    {
        get
        {
            // The texts belong to SDL's list, which is freed on return, so they are copied first.
            // A language without a country gives an empty country.
            using var locales = SDL_GetPreferredLocales();
            return locales is { Count: > 0 }
                ? (Marshal.PtrToStringUTF8((nint)locales[0].language)!, Marshal.PtrToStringUTF8((nint)locales[0].country) ?? "")
                : base.Locale;
        }
    }

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL_SetClipboardText(value))
            {
                Log.Warning($"The text can't be copied: {SDL_GetError()}");
            }
        }
    }

    public override bool Open(Uri link)
    {
        if (SDL_OpenURL(link.AbsoluteUri))
        {
            return true;
        }
        Log.Warning($"The link can't be opened: {SDL_GetError()}");
        return false;
    }

    public override void AskForAttention()
    {
        using var windows = SDL_GetWindows();
        if (windows is { Count: > 0 })
        {
            // On macOS, the icon in the Dock would jump until the player comes.
            SDL_FlashWindow(windows[0], OperatingSystem.IsMacOS() ? SDL_FlashOperation.SDL_FLASH_BRIEFLY : SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        }
    }

    public override void Resize(int pixelWidth, int pixelHeight)
    {
        using var windows = SDL_GetWindows();
        if (windows is { Count: > 0 })
        {
            // SDL sizes windows in its own units, not in pixels: at density 2, 1600 by 1200 pixels
            // become 800 by 600. Fractions are cut off.
            var density = SDL_GetWindowPixelDensity(windows[0]);
            SDL_SetWindowSize(windows[0], (int)(pixelWidth / density), (int)(pixelHeight / density));
        }
    }

    public override SoundDevice? OpenSound() => SoundDevice.Open();
}
