using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>How the player stands in an event after a round: the place, and the best four on their way up.</summary>
public sealed class EventStatsViewController : BehaviourBase
{
    private const int MostIndicators = 4;

    private readonly Icon _eventIcon = Icon(Icons.Event, Tone.Gold);
    private readonly ClimbingPanel _panel;

    public EventStatsViewController() => this.With((_panel = new ClimbingPanel(_eventIcon)).Fill());

    private static long OwnId => CoreSessionPlayerPersistedData.Instance.GetUserId();

    public void Init(string configName, List<MultiplayerEventParticipant<EventPlayerState>> participants)
    {
        ShowIcon(configName);
        SetEventData(participants);
    }

    public void Init(string configName, List<SimpleParticipant> participants)
    {
        ShowIcon(configName);
        SetTestEventData(participants);
    }

    public void SetEventData(List<MultiplayerEventParticipant<EventPlayerState>> participants)
    {
        var ranked = participants.OrderByDescending(static participant => participant.State.Score).ToList();
        SetPlaces(EventUtils.GetUserPositionInLeaderboard(OwnId, ranked), ranked.Count);
        SetupPlayerIndicators([.. ranked.Take(MostIndicators).Select(static participant => new SimpleParticipant(
            participant.RoomParticipant.UserId, participant.RoomParticipant.Username ?? "", participant.State.Score, EventUtils.GetAvatarId(participant)))]);
    }

    public void SetTestEventData(List<SimpleParticipant> participants)
    {
        SetPlaces(participants.FindIndex(static participant => participant.UserId == OwnId) + 1, participants.Count);
        SetupPlayerIndicators(participants);
    }

    /// <summary>Everybody climbs to his place.</summary>
    public void StartAnimations() => _panel.StartAnimations();

    public void DestroyPlayerIndicators() => _panel.Clear();

    /// <summary>The leader comes last, over the others.</summary>
    public void SetupPlayerIndicators(List<SimpleParticipant> participants)
    {
        DestroyPlayerIndicators();
        var ranked = participants.OrderByDescending(static participant => participant.Score).ToArray();
        for (var i = ranked.Length - 1; i >= 0; i--)
        {
            var indicator = new TournamentClimbingIcon { targetPosition = _panel.GetTarget(i, ranked.Length, endsWithPlayer: ranked[^1].UserId == OwnId) };
            if (i == 0 && ranked.Length > 1)
            {
                indicator.SetAsLeader(ranked[i]);
            }
            else if (ranked[i].UserId == OwnId)
            {
                indicator.SetAsPlayer(ranked[i]);
            }
            else
            {
                indicator.SetAsOpponent(ranked[i]);
            }
            _panel.Add(indicator, start: 0);
        }
    }

    private void SetPlaces(int place, int count)
    {
        _panel.ShowPlace(place, count);
        SetCommentText(place, count);
    }

    /// <summary>Praises only what is so.</summary>
    private void SetCommentText(int place, int count)
    {
        var (title, text) = place == 1 ? ("TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TITLE", "TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TEXT")
            : place < count ? ("TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TITLE", "TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TEXT")
            : ("TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TITLE", "TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TEXT");
        _panel.Comment(Localize(title), Localize(text));
    }

    private void ShowIcon(string configName) => _eventIcon.Shape = EventUtils.GetVisualConfig(configName).StatsViewIcon;
}

/// <summary>Somebody who takes part in an event, as standings show him.</summary>
public sealed record SimpleParticipant(long UserId, string UserName, int Score, int AvatarId)
{
    public SimpleParticipant ShallowCopy() => this with { };
}
