using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>After a round, shows the player's place in an event. The icons of the best four participants climb to their places.</summary>
public sealed class EventStatsViewController : BehaviourBase
{
    private const int MostIndicators = 4;

    private readonly Icon _eventIcon = Icon(Icons.Event, Tone.Gold);
    private readonly ClimbingPanel _panel;

    public EventStatsViewController() => this.With((_panel = new ClimbingPanel(_eventIcon)).Fill());

    /// <summary>The player's place and score before the round; 0 if they had none.</summary>
    public (int Place, int Score) Before { get; set; }

    private static long OwnId => Backend.Player.GetUserId();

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
        var place = EventUtils.GetUserPositionInLeaderboard(OwnId, ranked);
        SetPlaces(place, ranked.Count, ranked.ElementAtOrDefault(place - 1)?.State.Score ?? 0);
        SetupPlayerIndicators([.. ranked.Take(MostIndicators).Select(static participant => new SimpleParticipant(
            participant.RoomParticipant.UserId, participant.RoomParticipant.Username ?? "", participant.State.Score, EventUtils.GetAvatarId(participant)))]);
    }

    public void SetTestEventData(List<SimpleParticipant> participants)
    {
        var place = participants.FindIndex(static participant => participant.UserId == OwnId) + 1;
        SetPlaces(place, participants.Count, participants.ElementAtOrDefault(place - 1)?.Score ?? 0);
        SetupPlayerIndicators(participants);
    }

    /// <summary>Moves the players' icons to their new places.</summary>
    public void StartAnimations() => _panel.StartAnimations();

    public void DestroyPlayerIndicators() => _panel.Clear();

    /// <summary>Adds an icon for each participant. The leader's icon is added last, so that it covers the other icons.</summary>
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

    private void SetPlaces(int place, int count, int score)
    {
        _panel.ShowPlace(place, count);
        SetCommentText(place, Before.Place == 0 ? count : Before.Place, score);
    }

    /// <summary>Praises the player only if they lead, have passed somebody, or have improved their score.</summary>
    private void SetCommentText(int place, int before, int score)
    {
        var (title, text) = score == 0 ? ("TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TITLE", "TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TEXT")
            : place == 1 ? ("TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TITLE", "TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TEXT")
            : place < before ? ("TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TITLE", "TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TEXT")
            : score > Before.Score ? ("TOURNAMENT_ROUND_SUMMARY_PASSED_GHOST_TITLE", "TOURNAMENT_ROUND_SUMMARY_PASSED_GHOST_TEXT")
            : ("TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TITLE", "TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TEXT");
        var isPassed = place == 1 || place < before;
        if (ActiveEventRoom.EventConfig?.Mode == Mode.Accumulator && score > 0 && !isPassed)
        {
            // In this mode, an event's score is the sum of all rounds. So the text says how many points the last round has added.
            var gain = score - Before.Score;
            _panel.Comment(gain > 0 ? $"+{Count("X POINTS", gain)}" : Localize(title), Localize("TOTALISER_EVENT_DESCRIPTION"));
            return;
        }
        var hasScore = Math.Max(score, Before.Score) > 0;
        _panel.Comment(Localize(title), hasScore ? Localize(text) : "");
    }

    private void ShowIcon(string configName) => _eventIcon.Shape = EventUtils.GetVisualConfig(configName).StatsViewIcon;
}

/// <summary>A participant of an event, as standings show them.</summary>
public sealed record SimpleParticipant(long UserId, string UserName, int Score, int AvatarId)
{
    public SimpleParticipant ShallowCopy() => this with { };
}
