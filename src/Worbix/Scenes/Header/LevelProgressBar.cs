using Worbix.Round;

namespace Worbix.Scenes;

/// <summary>The player's level, and the progress towards the next level. The experience of a running round is included.</summary>
public sealed class LevelProgressBar : BehaviourBase
{
    private const float Duration = 0.2f;

    private readonly CompositeDisposable _subscription = new();
    private readonly LevelRing _ring = Kit.LevelRing().At(0, 0, 112, 112);
    private readonly Label _levelText = Kit.Text("", Styles.Count).At(128, 10, 300, 48);
    private readonly Label _experience = Kit.Note().At(128, 56, 300, 44);

    public LevelProgressBar()
    {
        Object.Add<FocusRing>();
        this.With(_ring, _levelText, _experience);
    }

    /// <summary>How much of the ring is filled, from 0 to 1.</summary>
    public float Progress => _ring.Progress;

    public int Level => _ring.Level;

    protected override void OnStarted()
    {
        Backend.Player.OnUserProgressRefreshed.Subscribe(_ => UpdateProgressBar(0)).AddTo(_subscription);
        GameResultData.Instance!.xpGained
            .Subscribe(gained => UpdateProgressBar(Backend.Player.AdjustDeltaExperience(gained)))
            .AddTo(_subscription);
    }

    protected override void OnDestroyed() => _subscription.Dispose();

    /// <param name="xpGained">Experience from a running round, which the player doesn't have yet.</param>
    public void UpdateProgressBar(float xpGained)
    {
        if (Backend.Features.GameConfiguration is not { } configuration)
        {
            return;
        }
        var top = Backend.Features.GetTopReachableExperience();
        var level = Backend.Player.GetCurrentLevel();
        var experience = Backend.Player.Experience;
        var total = experience + xpGained;
        if (experience < top)
        {
            // A very good round, or a present, may bring several levels.
            level = configuration.levels?.Take(configuration.maxLevel).Skip(level.level - 1).FirstOrDefault(next => total <= next.maximumExperience)
                ?? Backend.Features.GetLevelConfiguration(configuration.maxLevel);
        }
        _ring.Level = level.level;
        _levelText.Text = Localize("HEADER_LEVEL", level.level);
        _experience.Text = "";
        // At the highest level, no experience is shown below the level. So the level moves down to the middle of the ring.
        _levelText.At(128, total < top ? 10 : 32, 300, 48);

        if (total < top)
        {
            _experience.Text = Localize("HEADER_EXPERIENCE", Numbers.Text((long)total - level.minimumExperience), Numbers.Text(level.deltaXP));
            Animate((total - level.minimumExperience) / level.deltaXP);
        }
        else if (experience >= top)
        {
            Animate(1);
        }
        else
        {
            Host.Current.Tweens.Kill(_ring);
            _ring.Progress = 0;
        }
    }

    private void Animate(float progress)
    {
        Host.Current.Tweens.Kill(_ring);
        Tweens.Value(_ring, () => _ring.Progress, value => _ring.Progress = value, progress, Duration).With(Eases.InBack);
    }
}
