using System.Collections;

namespace Worbix.Ui;

/// <summary>The navigation manager of the main scene: keeps the header in step, locks during advertisements, routes the back key.</summary>
public sealed class ViewNavigationManager : NavigationManager
{
    /// <summary>How long a forgotten lock can hold the player up.</summary>
    private const float LongestLock = 5;

    /// <summary>Seconds after which the player may have changed something on another device. The account knows when it was last read.</summary>
    private const float ReadingFrequency = 10;

    private IDisposable? _subscription;
    private bool _isAdvertised;

    static ViewNavigationManager() => Host.Resetting += static () => Initialized = false;

    public static bool Initialized { get; set; }

    /// <summary>An account was just made: the game explains itself first, at the next start if the player closes it meanwhile.</summary>
    public static bool FirstTimeUser
    {
        get => Preferences.GetInt("isNewPlayer") != 0;
        set
        {
            Preferences.SetInt("isNewPlayer", value ? 1 : 0);
            Preferences.Save();
        }
    }

    public HeaderController? m_headerController { get; set; }

    /// <summary>What lies over the screens takes the back key first. It tells whether it did.</summary>
    public Func<bool>? CoverTakesBackKey { get; init; }

    /// <summary>Whether something of that kind is open.</summary>
    public Func<bool>? HasCover { get; init; }

    /// <summary>Greets who has just made an account.</summary>
    public Action? Welcome { get; init; }

    protected override bool IsCovered => base.IsCovered || _isAdvertised || HasCover?.Invoke() == true;

    /// <inheritdoc cref="NavigationManager.WhenCalm"/>
    /// <remarks>A scene without navigation has nobody to disturb.</remarks>
    public static void InTurn(Action show)
    {
        if (Locator.FindReference<ViewNavigationManager>() is { } navigation)
        {
            navigation.WhenCalm(show);
        }
        else
        {
            show();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _subscription = SignalBroker.Default.Listen<Signals.OnUserLogOut>(_ => Object.DestroyNow());
        InvokeRepeating(AskForPlayer, ReadingFrequency, ReadingFrequency);
    }

    protected override void OnDisabled() => _subscription?.Dispose();

    /// <summary>His window may stand open, with the focus, on any screen.</summary>
    private void AskForPlayer()
    {
        if (!IsPlaying)
        {
            Backend.Player.TryRefreshData();
        }
    }

    protected override IEnumerator ShowRoot()
    {
        var first = rootViewController?.Object.GetOrAdd<Group>();
        first?.Alpha = FirstTimeUser ? 0 : 1;
        yield return base.ShowRoot();
        Initialized = true;
        if (FirstTimeUser)
        {
            yield return Wait.EndOfFrame;
            Welcome?.Invoke();
            // The first screen isn't seen before the welcome, unless there is none.
            first?.Alpha = IsOnScreen(rootViewController!) ? 1 : 0;
        }
    }

    /// <summary>Holds pushes and pops until it is released, by hand or by itself after a while.</summary>
    public void LockNavigation(bool lockNav)
    {
        IsRunningAction = lockNav;
        if (lockNav)
        {
            CancelInvoke(Unlock);
            Invoke(Unlock, LongestLock);
        }
    }

    private void Unlock() => IsRunningAction = false;

    public void OnInterstitialOpen()
    {
        _isAdvertised = true;
        LockNavigation(true);
    }

    public void OnInterstitialClose() => _isAdvertised = IsRunningAction = false;

    /// <summary>The player has asked for it: what he leaves for it still closes.</summary>
    public void OnVideoOpen() => _isAdvertised = true;

    public void OnVideoClose() => _isAdvertised = false;

    public override void InvokePushOnViewController(ViewController viewController)
    {
        base.InvokePushOnViewController(viewController);
        if (viewController is not RectViewController { isModal: false } screen || m_headerController is not { } header)
        {
            return;
        }
        if (!screen.CoversHeader)
        {
            header.SetLocalizedTitle(screen.HeaderTitle, screen.IsTitleName);
            header.EnableButtons(screen.HeaderButtons);
        }
        header.Object.KillTweens();
        header.Object.FadeTo(screen.CoversHeader ? 0 : 1, Motion.Screen).With(Motion.Out);
    }

    /// <summary>For a back button on the screen.</summary>
    public void OnBackPressed() => base.HandleBackKey();

    protected override void HandleBackKey()
    {
        if (CoverTakesBackKey?.Invoke() != true)
        {
            base.HandleBackKey();
        }
    }

    public string GetStackOfViewControllersAsString() =>
        string.Concat(ViewControllerStack.Select(static view => "/" + view.Object.Name));
}
