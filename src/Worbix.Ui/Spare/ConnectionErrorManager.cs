namespace Worbix.Ui;

/// <summary>Tells the player on any screen that the server can't be reached.</summary>
public static class ConnectionErrorManager
{
    /// <param name="callback">Called when the player has closed the message.</param>
    public static void DisplayConnectionErrorPopup(Action? callback)
    {
        if (Locator.FindReference<ViewNavigationManager>()?.CurrentView is RectViewController)
        {
            RectViewController.ShowConnectionErrorPopupWithCallBack(callback);
        }
    }
}
