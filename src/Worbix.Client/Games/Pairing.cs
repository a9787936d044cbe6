namespace Worbix.Client;

/// <summary>The game or invitation that is open between the player and another person.</summary>
public enum Pairing
{
    Nothing,

    /// <summary>The player has invited the other person, who hasn't answered yet.</summary>
    HasInvited,

    /// <summary>The other person has invited the player.</summary>
    IsInvited,

    /// <summary>A game between the two is running, and the player can play in it now.</summary>
    Playing,
}
