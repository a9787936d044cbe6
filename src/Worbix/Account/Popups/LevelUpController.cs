using Worbix.Help;
using Worbix.Round;
using Worbix.Wire;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Account;

/// <summary>Celebrates a new level and what it brings.</summary>
public sealed partial class LevelUpController : BehaviourBase
{
    private const int MostCards = 3;

    private ViewNavigationManager m_NavigationManager = null!;
    private RectViewController m_ViewController = null!;
    private ExperienceManager? _experienceManager;
    private int m_Level;
    private bool m_DebugMode;

    /// <summary>It came by itself, and leads back to the beginning.</summary>
    private bool m_ForcedOpen;

    private List<GameFeatureDefinition> m_UnlockedFeatures = [];
    private List<GameRewardDefinition> m_UnlockedRewards = [];

    /// <summary>Where a new level came from.</summary>
    public enum LevelUpMode
    {
        Unknown,
        Normal,
        LevelRestore,
        Debug,
    }

    /// <summary>Shows the level that a round has brought.</summary>
    /// <param name="debugMode">Goes on to the next level, and the next.</param>
    public void Open(int newLevel, bool debugMode) => Open(newLevel, debugMode, isForced: false);

    public void ForceOpen(int newLevel) => Open(newLevel, debugMode: false, isForced: true);

    public void OpenLevelUpView(LevelUpMode mode)
    {
        // The end of the round may have been quicker to show the same level.
        if (m_NavigationManager.CurrentView != m_ViewController)
        {
            Open(_experienceManager!.GetCurrentUserLevel().level, debugMode: false, isForced: mode is LevelUpMode.LevelRestore or LevelUpMode.Debug);
        }
    }

    public void OnContinuePressed()
    {
        if (m_ForcedOpen)
        {
            m_NavigationManager.PopToRoot();
        }
        else if (m_DebugMode)
        {
            m_Level++;
            SetupFeatureInfo();
            Celebrate();
        }
        else if (Locator.FindReference<StatsController>() is { } summary && GameResultData.Instance is { game: { } game, currentGameRound: { } round })
        {
            summary.OpenView(game, round);
        }
        else
        {
            m_NavigationManager.PopToRoot();
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += SetupFeatureInfo;
        m_ViewController.OnShown += OnShown;
        m_ViewController.OnHidden += static () => TrackingRequestManager.TryOpen(ATTPlacement.LevelUp, null);
    }

    protected override void OnStarted()
    {
        _experienceManager = Locator.FindReference<ExperienceManager>();
        _experienceManager?.OnUserLeveledUp += OpenLevelUpView;
    }

    protected override void OnDestroyed() => _experienceManager?.OnUserLeveledUp -= OpenLevelUpView;

    private void Open(int level, bool debugMode, bool isForced)
    {
        (m_Level, m_DebugMode, m_ForcedOpen) = (level, debugMode, isForced);
        m_NavigationManager.Push(m_ViewController);
    }

    private void SetupFeatureInfo()
    {
        var level = GameConfigurationMethodsExtended.Instance.GetLevelConfiguration(m_Level);
        (m_UnlockedFeatures, m_UnlockedRewards) = (level.features ?? [], level.rewards ?? []);
        m_LevelText.Text = Numbers.Text(m_Level);
        m_LevelDescriptionText.Text = string.IsNullOrEmpty(level.description) ? "" : Localize(level.description);

        ClearCards();
        foreach (var feature in m_UnlockedFeatures.Take(MostCards))
        {
            AddCard().SetupWithFeature(feature.feature);
        }
        foreach (var reward in m_UnlockedRewards.Take(MostCards - m_FeatureCards.Count))
        {
            AddCard().SetupWithReward(reward);
        }
    }

    private void OnShown()
    {
        Celebrate();
        CommerceMethodsExtended.Instance.RequestGetAllBalancesBatch().LogFailure(nameof(LevelUpController));
        var received = new Dictionary<string, long>();
        foreach (var price in m_UnlockedRewards.Select(static reward => reward.price).OfType<CommercePrice>())
        {
            var currency = CurrencyMethods.NameById[(int)price.currency];
            received[currency] = received.GetValueOrDefault(currency) + price.amount;
        }
        foreach (var feature in m_UnlockedFeatures)
        {
            received[$"{feature.feature}"] = 1;
        }
        if (received.Count > 0)
        {
            Tracking.Trackeconomy_engagement_complex(null, null, "LevelUp", null, null, received);
        }
    }
}
