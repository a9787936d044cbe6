/*
 * Offers testers values to step through and actions to run, each marked with a
 * DeveloperOptionAttribute that holds its category and sort number. A property's setter passes the
 * wanted number to Step, which picks an entry of a fixed list, and Store saves that and raises
 * PropertyChanged. The actions call other parts of the game, mostly found through Locator when
 * pressed; those that add experience share AddExperience.
 */
using System.ComponentModel;
using System.Runtime.CompilerServices;
using Worbix.Account;
using Worbix.Platform;
using Worbix.Services;
using Worbix.Wire;

namespace Worbix.Ui;

/// <summary>What testers can change and try. Numbers are stepped through, methods are pressed.</summary>
public sealed class DeveloperOptions : INotifyPropertyChanged
{
    private const string Levels = "Developer Tools Levels";
    private const string Tools = "Developer Tools";

    /// <summary>Enough to reach the highest level.</summary>
    private const int FullExperience = 1_050_000;

    private static readonly int[] _levels = [0, 5, 6, 10, 15, 20, 30, 41];
    private static readonly int[] _durations = [10, 30, 60, 120];
    private static readonly int[] _scoreMultipliers = [1, 2, 5, 10, 100, 1000];

    /// <summary>
    /// Each reset replaces the instance, so values return to their defaults and listeners of
    /// PropertyChanged must subscribe to the new one.
    /// </summary>
    static DeveloperOptions() => Host.Resetting += static () => Current = new DeveloperOptions();

    public static DeveloperOptions Current { get; private set; } = new();

    public event PropertyChangedEventHandler? PropertyChanged;

    // ---- levels

    /// <summary>Stands in for the player's own level; 0 leaves it.</summary>
    [DeveloperOption(Levels, 0)]
    public int OverrideLevel
    {
        get;
        set => Store(field = Step(_levels, field, value), "developmentLevelOverride");
    }

    [DeveloperOption(Levels, 22)]
    public void Receive100Experience() => AddExperience(100);

    /// <summary>
    /// Asks for one more than the remaining experience. Without a manager the sum is null, and the
    /// amount becomes 0.
    /// </summary>
    [DeveloperOption(Levels, 24)]
    public void LevelUpOneLevel() => AddExperience(Experience?.GetRemainingXpToNextLevel() + 1 ?? 0);

    /// <summary>
    /// Adds just the difference: a player with 50,000 gets 1,000,000.
    /// </summary>
    [DeveloperOption(Levels, 26)]
    public void ReachFullLevel() => AddExperience(FullExperience - UserMethodsExtended.Instance.Experience);

    [DeveloperOption(Levels, 31)]
    public void RemoveExperience() => Experience?.RemoveExperience(1000, TellExperience);

    // ---- rounds

    [DeveloperOption(Tools, 1)]
    public int GameTimeInSeconds
    {
        get;
        // The initial 60 fills the field without running this setter, so it is neither stored nor
        // announced.
        set => Store(field = Step(_durations, field, value), "developmentGameTime");
    } = 60;

    [DeveloperOption(Tools, 5)]
    public int ScoreMultiplier
    {
        get;
        set => Store(field = Step(_scoreMultipliers, field, value), "developmentScoreMultiplier");
    } = 1;

    [DeveloperOption(Tools, 20)]
    public void ToggleAutoSolver()
    {
        // Any stored value but 1 counts as off, so the press then writes 1.
        var isOn = Preferences.GetInt("AutoSolverEnable") != 1;
        Preferences.SetInt("AutoSolverEnable", isOn ? 1 : 0);
        Debug.Log($"AutSolver Enabled = {isOn}");
    }

    // ---- everything else

    [DeveloperOption(Tools, 7)]
    public void ShowLevelUpView()
    {
        Loomwerk.ConsoleWindow.Instance?.ShowConsoleWindow(false);
        Locator.FindReference<LevelUpController>()?.Open(UserMethodsExtended.Instance.GetCurrentLevel().level, true);
    }

    [DeveloperOption(Tools, 8)]
    public void ForceException()
    {
        var exception = new InvalidOperationException("Forced Test Exception");
        // Logged before the throw, as nothing after it would run.
        CrashlyticsWrapper.LogException(exception);
        throw exception;
    }

    [DeveloperOption(Tools, 9)]
    public void TestShare() => PlatformUtils.Share(
        nameof(TestShare),
        string.Format(LocalizationManager.Localize("TOURNAMENT_SHARE_PROMOTION_BODY"), WxCoreUserWrapper.Default.GetUserNameStripped()));

    [DeveloperOption(Tools, 11)]
    public void Set1MinuteNotification() =>
        LocalNotificationWrapper.ScheduleLocalNotification(DateTime.Now.AddMinutes(1), App.ProductName, "Local notifications work!");

    [DeveloperOption(Tools, 40)]
    public void TestNativeCallReceiver()
    {
        // Read before the reset, which would otherwise hide the state that is to be logged.
        Debug.Log($"CallingState: {IncomingCallManager.IsCallingState()}");
        IncomingCallManager.ResetCallingState();
    }

    /// <summary>
    /// Looked up at each use and null while there is no manager, hence the null checks of its
    /// callers.
    /// </summary>
    private static ExperienceManager? Experience => Locator.FindReference<ExperienceManager>();

    private static void AddExperience(int amount)
    {
        // The bar gets the amount before the manager does; either is skipped when it can't be
        // found.
        Locator.FindReference<LevelProgressBar>()?.UpdateProgressBar(amount);
        Experience?.AddExperience(amount, TellExperience, LevelUpController.LevelUpMode.Debug);
    }

    /// <summary>
    /// An answer with another kind of user, or without progress, leaves the number blank instead of
    /// failing.
    /// </summary>
    private static void TellExperience(SessionUserAndWallet answer) =>
        Debug.Log($"User Experience increased to {(answer.user as WorbixSessionUser)?.userProgress?.userExperience}");

    /// <summary>One up or down from a value leads to its neighbour in the list; beyond the ends there is none.</summary>
    private static int Step(int[] values, int current, int wanted)
    {
        // The difference between wanted and current moves the index. In the levels, 10 has index
        // 3: wanting 11 gives index 4, so 15, and wanting 9 gives 6. From 41, the last, wanting 42
        // leads past the end and 41 stays. The current value must be in the list for this to work.
        var index = Array.IndexOf(values, current) + wanted - current;
        return index >= 0 && index < values.Length ? values[index] : current;
    }

    /// <summary>
    /// The compiler fills in the calling property's name, such as OverrideLevel. Listeners are told
    /// even when Step kept the old value, so they can replace the number that was asked for with
    /// the real one.
    /// </summary>
    private void Store(int value, string key, [CallerMemberName] string name = "")
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
        PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(name));
    }
}

/// <summary>Puts a member of <see cref="DeveloperOptions"/> into the console.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class DeveloperOptionAttribute(string category, int sort) : Attribute
{
    public string Category { get; } = category;

    public int Sort { get; } = sort;
}
