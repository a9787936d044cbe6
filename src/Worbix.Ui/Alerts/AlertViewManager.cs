namespace Worbix.Ui;

/// <summary>
/// Shows alerts one at a time, in the order of the requests. An alert that answers the player comes first, and at once, except during a round. All
/// other alerts wait until they don't disturb the player: <see cref="NavigationManager.WhenCalm"/>.
/// </summary>
public sealed class AlertViewManager : Singleton<AlertViewManager>
{
    /// <summary>The alerts to show, in order. The alert on the screen stays in this list until it is closed.</summary>
    private readonly List<AlertViewNew> _alertViewQueue = [];
    private SceneObject? _alertViewParentTransform;

    /// <summary>The field in which the player was writing when an alert came.</summary>
    private TextField? _edited;

    public static event Action? OnAlertWillShow;

    public static event Action<AlertViewNew>? OnAlertShown;

    public static event Action<AlertViewNew>? OnAlertWillHide;

    public static event Action? OnAlertHidden;

    static AlertViewManager() => Host.Resetting += static () =>
        (OnAlertWillShow, OnAlertShown, OnAlertWillHide, OnAlertHidden) = (null, null, null, null);

    public Template<AlertViewNew> GameResultPopupTemplate { get; } = new(static () => new GameResultAlertView());

    public Template<AlertViewNew> ConfirmationPopupTemplate { get; } = new(static () => new MessageChoiceAlertView());

    public Template<AlertViewNew> NoChoicePopupTemplate { get; } = new(static () => new SingleButtonAlertView());

    public AlertViewNew? CurrentAlert { get; private set; }

    public bool IsShowingAlert => CurrentAlert.IsAlive();

    public void Show(Template<AlertViewNew> alertToShow, AlertViewData? data = null)
    {
        _alertViewQueue.Add(CreateAndSetup(alertToShow, data));
        TryShowNext();
    }

    /// <summary>Puts the alert before all waiting alerts. The alert on the screen stays.</summary>
    public void ShowFirst(Template<AlertViewNew> alertToShow, AlertViewData? data = null)
    {
        _alertViewQueue.Insert(0, CreateAndSetup(alertToShow, data));
        TryShowNext();
    }

    public AlertViewNew CreateAndSetup(Template<AlertViewNew> alertToShow, AlertViewData? data)
    {
        if (!_alertViewParentTransform.IsAlive())
        {
            _alertViewParentTransform = Host.Current.Scenes.Find("PopupCanvas")
                ?? throw new InvalidOperationException("The scene has no 'PopupCanvas' to show alerts on.");
        }
        var alert = alertToShow.Create(_alertViewParentTransform, isActive: false);
        alert.Init(data ?? new AlertViewData());
        return alert;
    }

    /// <summary>True if this message is on the screen or in the queue.</summary>
    public bool IsSaying(string title, string body) =>
        _alertViewQueue.Exists(alert => alert.IsAlive() && alert is SingleButtonAlertView message && message.Says(title, body));

    public void TryShowNext()
    {
        if (IsShowingAlert)
        {
            return;
        }
        // Some alerts may have been destroyed together with their scene.
        _alertViewQueue.RemoveAll(static alert => !alert.IsAlive());
        if ((_alertViewQueue.Find(static alert => alert.IsAskedFor) ?? _alertViewQueue.FirstOrDefault()) is not { } next)
        {
            return;
        }
        // Before the login there is no navigation. Then every alert answers the player.
        if (Locator.FindReference<ViewNavigationManager>() is { } navigation && !(next.IsAskedFor ? !navigation.IsPlaying : navigation.IsWelcome))
        {
            navigation.WhenCalm(TryShowNext);
            return;
        }
        CurrentAlert = next;
        _edited = Host.Current.Keyboard.Focus as TextField ?? _edited;
        next.OnWillShow += static () => OnAlertWillShow?.Invoke();
        next.OnShown += static alert => OnAlertShown?.Invoke(alert);
        next.OnWillHide += static alert => OnAlertWillHide?.Invoke(alert);
        next.OnHidden += () => Hidden(next);
        next.Show();
    }

    public void DismissCurrentAlert()
    {
        if (IsShowingAlert)
        {
            CurrentAlert!.Dismiss();
        }
    }

    private void Hidden(AlertViewNew alert)
    {
        _alertViewQueue.Remove(alert);
        CurrentAlert = null;
        OnAlertHidden?.Invoke();
        TryShowNext();
        if (!IsShowingAlert)
        {
            GiveCursorBack();
        }
    }

    /// <summary>Gives the cursor back to the field in which the player was writing, unless the alert has led to another screen.</summary>
    private void GiveCursorBack()
    {
        if (Host.Current.Keyboard.Focus is null && _edited is { IsUsable: true, IsActiveAndEnabled: true } field && Pointer.Reaches(field.Object))
        {
            field.Focus();
        }
        _edited = null;
    }
}
