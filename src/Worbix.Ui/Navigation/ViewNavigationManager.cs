using System.Collections;

namespace Worbix.Ui;

/// <summary>The navigation manager of the main scene. It also updates the header, waits during advertisements, and passes on the back key.</summary>
public sealed class ViewNavigationManager : NavigationManager
{
    /// <summary>After this many seconds a lock ends by itself, in case nobody releases it.</summary>
    private const float LongestLock = 5;

    /// <summary>
    /// Seconds between two tries to refresh the player's data, which another device may have changed. Tries that come too early send no
    /// request.
    /// </summary>
    private const float ReadingFrequency = 10;

    private IDisposable? _subscription;
    private bool _isAdvertised;

    static ViewNavigationManager() => Host.Resetting += static () => Initialized = false;

    public static bool Initialized { get; set; }

    /// <summary>True for a player whose account was just made. The game then begins with the introduction, even after a restart.</summary>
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

    /// <summary>Passes the back key to what lies over the screens. Returns true if that has used the key.</summary>
    public Func<bool>? CoverTakesBackKey { get; init; }

    /// <summary>Whether something that takes the back key lies over the screens.</summary>
    public Func<bool>? HasCover { get; init; }

    /// <summary>Starts the introduction for a new player.</summary>
    public Action? Welcome { get; init; }

    protected override bool IsCovered => base.IsCovered || _isAdvertised || HasCover?.Invoke() == true;

    /// <inheritdoc cref="NavigationManager.WhenCalm"/>
    /// <remarks>Without a navigation, such as before the login, this shows it at once.</remarks>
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
        InvokeRepeating(RefreshPlayer, ReadingFrequency, ReadingFrequency);
    }

    protected override void OnDisabled() => _subscription?.Dispose();

    /// <summary>Runs on every screen, because the window may stay open on any of them.</summary>
    private void RefreshPlayer()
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
            // The first screen stays invisible until the introduction covers it. If nothing covers it, it is shown now.
            first?.Alpha = IsOnScreen(rootViewController!) ? 1 : 0;
        }
    }

    /// <summary>Holds back pushes and pops until the lock is released. It also ends by itself after a while.</summary>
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

    /// <summary>Doesn't lock the navigation, because the popup that offered the video may still have to close.</summary>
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
