/*
 * Gives testers ways to change levels, rounds, the logged-in player and advertisements while the
 * game runs. DeveloperOptionRows reads the attributes, turns the members into rows of the console,
 * and calls the setters and methods. A stepped number goes through Step and then Store, which
 * saves it to Preferences and raises PropertyChanged so that its row redraws. Added experience
 * goes through AddExperience, and TellExperience handles the answer. The experience and
 * advertisement managers are looked up at the moment of use, and a missing one is skipped.
 */
using System.ComponentModel;
using System.Runtime.CompilerServices;
using Worbix.Account;
using Worbix.Ads;
using Worbix.Events;
using Worbix.Help;
using Worbix.Lobby;
using Worbix.Scenes;
using Worbix.Shop;
using Worbix.Wire;

namespace Worbix.Developer;

/// <summary>Options for testers. In the console, a number has buttons to raise and lower it, and a method has a button that calls it.</summary>
public sealed class DeveloperOptions : INotifyPropertyChanged
{
    private const string Levels = "Developer Tools Levels";
    private const string Tools = "Developer Tools";
    private const string Advertising = "Ad Tools";

    /// <summary>Enough to reach the highest level.</summary>
    private const int FullExperience = 1_050_000;

    /// <summary>
    /// These three lists are in rising order, so plus raises the value. Each contains the starting
    /// value of its property (0, 60 and 1), because Step looks up the current value in the list.
    /// </summary>
    private static readonly int[] Steps = [0, 5, 6, 10, 15, 20, 30, 41];
    private static readonly int[] Durations = [10, 30, 60, 120];
    private static readonly int[] ScoreMultipliers = [1, 2, 5, 10, 100, 1000];

    /// <summary>The achievements that <see cref="ShowNextAchievement"/> hasn't shown yet, each with its levels.</summary>
    private List<List<Achievement>> _achievements = [];
    /// <summary>
    /// The text that LoginWithAccountToken last accepted. It blocks a second login with the same
    /// text while the first is still reading the player, and ChangePlayer empties it once that
    /// succeeds.
    /// </summary>
    private string _accountToken = "";
    private bool _halfResolution;

    public static DeveloperOptions Current => OnePerGame<DeveloperOptions>.Instance;

    public event PropertyChangedEventHandler? PropertyChanged;

    // ---- levels

    /// <summary>Replaces the player's own level. With 0, the player keeps their own level.</summary>
    [DeveloperOption(Levels, 0)]
    public int OverrideLevel
    {
        get;
        // The field gets its new value before Store raises PropertyChanged, because the row
        // answers the event by reading this property.
        set => Store(field = Step(Steps, field, value), "developmentLevelOverride");
    }

    [DeveloperOption(Levels, 22)]
    public void Receive100Experience() => AddExperience(100);

    /// <summary>Gives the player the typed amount of experience.</summary>
    [DeveloperOption(Levels, 23, isTyped: true)]
    public int ReceiveExperience
    {
        get;
        // An assignment gives the amount again even if the number is the same as before. The
        // getter returns the last typed amount, not the player's experience.
        set => AddExperience(field = value);
    }

    /// <summary>
    /// Goes one point past the remaining amount: with 250 left, 251 are added. Without an
    /// ExperienceManager the sum is null, and ?? turns it into 0.
    /// </summary>
    [DeveloperOption(Levels, 24)]
    public void LevelUpOneLevel() => AddExperience(Experience?.GetRemainingXpToNextLevel() + 1 ?? 0);

    /// <summary>
    /// Adds the difference to the target: a player with 50,000 points gets 1,000,000.
    /// </summary>
    [DeveloperOption(Levels, 26)]
    public void ReachFullLevel() => AddExperience(FullExperience - Backend.Player.Experience);

    [DeveloperOption(Levels, 31)]
    public void RemoveExperience() => Experience?.RemoveExperience(1000, TellExperience);

    // ---- rounds

    [DeveloperOption(Tools, 1)]
    public int GameTimeInSeconds
    {
        get;
        set => Store(field = Step(Durations, field, value), "developmentGameTime");
    } = 60;

    [DeveloperOption(Tools, 5)]
    public int ScoreMultiplier
    {
        get;
        set => Store(field = Step(ScoreMultipliers, field, value), "developmentScoreMultiplier");
    } = 1;

    [DeveloperOption(Tools, 20)]
    public void ToggleAutoSolver()
    {
        // Any stored value other than 1 counts as off, so the press then stores 1.
        var isOn = Preferences.GetInt("AutoSolverEnable") != 1;
        Preferences.SetInt("AutoSolverEnable", isOn ? 1 : 0);
        Debug.Log($"AutSolver Enabled = {isOn}");
    }

    // ---- everything else

    /// <summary>Halves the window's size, or restores it.</summary>
    [DeveloperOption(Tools, 6)]
    public void ToggleResolution()
    {
        var screen = Host.Current.Screen;
        // Starts from the window's present size, so 1080 by 1920 becomes 540 by 960, and the next
        // press doubles that again. The flag flips afterwards, because both arguments depend on
        // its old value.
        App.ResizeWindow(_halfResolution ? screen.PixelWidth * 2 : screen.PixelWidth / 2, _halfResolution ? screen.PixelHeight * 2 : screen.PixelHeight / 2);
        _halfResolution = !_halfResolution;
    }

    [DeveloperOption(Tools, 7)]
    public void ShowLevelUpView()
    {
        CloseConsole();
        Locator.FindReference<LevelUpController>()?.Open(Backend.Player.GetCurrentLevel().level, true);
    }

    [DeveloperOption(Tools, 8)]
    public void ForceException()
    {
        var exception = new InvalidOperationException("Forced Test Exception");
        // Logged before the throw, since nothing after the throw would run. The exception is
        // reported directly and also travels up to the caller.
        CrashlyticsWrapper.LogException(exception);
        throw exception;
    }

    [DeveloperOption(Tools, 9)]
    public void TestShare() => PlatformUtils.Share(
        nameof(TestShare), Localize("TOURNAMENT_SHARE_PROMOTION_BODY", WxCoreUserWrapper.Default.GetUserNameStripped()));

    [DeveloperOption(Tools, 10)]
    public void RequestPermission()
    {
        CloseConsole();
        Locator.FindReference<GamePausePopupController>()?.Open();
    }

    [DeveloperOption(Tools, 11)]
    public void Set1MinuteNotification() =>
        LocalNotificationWrapper.ScheduleLocalNotification(WallClock.Now.AddMinutes(1), App.ProductName, "Local notifications work!");

    [DeveloperOption(Tools, 13)]
    public void ShowTournamentInfo()
    {
        CloseConsole();
        Locator.FindReference<TournamentInfoController>()?.OpenView();
    }

    [DeveloperOption(Tools, 15)]
    public void ShowSoloAnnouncement() => Show<SoloAnnouncementView>();

    [DeveloperOption(Tools, 16)]
    public void ShowStoreOffer() => Show<StoreOfferPopUpView>();

    [DeveloperOption(Tools, 19)]
    public void ShowFollowUsPopup() => Show<FollowUsView>();

    [DeveloperOption(Tools, 21)]
    public void DisplayTovCenter() => TrackingRequestManager.TryOpen(ATTPlacement.NewUser, null);

    /// <summary>Completes some levels of a few achievements, on this machine only. Then it shows these achievements, one after the other.</summary>
    [DeveloperOption(Tools, 27)]
    public void PretendReceiveAchievements()
    {
        var methods = Backend.Achievements;
        // OfType skips nulls, so a key without an achievement drops out here.
        _achievements = [.. new[] { GameAchievement.SWEETSIXTEEN, GameAchievement.BOOKWORM, GameAchievement.DABOMB }.Select(methods.GetAchievementForKey).OfType<List<Achievement>>()];
        foreach (var levels in _achievements)
        {
            // The upper bound of Next is exclusive, so of 3 levels the first 1, 2 or 3 are
            // completed.
            foreach (var level in levels.Take(Random.Shared.Next(1, levels.Count + 1)))
            {
                level.userAchievement.completed = true;
            }
        }
        ShowNextAchievement();
    }

    /// <summary>Logs in as the player whose token is typed.</summary>
    [DeveloperOption(Tools, 28, isTyped: true)]
    public string LoginWithAccountToken
    {
        get => _accountToken;
        set
        {
            // Spaces are dropped, and text of spaces alone is ignored. The comparison below uses
            // the text as typed, so the same token with other spacing counts as new.
            var token = value.Replace(" ", "");
            if (token.Length > 0 && value != _accountToken)
            {
                _accountToken = value;
                // A setter can't await, so the login goes on after the assignment has returned,
                // and its task is left to LogFailure.
                ChangePlayer(token.ToLowerInvariant()).LogFailure();
            }
        }
    }

    /// <summary>For each placement, logs how many advertisements it showed on the latest day on which it showed any.</summary>
    [DeveloperOption(Tools, 29)]
    public void PrintAdPlacementCounters()
    {
        if (Backend.Settings.GetSetting<AdsPlacements?>("AdPlacementConfig", Json.Read<AdsPlacements>, null) is { } placements)
        {
            new AdPlacementManager(placements).PrintCount();
        }
    }

    [DeveloperOption(Tools, 30)]
    public void ShowMaxAdsDebugger()
    {
        try
        {
            // A failure here is logged rather than passed on to the console's button.
            Outside.AdNetwork.ShowDebugger();
        }
        catch (Exception exception)
        {
            Debug.Log($"{exception}");
        }
    }

    [DeveloperOption(Tools, 40)]
    public void TestNativeCallReceiver()
    {
        // Logged before the reset, which would otherwise hide the state being tested.
        Debug.Log($"CallingState: {IncomingCallManager.IsCallingState()}");
        IncomingCallManager.ResetCallingState();
    }

    /// <summary>
    /// GetOrAdd finds the scanner of an earlier press on the console's object, so a second press
    /// stops the running scan instead of starting another beside it.
    /// </summary>
    [DeveloperOption(Tools, 41)]
    public void ScanSeeds() => ConsoleWindow.Instance?.Object.GetOrAdd<RandomSeedScanner>().Toggle();

    // ---- advertisements

    [DeveloperOption(Advertising, 0)]
    public void RequestBanner() => Advertisements?.ShowBanner("main");

    [DeveloperOption(Advertising, 1)]
    public void HideBanner() => Advertisements?.HideBanner();

    [DeveloperOption(Advertising, 2)]
    public void RequestInterstitial() => ShowInterstitial(AdPlacement.eventsummary);

    [DeveloperOption(Advertising, 3)]
    public void RequestNoAdsPopup() => ShowInterstitial(AdPlacement.noadspopup);

    [DeveloperOption(Advertising, 4)]
    public void RequestRewardedVideo()
    {
        CloseConsole();
        Advertisements?.AdsRewardedVideoManager?.ShowAd(AdsRewardedVideoManager.RewardedVideoXp);
    }

    /// <summary>Closes the console, because it would cover what is shown next.</summary>
    private static void CloseConsole() => ConsoleWindow.Instance?.ShowConsoleWindow(false);

    private static AdsManager? Advertisements => Locator.FindReference<AdsManager>();

    private static void ShowInterstitial(AdPlacement placement)
    {
        CloseConsole();
        Advertisements?.AdsInterstitialManager?.Load();
        Advertisements?.AdsInterstitialManager?.Show(placement, "developer cheat");
    }

    private static ExperienceManager? Experience => Locator.FindReference<ExperienceManager>();

    private static void AddExperience(int amount)
    {
        // The bar gets the amount at once. When the manager calls back, TellExperience updates the
        // bar again with 0 and closes the console.
        Locator.FindReference<LevelProgressBar>()?.UpdateProgressBar(amount);
        Experience?.AddExperience(amount, TellExperience, LevelUpController.LevelUpMode.Debug);
    }

    /// <summary>
    /// Called back after adding and after removing experience. If the answer's user is of another
    /// type, the cast gives null and the log shows no number.
    /// </summary>
    private static void TellExperience(SessionUserAndWallet answer)
    {
        Debug.Log($"User Experience increased to {(answer.user as WorbixSessionUser)?.userProgress?.userExperience}");
        Locator.FindReference<LevelProgressBar>()?.UpdateProgressBar(0);
        CloseConsole();
    }

    private void ShowNextAchievement()
    {
        // Takes one achievement off the front and passes this method on as the callback, so three
        // are shown in turn until the list is empty and the pattern no longer matches. The rest is
        // stored before Open, so that the callback can't show the same one again.
        if (_achievements is [var levels, .. var rest] && Locator.FindReference<AchievementDetailsController>() is { } details)
        {
            _achievements = rest;
            CloseConsole();
            details.Open(levels, ShowNextAchievement, 0);
        }
    }

    private static void Show<T>()
        where T : ViewBase
    {
        CloseConsole();
        Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(T));
    }

    private async Task ChangePlayer(string token)
    {
        // The new player is read before the logout. If that fails, the exception ends the method
        // here, and the present player stays logged in.
        var player = await Backend.Player.ReadUserWithAccountToken(token);
        _accountToken = "";
        CloseConsole();
        // This clears stored data, the cache and queued jobs, so it has to finish before the new
        // player's login begins.
        await Skylance.Instance!.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true);
        await Backend.Player.RequestLogin(player);
        SettingsAccountController.OnLogoutCompleted();
    }

    /// <summary>The console asks for the current value plus or minus 1. This returns the next or the previous value of the list instead.</summary>
    private static int Step(int[] values, int current, int wanted)
    {
        // At 60 in Durations, plus asks for 61: 2 + 61 - 60 = 3, which is 120. At 120 the index
        // would be 4, past the end, so the value stays.
        var index = Array.IndexOf(values, current) + wanted - current;
        return index >= 0 && index < values.Length ? values[index] : current;
    }

    /// <summary>
    /// The compiler fills in name with the member that calls Store. The console's row compares it
    /// with its property's name, so the call has to stand in the setter itself, or the row isn't
    /// redrawn.
    /// </summary>
    private void Store(int value, string key, [CallerMemberName] string name = "")
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
        PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(name));
    }
}

/// <summary>Shows a member of <see cref="DeveloperOptions"/> in the console.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class DeveloperOptionAttribute(string category, int sort, bool isTyped = false) : Attribute
{
    public string Category { get; } = category;

    /// <summary>
    /// Rows of a category stand in rising order of this number, and gaps don't matter.
    /// </summary>
    public int Sort { get; } = sort;

    /// <summary>True if the developer types the value in. Other values are changed step by step.</summary>
    public bool IsTyped { get; } = isTyped;
}
