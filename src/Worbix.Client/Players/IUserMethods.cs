namespace Worbix.Client;

/// <summary>The part of <see cref="UserMethods"/> that other modules use.</summary>
public interface IUserMethods
{
    /// <summary>Raised after a login, when the player's data on the device is up to date.</summary>
    event Action<LoginResult>? OnLoginSuccess;

    event Action<Exception>? OnLoginError;

    event Action? OnLoggedOut;

    /// <summary>Raised when the device has no account, so the player must register. A listener that is added later is called at once.</summary>
    event Action OnRegistrationRequired;

    /// <summary>Raised when the device has several accounts. The listener lets the player choose an account, and logs in with it.</summary>
    event Action<List<SessionUserAndWallet>>? OnUserSelectionRequired;

    /// <summary>True if the player must register, but <see cref="OnRegistrationRequired"/> has no listener yet.</summary>
    bool RegistrationRequired { get; set; }

    bool HasLocalUserData { get; }

    /// <summary>Logs in with the stored account. If there is none, asks the server for the accounts of this device.</summary>
    void LoginOrRegister();

    void TryRaiseOnRegistrationRequired();

    /// <summary>Returns the player's id, or 0 if no player is stored.</summary>
    long GetUserId();

    string? GetFirebaseToken();

    Task RequestRegisterPushId(string firebaseToken);

    Task RequestUnregisterPushId(string firebaseToken);

    Task<UserList> RequestReadUsers(List<string> userIds);
}
