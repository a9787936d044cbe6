using Worbix.Account;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>A participant's place in an event. A click opens their details. The player's own row is ivory.</summary>
public abstract class LeaderboardRow : ViewPartBase
{
    private readonly PlainLabel _txtRank = Text("", Styles.Count, Alignment.Centre);
    private readonly AvatarImage _imageUser = new() { ShowsLevel = true };
    private readonly PlainLabel _txtName = Name();
    private readonly PlainLabel _txtScore = Text("", Styles.Name, Alignment.Right);
    private readonly Stack _lines = Column(2);
    private readonly Card _card = Card();
    private WorbixUser? _user;

    private protected LeaderboardRow(float height)
    {
        _lines.Alignment = Alignment.Left;
        var row = Row(20, _txtRank.Sized(64), _imageUser.Sized(88, 88), _lines.With(_txtName.Sized(height: 56)).Grow(), _txtScore);
        (row.Padding, row.StretchesAcross) = (new Insets(20, 0, Metrics.CardPadding, 0), false);
        this.Sized(height: height).With(_card.With(row.Fill()).Fill().OnClick(OpenPlayerProfile));
    }

    /// <summary>Opens the profile with the few facts that the event contains. The profile loads all other facts.</summary>
    public void OpenPlayerProfile()
    {
        if (_user is { } user)
        {
            Locator.FindReference<PlayerDetailControllerV2>()?.Open(new WxUserWrapper(user));
        }
    }

    private protected void Show(MultiplayerEventParticipant<EventPlayerState> participant, int rank, bool isUser, Component? rewards = null)
    {
        var user = participant.RoomParticipant;
        _txtRank.Text = Numbers.Text(rank);
        _txtScore.Text = Numbers.Text(participant.State.Score);
        _user = new WorbixUser
        {
            userId = user.UserId,
            username = user.Username,
            avatarId = EventUtils.GetAvatarId(participant),
            useFacebookImage = bool.TryParse(user.Metadata?.GetValueOrDefault("useFacebookImage"), out var usesImage) && usesImage,
            facebookId = user.Metadata?.GetValueOrDefault("facebookId"),
        };
        _card.Get<Button>()!.IsInteractable = !isUser && user.UserId != -1;
        var shown = IWxUser.Of(_user);
        _imageUser.SetAvatar(shown, 0, -1);
        _txtName.DoEmojiText(shown.GetUserNameStripped());
        _imageUser.SetLevelText(EventUtils.GetUserLevel(participant));
        _lines.With(rewards);
        _card.IsLive = isUser;
    }
}

/// <summary>A participant's row without a reward. If several places have the same reward, a heading above their rows shows it.</summary>
public sealed class LeaderboardResultSimpleCell() : LeaderboardRow(height: 116), IInitializeViewPart<MultiplayerEventParticipant<EventPlayerState>, int, bool>
{
    public void Initialize(MultiplayerEventParticipant<EventPlayerState> participant, int rank, bool isUser) => Show(participant, rank, isUser);
}

/// <summary>A participant's row with the reward of their place.</summary>
public sealed class LeaderboardResultCell() : LeaderboardRow(height: 156), IInitializeViewPart<MultiplayerEventParticipant<EventPlayerState>, int, bool, RangedReward>
{
    public void Initialize(MultiplayerEventParticipant<EventPlayerState> participant, int rank, bool isUser, RangedReward rangedReward) =>
        Show(participant, rank, isUser, RewardedProductBlock.Row(rangedReward.Rewards, isUser));
}
