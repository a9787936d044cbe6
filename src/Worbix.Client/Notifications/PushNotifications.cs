namespace Worbix.Client.Notifications;

/// <summary>
/// Sends the game server the device's address for push messages. If nobody is logged in, this happens at the next login. Needs a
/// <see cref="FirebaseMessaging"/> on the same scene object.
/// </summary>
public sealed class PushNotifications : BehaviourBase
{
    private readonly CompositeDisposable _subscriptions = new();
    private string? _fireBaseToken;
    private bool _sendToken;

    /// <summary>Sends the device's address to the server.</summary>
    public Action<string> RegisterPushId { get; init; } = static token => Backend.Player.RegisterPushId(token);

    protected override void OnCreated()
    {
        Get<FirebaseMessaging>()!.OnTokenUpdated += OnTokenUpdated;
        SignalBroker.Default.Listen<Signals.OnUserLogIn>(_ => OnLogin()).AddTo(_subscriptions);
    }

    protected override void OnDestroyed() => _subscriptions.Dispose();

    private void OnTokenUpdated(string token)
    {
        _fireBaseToken = token;
        if (CoreSessionPlayerPersistedData.Instance.GetUserId() != 0)
        {
            RegisterPushId(token);
        }
        else
        {
            _sendToken = true;
        }
    }

    private void OnLogin()
    {
        if (_sendToken)
        {
            RegisterPushId(_fireBaseToken!);
        }
    }
}
