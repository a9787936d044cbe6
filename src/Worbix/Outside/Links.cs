namespace Worbix;

/// <summary>Opens pages in the desktop's browser. Where there is none, the player gets the address to take along.</summary>
public static class Links
{
    public static void Open(string address)
    {
        if (!App.OpenLink(address))
        {
            App.Clipboard = address;
            RectViewController.ShowMessage(LocalizationManager.Localize("LINK_COPIED"), address);
        }
    }
}
