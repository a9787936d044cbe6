using Worbix.Help;

namespace Worbix;

/// <summary>Opens web pages and new mails in the desktop's programs. Without such a program, copies the address and shows it.</summary>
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
        var copied = Localize("LINK_COPIED");
        if (TovCenter.IsOpen)
        {
            // The open help covers all messages of the game. So the text appears in the help's footer.
            var footer = TovCenter.HelpCenter.Navigation.FooterBar;
            (footer.TitleText, footer.BodyText) = (copied, address);
        }
        else
        {
            RectViewController.ShowMessage(copied, address);
        }
    }
}
