using TessaryMultiplayer.MultiplayerEvent;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using static Worbix.Engine.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>How the player stands in an event after a round: the place, and the best four on their way up.</summary>
public sealed class EventStatsViewController : BehaviourBase
{
    private const int MostIndicators = 4;

    /// <summary>The last one is seen to have left the ground.</summary>
    private const float ShareOfLast = 0.8f;

    private const float Face = 56;

    private readonly PlainLabel currentPlace = Name();
    private readonly PlainLabel totalPlaces = Note();
    private readonly PlainLabel comment = Text("", Styles.Count);
    private readonly PlainLabel commentTiny = Note(alignment: Alignment.Right);
    private readonly PlainLabel youAreAt = Caption();
    private readonly Icon eventIcon = Icon(Icons.Event, Tone.Gold);
    private readonly Area sliderContent = Area();
    private readonly List<(SceneObject Indicator, float Target)> _playerIndicators = [];

    public EventStatsViewController() => this.With(Card(
        comment.At(28, 12, 560, 48),
        commentTiny.AtRight(28, 12, 350, 48),
        eventIcon.At(28, 80, 80, 80),
        youAreAt.At(128, 62, 210, 34),
        currentPlace.At(128, 94, 210, 50),
        totalPlaces.At(128, 140, 210, 38),
        sliderContent.At(400, 78, 506, 102)).Fill());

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
    public void StartAnimations()
    {
        foreach (var (indicator, target) in _playerIndicators)
        {
            indicator.MoveAnchored(indicator.Box.Anchored with { X = target }, 1).With(Motion.Both);
        }
    }

    public void DestroyPlayerIndicators()
    {
        _playerIndicators.ForEach(static shown => shown.Indicator.DestroyNow());
        _playerIndicators.Clear();
    }

    /// <summary>The leader comes last, over the others.</summary>
    public void SetupPlayerIndicators(List<SimpleParticipant> participants)
    {
        DestroyPlayerIndicators();
        var ranked = participants.OrderByDescending(static participant => participant.Score).ToArray();
        var width = sliderContent.Box.Width;
        var step = width / Math.Max(1, ranked.Length - 1);
        for (var i = ranked.Length - 1; i >= 0; i--)
        {
            var target = ranked.Length < 2 ? width / 2
                : ranked[^1].UserId == OwnId ? width - ShareOfLast * step * i
                : step * (ranked.Length - 1 - i);
            var indicator = CreateIndicator(ranked[i], isLeader: i == 0 && ranked.Length > 1);
            sliderContent.With(indicator.At(-70, 0, 140, 102));
            _playerIndicators.Add((indicator.Object, target));
        }
    }

    private static Area CreateIndicator(SimpleParticipant participant, bool isLeader)
    {
        var face = new Avatar { Picture = SpriteManager.GetAvatarFromId(participant.AvatarId), IsLeading = isLeader };
        var score = Text(Numbers.Text(participant.Score), Styles.Note, Alignment.Centre);
        score.Colour = participant.UserId == OwnId ? Palette.Accent : Palette.Text2;
        return Area(face.At((140 - Face) / 2, 0, Face, Face), score.AlongBottom(38));
    }

    private void SetPlaces(int place, int count)
    {
        youAreAt.Text = Localize("TOURNAMENT_ROUND_SUMMARY_YOU_ARE_AT");
        currentPlace.Text = string.Format(Localize("TOURNAMENT_ROUND_SUMMARY_PLACE_X"), place);
        totalPlaces.Text = string.Format(Localize("TOURNAMENT_ROUND_SUMMARY_OF_X_TODAY"), count);
        SetCommentText(place, count);
    }

    /// <summary>Praises only what is so.</summary>
    private void SetCommentText(int place, int count)
    {
        (comment.Text, commentTiny.Text) = place == 1
            ? (Localize("TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TITLE"), Localize("TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TEXT"))
            : place < count
                ? (Localize("TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TITLE"), Localize("TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TEXT"))
                : (Localize("TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TITLE"), Localize("TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TEXT"));
    }

    private void ShowIcon(string configName) => eventIcon.Shape = EventUtils.GetVisualConfig(configName).StatsViewIcon;
}

/// <summary>Somebody who takes part in an event, as standings show him.</summary>
public sealed record SimpleParticipant(long UserId, string UserName, int Score, int AvatarId)
{
    public SimpleParticipant ShallowCopy() => this with { };
}
