using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>The way to the friends from the social network, for a player who isn't logged in there.</summary>
public sealed class InviteFriendsCellController : TableCell
{
    public InviteFriendsCellController() => this.With(
        ListRow(Icon(Icons.AddPerson, Tone.Sky), Name(Localize("LOGIN_FACEBOOK_BUTTON")), Note(Localize("FRIENDS_FACEBOOK_NOTE")), Chevron())
            .Fill().OnClick(InviteFriendsClicked));

    public event Action? OnInviteFriendsCLicked;

    public void InviteFriendsClicked() => OnInviteFriendsCLicked?.Invoke();
}
