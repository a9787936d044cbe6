namespace Worbix.Lobby;

/// <summary>Stands above the friends from the social network, and narrows them down to a name.</summary>
public sealed class SearchFriendsCellScript : BehaviourBase
{
    public SearchFriendsCellScript() => this.With(Field(inputField, Icons.Search).Fill());

    public TextField inputField { get; } = Input(Localize("LIST_FRIENDS_SEARCHBOX_PLACEHOLDER"));
}
