/*
 * Connects the settings screen to the stored settings and to the views behind its rows. Before the
 * screen shows, Show copies the current state into the switches and records it for tracking. Each
 * switch writes its change at once through its handler. When the screen is about to hide, the
 * tracking compares the old and new state, and the preferences are saved.
 */
using Worbix.Events;
using Worbix.Help;

namespace Worbix.Account;

/// <summary>The game's settings, and links to the player's account, to help and to other people.</summary>
public sealed partial class SettingsMobileController : ScreenBase
{
    protected override void OnCreated()
    {
        Controller.OnWillShow += Show;
        ShowAndFollow(ShowName);
        ShowAndFollow(_widgetsController.Refresh);
        Controller.OnShown += static () => AchievementHelper.ShowAchievementDetailPopup(0);
        Controller.OnWillHide += SettingsViewTracking.OnExitSettingsScreen;
        Controller.OnWillHide += Preferences.Save;
    }

    public void Open() => Navigation.Push(Controller);

    /// <summary>
    /// The switches are set without events. Otherwise, merely opening the screen would run their
    /// handlers and write the settings again.
    /// </summary>
    private void Show()
    {
        _landscapeModeButton.SetActive(OrientationHelper.IsLandscapeEnabled);
        _landscapeToggle.SetWithoutEvent(OrientationHelper.GetRotationSetting() == ScreenRotationSetting.AutoRotate);
        _soundToggle.SetWithoutEvent(FilePersistantManager.IsSoundOn());
        _hostToggle.SetWithoutEvent(ServerState.IsOpen);
        ShowDestinations();
        // Takes the snapshot that OnExitSettingsScreen compares with, so it has to run before the
        // player can change anything.
        SettingsViewTracking.OnEnterSettingsScreen();
    }

    /// <summary>
    /// Public because the account screen calls it after the player has changed their name.
    /// </summary>
    public void ShowName() => _accountSettings.Text = Localize("Currently logged in as X", Backend.Player.corePlayerData.GetUserNameStripped());

    /// <summary>
    /// Reads the switch, which already has its new position when this is called.
    /// </summary>
    public void OnRotationButtonClicked() => OrientationHelper.SetRotationSetting(
        _landscapeToggle.IsOn ? ScreenRotationSetting.AutoRotate : ScreenRotationSetting.PortraitOnly);

    /// <summary>
    /// Stores the choice for later and also changes the running sound player. With only one of the
    /// two, the stored and the audible state would differ.
    /// </summary>
    public void OnSoundButtonClicked(bool isOn)
    {
        if (isOn)
        {
            FilePersistantManager.SetSoundOn();
            SoundPlayer.soundPlayerInstance.UnMute();
        }
        else
        {
            FilePersistantManager.SetSoundOff();
            SoundPlayer.soundPlayerInstance.Mute();
        }
    }

    /// <summary>
    /// Does nothing if no function is set. The switch doesn't wait for the call; a failure is
    /// logged.
    /// </summary>
    private void LetFriendsIn(bool areWelcome) => ServerState.LetFriendsIn?.Invoke(areWelcome).LogFailure();

    public void onClickAccountSettings() => Views.OpenViewOnClick(AccountView);

    public void onClickNotificationsSettings() => Views.OpenViewOnClick(NotificationView);

    public void onClickBlockedUsers() => Views.OpenViewOnClick(BlockedUsersView);

    public void onClickAbout() => Views.OpenViewOnClick(AboutView);

    public void OpenPrivacyController() => TovCenter.DataManagement.Open(WorbixTovCenter.GameLanguage);

    public void onClickFollowUsOnTwitter() => Links.Open(GameLinks.TwitterPage);

    public void onClickSendWorbixToYourFriends()
    {
    }

    /// <summary>
    /// The second text comes after the player and device facts, so that players write their request
    /// at the end of the email.
    /// </summary>
    public void onClickSupport() => GameLinks.WriteToSupport("", "Please, describe your request (in English) below\n(type here):\n");

    public void onClickGiveUsRating() => Locator.FindReference<RateUsController>()?.Open();

    public void onClickTutorial()
    {
        // The achievement is updated even if there is no tutorial to open.
        Noob.UpdateNoobAchievement(Backend.Achievements);
        Locator.FindReference<TutorialController>()?.OpenView(isFirstTime: false);
    }

    /// <summary>
    /// Opens the same tutorial as onClickTutorial, but at the topic about levels.
    /// </summary>
    public void onClickLevelCoinsAndInk() => Locator.FindReference<TutorialController>()?.OpenView(isFirstTime: false, TutorialTopic.Levels);

    public void onClickNewTournaments() => Locator.FindReference<TournamentInfoSettingsController>()?.OpenView();
}
