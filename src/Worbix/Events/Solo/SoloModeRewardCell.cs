/*
 * Shows the reward for one stage of a solo event as locked, claimable or claimed. The constructor
 * builds the controls for all three states, and Initialize works out the state from the player's
 * progress and shows the controls that belong to it. Initialize has to run before a claim, because
 * it stores the rewards and the action that ShowClaimView hands them to.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>The reward for beating all bots of a stage in a solo event.</summary>
public sealed class SoloModeRewardCell : ViewPartBase
{
    private readonly PlainLabel _defeatBotText = Note();
    private readonly Stack _rewardsParent = Row(8);
    private readonly Icon _lockedText = Icon(Icons.Locked).Sized(52, 52);
    private readonly Button _claimButton;
    private readonly Icon _claimedPanel = Icon(Icons.Check, Tone.Gold).Sized(60, 60);
    private readonly Card _card = Card();
    private List<Reward>? _rewards;
    private Action<List<Reward>> _openRewardView = null!;

    public SoloModeRewardCell()
    {
        _claimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), ShowClaimView);
        (_lockedText.Colour, _claimedPanel.IsRound) = (Palette.Text3, true);
        var lines = Column(0, _defeatBotText.Sized(height: 42), _rewardsParent).Grow();
        lines.Alignment = Alignment.Left;
        var row = Row(Metrics.Gap, Icon(Icons.Reward, Tone.Gold).Sized(96, 96), lines, _lockedText, _claimButton.Sized(216, 92), _claimedPanel);
        (row.Padding, row.StretchesAcross) = (new Insets(24, 0, Metrics.CardPadding, 0), false);
        this.Sized(height: 148).With(_card.With(row.Fill()).Fill());
    }

    public enum State
    {
        Locked,
        Claimable,
        Claimed,
    }

    /// <param name="openRewardView">Opens the screen that gives the player the rewards.</param>
    public void Initialize(int stageIndex, EventData eventData, Func<EventPlayerState> playerStateGetter, Action<List<Reward>> openRewardView)
    {
        var stage = eventData.SoloStages![stageIndex];
        var progress = playerStateGetter().SoloProgresses?.ElementAtOrDefault(stageIndex);
        _openRewardView = openRewardView;
        _rewards = progress is null ? null : stage.Rewards;
        // The order matters: a claimed stage stays claimed, whatever IsClaimable says. Without
        // progress for the stage the state is Locked and _rewards is null, so ShowClaimView does
        // nothing.
        var state = progress switch
        {
            { Claimed: true } => State.Claimed,
            not null when progress.IsClaimable() => State.Claimable,
            _ => State.Locked,
        };
        // Names the stage's last bot, for example the third of three. A stage without bots gets an
        // empty text.
        _defeatBotText.Text = stage.Bots is [.., var last]
            ? Localize(state == State.Claimed ? "SOLO_CELL_REWARD_CLAIMED" : "SOLO_CELL_REWARD_DEFEAT_CLAIM", Localize(last.Name))
            : "";
        if (state != State.Claimed)
        {
            _rewardsParent.With(RewardedProductBlock.Row(stage.Rewards, state == State.Claimable));
        }
        SetControlsState(state);
    }

    public void ShowClaimView()
    {
        if (_rewards is { } rewards)
        {
            // Hides the button before the rewards open, so that a second press can't claim them
            // again. Only the look changes here: the next Initialize takes the state from the
            // progress again.
            SetControlsState(State.Claimed);
            _openRewardView(rewards);
        }
    }

    private void SetControlsState(State state)
    {
        _card.IsLeading = state == State.Claimable;
        _lockedText.SetActive(state == State.Locked);
        _claimButton.SetActive(state == State.Claimable);
        _claimedPanel.SetActive(state == State.Claimed);
    }
}
