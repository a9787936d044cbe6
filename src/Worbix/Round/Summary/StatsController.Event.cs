using Worbix.Client.Rooms;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Round;

/// <summary>What a round meant for its event: the player's place, or how the bot did.</summary>
public sealed partial class StatsController
{
    private void ShowEvent(EventData data)
    {
        if (data.Mode == Mode.SoloMode)
        {
            ShowBot(data);
            return;
        }
        var participants = ActiveEventRoom.Room?.GetAllParticipants() ?? [];
        m_MySide.SetActive(false);
        m_EventStatsView.SetActive(true);
        m_EventStatsView.Init(data.VisualConfigName, participants);

        var player = CoreSessionPlayerPersistedData.Instance.GetUserId();
        if (EventUtils.TryGetPlayerPositionInLeaderboard(player, participants, out var place)
            && EventUtils.TryGetEventParticipant(player, participants, out var self)
            && EventUtils.TryGetPlayerRangeReward(place, data.RewardRanges ?? [], out var reward))
        {
            Tracking.TrackEventGameFinished(place, self.State.Score, reward.Rewards ?? [], data, ActiveEventRoom.Room!);
        }
    }

    private void ShowBot(EventData data)
    {
        if (Result.botProgress is not { } match)
        {
            return;
        }
        m_MySide.SetSoloScore(Result.totalScore);
        m_OpponentSide.SetBotAvatar(data.BotConfigName, Result.botName, Localize(Result.botName));
        m_OpponentSide.SetSoloScore(match.BotScore);
        _hasOpponent = true;
        m_ResultsContainer.SetActive(true);
        (m_ResultsContainer.Tone, m_ResultsContainer.Icon) = match.IsBeat ? (Tone.Gold, Icons.Event) : (Tone.Seen, Icons.Again);
        m_ResultsContainer.Text = $"{Localize(match.IsBeat ? "TEAM_GAME_WON_POPUP_VICTORY" : "TEAM_GAME_DEFEAT_POPUP_VICTORY")} {Result.totalScore} - {match.BotScore}";
    }
}
