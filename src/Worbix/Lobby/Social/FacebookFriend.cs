namespace Worbix.Lobby;

/// <param name="name">The first name, and of the others a letter.</param>
/// <param name="id">In the social network.</param>
public sealed record FacebookFriend(string name, string id, string? pictureURL);
