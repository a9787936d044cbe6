using Worbix.Help;

namespace Worbix;

/// <summary>Opens pages and letters in the desktop's own programs. Where there are none, the player gets the address to take along.</summary>
public static class Links
{
    public static void Open(string address) => Open(address, address);

    public static void Write(string recipient, string subject, string body) =>
        Open($"mailto:{recipient}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}", recipient);

    private static void Open(string link, string address)
    {
        if (App.OpenLink(link))
        {
            return;
        }
        App.Clipboard = address;
        var copied = LocalizationManager.Localize("LINK_COPIED");
        if (TovCenter.IsOpen)
        {
            // The help lies over the game's messages.
            var footer = TovCenter.HelpCenter.Navigation.FooterBar;
            (footer.TitleText, footer.BodyText) = (copied, address);
        }
        else
        {
            RectViewController.ShowMessage(copied, address);
        }
    }
}
