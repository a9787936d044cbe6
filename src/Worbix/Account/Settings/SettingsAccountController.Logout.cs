using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Account;

public sealed partial class SettingsAccountController
{
    internal const string ConsentKey = "HasShownCMP";

    public void LogoutClicked()
    {
        if (_loading)
        {
            return;
        }
        if (Locator.FindReference<EmailRequesterManager>()?.ShouldShowLogOutPopup() == true)
        {
            Views.OpenViewOnClick(typeof(RequestEmailViewController), RequestEmailPopupConfig.LogoutAccount);
        }
        else
        {
            Loading(true);
            _logOut.WaitFor(LogOut()).LogFailure();
        }
    }

    /// <param name="isEverywhere">See <see cref="ServerChoice.LogOut"/>.</param>
    public static async Task LogOut(bool isEverywhere = true)
    {
        ServerChoice.LogOut(isEverywhere);
        if (Outside.SocialNetwork.Account is not null)
        {
            FacebookIntegration.Instance?.FacebookLogOut();
        }
        await Skylance.Instance!.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true);
        OnLogoutCompleted();
    }

    public static void OnLogoutCompleted()
    {
        DeletePreferences();
        GameResultData.Instance!.ResetGameResultData();
        ViewNavigationManager.Initialized = false;
        SignalBroker.Default.Publish(new Signals.OnUserLogOut());
        SignalBroker.Default.Clear();
        Host.Current.Scenes.Load(IntroScene.Name);
    }

    /// <summary>
    /// Deletes everything that the device has stored about the player. Three values stay, because they belong to the device: the answer about
    /// advertising, the id by which the server recognises guests, and the shape of the window.
    /// </summary>
    internal static void DeletePreferences()
    {
        var (consent, device, rotation) = (Preferences.GetInt(ConsentKey), AppUtils.GetDeviceId(), OrientationHelper.GetRotationSetting());
        Preferences.DeleteAll();
        Preferences.SetInt(ConsentKey, consent);
        Preferences.SetText(UtilsStub.DeviceIdKey, device);
        OrientationHelper.SetRotationSetting(rotation);
        Preferences.Save();
    }
}
