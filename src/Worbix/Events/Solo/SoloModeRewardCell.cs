using System.Globalization;
using Worbix.Client.Rooms;
using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using Reward = Worbix.Client.Rooms.Reward;

namespace Worbix.Events;

/// <summary>What a stage of a solo event brings once all its bots are beaten.</summary>
public sealed class SoloModeRewardCell : ViewPartBase
{
    private readonly PlainLabel m_DefeatBotText = Note();
    private readonly Stack m_RewardsParent = Row(8);
    private readonly Icon m_LockedText = Icon(Icons.Locked).Sized(52, 52);
    private readonly Button m_ClaimButton;
    private readonly Icon m_ClaimedPanel = Icon(Icons.Check, Tone.Gold).Sized(60, 60);
    private readonly Card _card = Card();
    private List<Reward>? m_Rewards;
    private Action<List<Reward>> m_OpenRewardView = null!;

    public SoloModeRewardCell()
    {
        m_ClaimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), ShowClaimView);
        (m_LockedText.Colour, m_ClaimedPanel.IsRound) = (Palette.Text3, true);
        var lines = Column(0, m_DefeatBotText.Sized(height: 42), m_RewardsParent).Grow();
        lines.Alignment = Alignment.Left;
        var row = Row(Metrics.Gap, Icon(Icons.Reward, Tone.Gold).Sized(96, 96), lines, m_LockedText, m_ClaimButton.Sized(216, 92), m_ClaimedPanel);
        (row.Padding, row.StretchesAcross) = (new Insets(24, 0, Metrics.CardPadding, 0), false);
        this.Sized(height: 148).With(_card.With(row.Fill()).Fill());
    }

    public enum State
    {
        Locked,
        Claimable,
        Claimed,
    }

    /// <param name="openRewardView">Hands the rewards over.</param>
    public void Initialize(int stageIndex, EventData eventData, Func<EventPlayerState> playerStateGetter, Action<List<Reward>> openRewardView)
    {
        var stage = eventData.SoloStages![stageIndex];
        var progress = playerStateGetter().SoloProgresses?.ElementAtOrDefault(stageIndex);
        m_OpenRewardView = openRewardView;
        m_Rewards = progress is null ? null : stage.Rewards;
        var state = progress switch
        {
            { Claimed: true } => State.Claimed,
            not null when progress.IsClaimable() => State.Claimable,
            _ => State.Locked,
        };
        m_DefeatBotText.Text = stage.Bots is [.., var last]
            ? string.Format(
                CultureInfo.InvariantCulture,
                Localize(state == State.Claimed ? "SOLO_CELL_REWARD_CLAIMED" : "SOLO_CELL_REWARD_DEFEAT_CLAIM"), Localize(last.Name))
            : "";
        if (state != State.Claimed)
        {
            m_RewardsParent.With(RewardedProductBlock.Row(stage.Rewards, state == State.Claimable));
        }
        SetControlsState(state);
    }

    public void ShowClaimView()
    {
        if (m_Rewards is { } rewards)
        {
            SetControlsState(State.Claimed);
            m_OpenRewardView(rewards);
        }
    }

    private void SetControlsState(State state)
    {
        _card.IsLeading = state == State.Claimable;
        m_LockedText.SetActive(state == State.Locked);
        m_ClaimButton.SetActive(state == State.Claimable);
        m_ClaimedPanel.SetActive(state == State.Claimed);
    }
}
