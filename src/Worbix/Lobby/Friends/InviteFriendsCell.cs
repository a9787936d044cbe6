namespace Worbix.Lobby;

/// <summary>A friend from the social network who doesn't play yet, with a button to invite them.</summary>
public sealed class InviteFriendsCell : TableCell
{
    private readonly AvatarImage _avatar = new();
    private readonly PlainLabel _name = Name();
    private readonly Button _invite;

    public InviteFriendsCell() => this.With(
        ListRow(_avatar, _name, null, _invite = Button(clicked: InviteFriend).Sized(220, 92)).AlongTop(128, 0, Metrics.Margin));

    /// <summary>Raised with the id of the friend who was invited.</summary>
    public event Action<string>? Invited;

    /// <summary>The friend's id in the social network.</summary>
    public string id { get; private set; } = "";

    public void SetFriend(FacebookFriend friend, bool isInvited)
    {
        id = friend.id;
        _name.DoEmojiText(friend.name);
        _avatar.ForceFacebookAvatar(new WxUserWrapper(new WorbixUser { userId = -1, facebookId = friend.id }));
        _invite.Face.Text = Localize(isInvited ? "Invited" : "Invite");
        _invite.IsInteractable = !isInvited;
    }

    public void InviteFriend() => Send(id).LogFailure();

    private async Task Send(string friend)
    {
        if (await FacebookSharing.SendToSpecificFriend([friend]))
        {
            Invited?.Invoke(friend);
        }
    }
}
