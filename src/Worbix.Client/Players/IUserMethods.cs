namespace Worbix.Client;

/// <summary>The login, for all other modules. A game may bring a module of its own for it.</summary>
public interface IUserMethods
{
    /// <summary>Raised when the local records are up to date.</summary>
    event Action<LoginResult>? OnLoginSuccess;

    event Action<Exception>? OnLoginError;

    event Action? OnLoggedOut;

    /// <summary>The device knows no player, so somebody must register. A late listener is called at once.</summary>
    event Action OnRegistrationRequired;

    /// <summary>The device belongs to several accounts; a listener logs in with the chosen one.</summary>
    event Action<List<SessionUserAndWallet>>? OnUserSelectionRequired;

    /// <summary>Registration is needed, but no listener has been told yet.</summary>
    bool RegistrationRequired { get; set; }

    bool HasLocalUserData { get; }

    /// <summary>Logs in the player whom the device remembers, or asks the server whose device this is.</summary>
    void LoginOrRegister();

    void TryRaiseOnRegistrationRequired();

    /// <summary>0 when nobody is known.</summary>
    long GetUserId();

    string? GetFirebaseToken();

    Task RequestRegisterPushId(string firebaseToken);

    Task RequestUnregisterPushId(string firebaseToken);

    Task<UserList> RequestReadUsers(List<string> userIds);
}
