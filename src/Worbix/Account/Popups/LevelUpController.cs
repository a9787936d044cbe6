/*
 * Shows a reached level, with cards for its new features and rewards. The Open methods store the
 * level and the flags and then push the screen, so OnWillShow can fill the cards from those fields
 * and OnShown can celebrate, refresh the balances and track what was received. Levels reported by
 * ExperienceManager arrive in OpenLevelUpView, which either hands them to an active
 * GameOverController or opens the screen itself through ForceOpen. The button's path depends on
 * the same flags.
 */
using Worbix.Help;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Celebrates a new level and what it brings.</summary>
public sealed partial class LevelUpController : ScreenBase
{
    /// <summary>
    /// Features take their places first. With one feature card in place, at most two rewards
    /// follow.
    /// </summary>
    private const int MostCards = 3;

    private ExperienceManager? _experienceManager;
    private int _level;
    private bool _debugMode;

    /// <summary>True if the screen wasn't opened after a round. The button then leads to the home screen.</summary>
    private bool _forcedOpen;

    private List<GameFeatureDefinition> _unlockedFeatures = [];
    private List<GameRewardDefinition> _unlockedRewards = [];

    /// <summary>The reason for a new level.</summary>
    public enum LevelUpMode
    {
        Unknown,
        Normal,
        LevelRestore,
        Debug,
    }

    /// <summary>Shows the level that the player has reached in a round.</summary>
    /// <param name="debugMode">For developers: the screen's button shows the next level, instead of closing the screen.</param>
    public void Open(int newLevel, bool debugMode) => Open(newLevel, debugMode, isForced: false);

    /// <summary>
    /// Being forced makes the button go home even if GameResultData still holds a round.
    /// </summary>
    public void ForceOpen(int newLevel) => Open(newLevel, debugMode: false, isForced: true);

    /// <summary>Shows a new level that the server has confirmed. If the result of a round is still open, its screen shows the level later.</summary>
    public void OpenLevelUpView(LevelUpMode mode)
    {
        if (Locator.FindReference<GameOverController>() is { IsActiveAndEnabled: true } result)
        {
            result.SetLevelUp(true);
            return;
        }
        Navigation.WhenCalm(() =>
        {
            // Read inside the callback, so this is the level at the time it runs, not when the
            // event came.
            var level = _experienceManager!.GetCurrentUserLevel().level;
            // A normal level-up that matches the level last shown here opens nothing: with _level
            // at 7, a second event for 7 is dropped. Restoring and debugging show it again.
            if (mode is LevelUpMode.LevelRestore or LevelUpMode.Debug || _level != level)
            {
                ForceOpen(level);
            }
        });
    }

    public void OnContinuePressed()
    {
        if (_debugMode)
        {
            // The screen stays open, so OnWillShow and OnShown don't run again. The cards and the
            // celebration must be renewed here.
            _level++;
            SetupFeatureInfo();
            Celebrate();
        }
        else if (!_forcedOpen && GameResultData.Instance is { game: { } game, currentGameRound: { } round })
        {
            Locator.Get<StatsController>().OpenView(game, round);
        }
        else
        {
            Navigation.PopToRoot();
        }
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += () =>
        {
            SetupFeatureInfo();
            HideUntilCelebrated();
        };
        Controller.OnShown += OnShown;
        Controller.OnHidden += static () => TrackingRequestManager.TryOpen(ATTPlacement.LevelUp, null);
    }

    protected override void OnStarted()
    {
        _experienceManager = Locator.FindReference<ExperienceManager>();
        _experienceManager?.OnUserLeveledUp += OpenLevelUpView;
    }

    /// <summary>
    /// Without this, the manager would keep this screen referenced and go on calling it.
    /// </summary>
    protected override void OnDestroyed() => _experienceManager?.OnUserLeveledUp -= OpenLevelUpView;

    private void Open(int level, bool debugMode, bool isForced)
    {
        (_level, _debugMode, _forcedOpen) = (level, debugMode, isForced);
        Navigation.Push(Controller);
    }

    private void SetupFeatureInfo()
    {
        var level = Backend.Features.GetLevelConfiguration(_level);
        (_unlockedFeatures, _unlockedRewards) = (level.features ?? [], level.rewards ?? []);
        _star.Level = _level;
        _levelText.Text = Localize("HEADER_LEVEL", _level);
        _levelDescriptionText.Text = string.IsNullOrEmpty(level.description) ? "" : Localize(level.description);

        ClearCards();
        foreach (var feature in _unlockedFeatures.Take(MostCards))
        {
            AddCard().SetupWithFeature(feature.feature);
        }
        // The count is taken once, before the first reward card is added, so the limit doesn't
        // shrink during the loop.
        foreach (var reward in _unlockedRewards.Take(MostCards - _featureCards.Count))
        {
            AddCard().SetupWithReward(reward);
        }
    }

    private void OnShown()
    {
        Celebrate();
        Backend.Commerce.RequestGetAllBalancesBatch().LogFailure();
        var received = new Dictionary<string, long>();
        foreach (var price in _unlockedRewards.Select(static reward => reward.price).OfType<CommercePrice>())
        {
            var currency = CurrencyMethods.NameById[(int)price.currency];
            // Rewards in the same currency add up: 50 and 100 are tracked as 150.
            received[currency] = received.GetValueOrDefault(currency) + price.amount;
        }
        foreach (var feature in _unlockedFeatures)
        {
            // This goes through the whole list, including features that got no card.
            received[$"{feature.feature}"] = 1;
        }
        if (received.Count > 0)
        {
            Tracking.Trackeconomy_engagement_complex(null, null, "LevelUp", null, null, received);
        }
    }
}
