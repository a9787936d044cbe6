namespace Worbix.Lobby;

/// <param name="name">Such as "John S." for John Smith.</param>
/// <param name="id">The friend's id in the social network.</param>
public sealed record FacebookFriend(string name, string id, string? pictureURL);
