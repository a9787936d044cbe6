/*
 * Ties push messaging to the player's session: login attaches two handlers to the events of
 * FirebaseMessagingWrapper, and logout detaches them. The outer module only forwards its calls to
 * the inner one, which remembers whether it is subscribed. In between, messages go to the client
 * push handler, and new tokens go to the server.
 */
namespace Worbix.Client;

/// <summary>Receives push messages while a player is logged in.</summary>
public sealed class FirebaseModule : SkylanceMethods
{
    public FirebaseMessagingModule FirebaseMessagingModule { get; init; } = new();

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        FirebaseMessagingModule.Init(parameters);
    }

    public override void OnLogin(LoginResult loginResult) => FirebaseMessagingModule.OnLogin(loginResult);

    public override void OnLogout(bool clearPersistence) => FirebaseMessagingModule.OnLogout(clearPersistence);
}

/// <summary>Passes the server's push messages on to the game, and sends the server this device's address for push messages.</summary>
public sealed class FirebaseMessagingModule : SkylanceMethods
{
    private bool _subscribed;

    public override void OnLogin(LoginResult loginResult) => Subscribe();

    public override void OnLogout(bool clearPersistence) => Unsubscribe();

    public void Subscribe()
    {
        // A second login without a logout would otherwise attach both handlers again, and each
        // message would be handled twice.
        if (_subscribed)
        {
            return;
        }
        _subscribed = true;
        FirebaseMessagingWrapper.OnMessageReceived += OnMessageReceived;
        FirebaseMessagingWrapper.OnTokenReceived += OnTokenReceived;
    }

    /// <summary>
    /// Removing a handler that isn't attached does nothing, so this may run without an earlier
    /// Subscribe.
    /// </summary>
    public void Unsubscribe()
    {
        _subscribed = false;
        FirebaseMessagingWrapper.OnMessageReceived -= OnMessageReceived;
        FirebaseMessagingWrapper.OnTokenReceived -= OnTokenReceived;
    }

    private void OnTokenReceived(object? sender, string token)
    {
        // A token equal to the stored one causes no request.
        if (Services.UserMethods.GetFirebaseToken() != token)
        {
            Services.UserMethods.RequestRegisterPushId(token).LogFailure();
        }
    }

    private void OnMessageReceived(object? sender, PushMessage message) =>
        new FirebaseClientPushReceiver(Services.ClientPushHandler).OnFirebaseMessage(message.Data, message.MessageId);
}
