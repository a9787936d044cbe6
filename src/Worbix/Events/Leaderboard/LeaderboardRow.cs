using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Somebody's place in an event. Leads to his details; the player's own row is ivory.</summary>
public abstract class LeaderboardRow : ViewPartBase
{
    private readonly PlainLabel m_TxtRank = Text("", Styles.Count, Alignment.Centre);
    private readonly AvatarImage m_ImageUser = new() { ShowsLevel = true };
    private readonly PlainLabel m_TxtName = Name();
    private readonly PlainLabel m_TxtScore = Text("", Styles.Name, Alignment.Right);
    private readonly Stack _lines = Column(2);
    private readonly Card _card = Card();
    private MultiplayerEventParticipant<EventPlayerState>? m_Participant;
    private WorbixUser? m_RzUser;

    private protected LeaderboardRow(float height)
    {
        _lines.Alignment = Alignment.Left;
        var row = Row(20, m_TxtRank.Sized(64), m_ImageUser.Sized(88, 88), _lines.With(m_TxtName.Sized(height: 56)).Grow(), m_TxtScore);
        (row.Padding, row.StretchesAcross) = (new Insets(20, 0, Metrics.CardPadding, 0), false);
        this.Sized(height: height).With(_card.With(row.Fill()).Fill().OnClick(OpenPlayerProfile));
    }

    private bool IsPlayer => m_Participant?.RoomParticipant.UserId == CoreSessionPlayerPersistedData.Instance.GetUserId();

    public async void OpenPlayerProfile()
    {
        if (m_Participant is not { RoomParticipant: { UserId: not -1 } user } || IsPlayer)
        {
            return;
        }
        m_RzUser ??= await FindUser(user.Username ?? "");
        if (m_RzUser is not null && IsActiveAndEnabled)
        {
            Locator.FindReference<PlayerDetailControllerV2>()?.Open(new WxUserWrapper(m_RzUser));
        }
    }

    private protected void Show(MultiplayerEventParticipant<EventPlayerState> participant, int rank, bool isUser, Component? rewards = null)
    {
        m_Participant = participant;
        var user = participant.RoomParticipant;
        m_TxtRank.Text = Numbers.Text(rank);
        m_TxtName.DoEmojiText(user.Username);
        m_TxtScore.Text = Numbers.Text(participant.State.Score);
        m_ImageUser.SetAvatar(
            new WxUserWrapper(new WorbixUser
            {
                userId = user.UserId,
                avatarId = EventUtils.GetAvatarId(participant),
                useFacebookImage = bool.TryParse(user.Metadata?.GetValueOrDefault("useFacebookImage"), out var usesImage) && usesImage,
                facebookId = user.Metadata?.GetValueOrDefault("facebookId"),
            }),
            0, -1);
        m_ImageUser.SetLevelText(EventUtils.GetUserLevel(participant));
        _lines.With(rewards);
        _card.IsLive = isUser;
    }

    /// <summary>One after the other: a player who taps several rows gets the first one.</summary>
    private static async Task<WorbixUser?> FindUser(string name)
    {
        if (LeaderBoardCellProfileFlags.IsFetchingProfile)
        {
            return null;
        }
        LeaderBoardCellProfileFlags.IsFetchingProfile = true;
        try
        {
            return await FriendMethodsExtended.Instance.FindWxFriend(name);
        }
        catch (Exception exception)
        {
            Debug.LogError($"{name} can't be looked up: {exception.Message}");
            return null;
        }
        finally
        {
            LeaderBoardCellProfileFlags.IsFetchingProfile = false;
        }
    }
}

/// <summary>What all rows share.</summary>
public static class LeaderBoardCellProfileFlags
{
    static LeaderBoardCellProfileFlags() => Host.Resetting += static () => IsFetchingProfile = false;

    public static bool IsFetchingProfile { get; set; }
}

/// <summary>A place without a reward of its own.</summary>
public sealed class LeaderboardResultSimpleCell() : LeaderboardRow(height: 116), IInitializeViewPart<MultiplayerEventParticipant<EventPlayerState>, int, bool>
{
    public void Initialize(MultiplayerEventParticipant<EventPlayerState> participant, int rank, bool isUser) => Show(participant, rank, isUser);
}

/// <summary>A place and what it brings.</summary>
public sealed class LeaderboardResultCell() : LeaderboardRow(height: 156), IInitializeViewPart<MultiplayerEventParticipant<EventPlayerState>, int, bool, RangedReward>
{
    public void Initialize(MultiplayerEventParticipant<EventPlayerState> participant, int rank, bool isUser, RangedReward rangedReward) =>
        Show(participant, rank, isUser, RewardedProductBlock.Row(rangedReward.Rewards, isUser));
}
