/*
 * Draws the settings screens on top of the main scene. An entry hands Showing an action, and
 * Showing puts sample values into the shared services and player data, builds the stage from them
 * and returns it. The action runs 0.2 seconds later through the stage's Invoke.
 */
using Worbix.Account;
using Worbix.Help;
using Worbix.Scenes;

namespace Worbix.Gallery;

internal static class SettingsGallery
{
    [Gallery("Settings")]
    public static Component Settings() => Showing(static _ => Locator.Get<SettingsMobileController>().Open());

    [Gallery("Settings, account")]
    public static Component Account() => Showing(static views => views.OpenViewOnClick(SettingsMobileController.AccountView));

    [Gallery("Settings, about")]
    public static Component About() => Showing(static views => views.OpenViewOnClick(SettingsMobileController.AboutView));

    private static Component Showing(Action<InstantiatedViews> open)
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        CoreSessionPlayerPersistedData.Instance.Set(new SessionUser { userId = 7, username = "Juniper", email = "juniper@example.com", avatarId = 5003 });
        // WidgetWordCount is owned here and goes into slot 1 on the next line, while
        // WidgetSpeedometer1 is owned without being put there.
        Backend.Player.InventoryData.Set([new Item { name = "WidgetWordCount", count = 1 }, new Item { name = "WidgetSpeedometer1", count = 1 }]);
        FilePersistantManager.SetWidgetSlot1("WidgetWordCount");
        TovCenterSettings.SupportEmailAddress = "help@example.com";
        TovCenterSettings.SocialSettings = new() { WebsiteAddress = "https://example.com/" };
        var stage = MainScene.Stage();
        stage.Invoke(() => open(Locator.Get<InstantiatedViews>()), 0.2f);
        return stage;
    }
}
