/*
 * Opens when GamePausePermissionManager raises OnPauseInfoDisplayed, and closes with either
 * answer. Accepting asks the device for the permission, while the other ways out report "later" to
 * the manager.
 */
namespace Worbix.Account;

/// <summary>Asks for the device's permission to pause the round during phone calls.</summary>
public sealed class GamePausePopupController : ScreenBase
{
    public GamePausePopupController() => this.With(
        Scrim(OnCancelClicked),
        Popup(
            Crest(Icons.Pause, Tone.Accent),
            Heading(Localize("GAME_PAUSE_POPUP_TITLE")),
            Paragraph(Localize("GAME_PAUSE_POPUP_BODY"), Alignment.UpperCentre),
            Buttons(Button(Localize("Later"), OnLaterClicked), PrimaryButton(Localize("GAME_PAUSE_POPUP_ACCEPT"), OnAcceptClicked))));

    public void Open() => Navigation.Push(Controller);

    public void OnAcceptClicked()
    {
        // Stored before the device asks, so the key is set whatever the player answers there.
        FilePersistantManager.SetKeyOnValue("neverShowReadPhoneStatePermissionAgain");
        PermissionUtils.RequestPermission(PermissionType.READ_PHONE_STATE);
        Navigation.Pop();
    }

    public void OnLaterClicked()
    {
        GamePausePermissionManager.ShowPopupLaterClicked();
        Navigation.Pop();
    }

    public void OnCancelClicked() => OnLaterClicked();

    protected override void OnCreated() => GamePausePermissionManager.OnPauseInfoDisplayed += Open;

    /// <summary>
    /// The event is static and would otherwise keep the destroyed popup alive and go on calling
    /// Open.
    /// </summary>
    protected override void OnDestroyed() => GamePausePermissionManager.OnPauseInfoDisplayed -= Open;
}
