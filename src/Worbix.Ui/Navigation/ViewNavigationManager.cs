using System.Collections;

namespace Worbix.Ui;

/// <summary>The navigation manager of the main scene. It also updates the header, and delays other screens during advertisements.</summary>
public sealed class ViewNavigationManager : NavigationManager
{
    /// <summary>In seconds. If no code unlocks the navigation, the navigation unlocks itself after this time.</summary>
    private const float LongestLock = 5;

    /// <summary>In seconds. The player's data is refreshed this often, because another device may have changed it.</summary>
    private const float ReadingFrequency = 10;

    private IDisposable? _subscription;
    private bool _isAdvertised;

    static ViewNavigationManager() => Host.Resetting += static () => Initialized = false;

    public static bool Initialized { get; set; }

    /// <summary>True for a new player, whose game starts with the introduction. The value is stored, so this is also true after a restart.</summary>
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

    /// <summary>If help, a popup or an advert covers the screens, sends the back key there. Returns true if it was used.</summary>
    public Func<bool>? CoverTakesBackKey { get; init; }

    /// <summary>Returns true if something covers the screens and needs the back key.</summary>
    public Func<bool>? HasCover { get; init; }

    /// <summary>Starts the introduction for a new player.</summary>
    public Action? Welcome { get; init; }

    protected override bool IsCovered => base.IsCovered || _isAdvertised || HasCover?.Invoke() == true;

    /// <inheritdoc cref="NavigationManager.WhenCalm"/>
    /// <remarks>Before the login there is no navigation. The action then runs at once.</remarks>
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

    /// <summary>The game may stay open for a long time, so the player's account is read again regularly. Rounds aren't interrupted.</summary>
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
            // The first screen is only shown now if the introduction doesn't cover it.
            first?.Alpha = IsOnScreen(rootViewController!) ? 1 : 0;
        }
    }

    /// <summary>If lockNav is true, pushes and pops wait until the lock is released. After a few seconds, it releases itself.</summary>
    public void LockNavigation(bool lockNav)
    {
        IsRunningAction = lockNav;
        CancelInvoke(Unlock);
        if (lockNav)
        {
            Invoke(Unlock, LongestLock);
        }
    }

    private void Unlock() => IsRunningAction = false;

    public void OnInterstitialOpen()
    {
        _isAdvertised = true;
        LockNavigation(true);
    }

    public void OnInterstitialClose()
    {
        _isAdvertised = false;
        LockNavigation(false);
    }

    /// <summary>Unlike other adverts, a video doesn't lock the navigation: the popup that offered the video may still have to close.</summary>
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
        header.Object.FadeWithScreen(screen.CoversHeader ? 0 : 1);
    }

    /// <summary>Called by a back button on the screen.</summary>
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
