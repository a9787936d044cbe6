using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Decides when players are asked for an email address, if they have none yet.</summary>
public sealed class EmailRequesterManager : BehaviourBase
{
    public const string REWARD_ADD_EMAIL_PRODUCT_NAME = "AddEmailReward";

    private static PrivateUserStatePersistedData State => PrivateUserStatePersistedData.Instance;

    /// <summary>If the server can't send emails, or has no settings for this question, no player is asked for an email address.</summary>
    private static AskForEmailSettings Settings =>
        Outside.SendsEmail && Backend.Settings.GetSetting<AskForEmailSettings?>("AskForEmailSettings", Json.Read<AskForEmailSettings>, null) is { } settings
            ? settings
            : new();

    protected override void OnStarted() => SetCheckInTime();

    public bool HasEmail() => !string.IsNullOrWhiteSpace(Backend.Player.corePlayerData.GetEmail());

    public bool HasBeenRewarded() => Backend.Player.HasInventory(REWARD_ADD_EMAIL_PRODUCT_NAME);

    public bool ShouldShowLogOutPopup() => !HasEmail() && !HasBeenRewarded() && Settings.Enable;

    public bool ShouldShowTimedPopup()
    {
        var state = State.GetOrCreateNew().AskForEmailUserState;
        return !HasEmail()
            && Settings is { Enable: true } settings
            && state.CheckInTime is { } checkIn
            && (WallClock.UtcNow - checkIn).TotalDays
                >= (state.PopUpMode == PopUpType.NewUser ? settings.NewUserWaitingDays : settings.OldUserWaitingDays);
    }

    /// <summary>
    /// At registration or at the first start without an email address, starts the waiting time before the player is asked for an address.
    /// </summary>
    public void SetCheckInTime()
    {
        if (HasEmail() || !State.IsSet())
        {
            return;
        }
        if (ViewNavigationManager.FirstTimeUser)
        {
            CheckIn(PopUpType.NewUser);
        }
        else if (State.GetOrCreateNew().AskForEmailUserState.CheckInTime is null)
        {
            CheckIn(PopUpType.ExistingUser);
        }
    }

    /// <summary>Postpones the next question for an email address, because the player was just asked.</summary>
    public void UpdateCheckInTime() => CheckIn(PopUpType.ExistingUser);

    private static void CheckIn(PopUpType mode)
    {
        State.UpdateData(state => (state.AskForEmailUserState.PopUpMode, state.AskForEmailUserState.CheckInTime) = (mode, WallClock.UtcNow));
        Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
    }
}
