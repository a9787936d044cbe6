namespace Worbix.Lobby;

/// <summary>The field above the friends from the social network. The list shows only friends whose names contain its text.</summary>
public sealed class SearchFriendsCellScript : BehaviourBase
{
    public SearchFriendsCellScript() => this.With(Field(inputField, Icons.Search).Fill());

    public TextField inputField { get; } = Input(Localize("LIST_FRIENDS_SEARCHBOX_PLACEHOLDER"));
}
