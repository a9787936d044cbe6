namespace Worbix.Lobby;

/// <param name="name">The first name and the next name's first letter.</param>
/// <param name="id">The friend's id in the social network.</param>
public sealed record FacebookFriend(string name, string id, string? pictureURL);
