namespace Worbix.Client;

/// <summary>Gives access to the modules that exchange data with the server.</summary>
public static class Backend
{
    static Backend() => Host.Resetting += static () => Changed = null;

    /// <summary>
    /// Raised when screens must show new data, although the player has done nothing: a new day has begun, an opponent has played, the account has
    /// changed on another device, a late purchase was completed, or the connection to the server was lost or is back. Also raised when the player has
    /// sent or accepted an invitation to a game, because several screens show this. Screens use <c>ShowAndFollow</c> to react to this event.
    /// </summary>
    public static event Action? Changed;

    public static UserMethodsExtended Player => UserMethodsExtended.Instance;

    public static CommonMethodsExtended Settings => CommonMethodsExtended.Instance;

    public static CommerceMethodsExtended Commerce => CommerceMethodsExtended.Instance;

    public static GameMethodsExtended Games => GameMethodsExtended.Instance;

    public static TeamplayMethodsExtended Teams => TeamplayMethodsExtended.Instance;

    public static TournamentMethodsExtended Tournaments => TournamentMethodsExtended.Instance;

    public static FriendMethodsExtended Friends => FriendMethodsExtended.Instance;

    public static AchievementMethodsExtended Achievements => AchievementMethodsExtended.Instance;

    public static StatisticMethodsExtended Statistics => StatisticMethodsExtended.Instance;

    /// <summary>The features that the player's level unlocks.</summary>
    public static GameConfigurationMethodsExtended Features => GameConfigurationMethodsExtended.Instance;

    public static UserStateMethodsExtended States => UserStateMethodsExtended.Instance;

    /// <inheritdoc cref="QueueExecutor.IsCutOff"/>
    public static bool IsCutOff => Skylance.Instance?.QueueExecutor.IsCutOff == true;

    /// <inheritdoc cref="QueueExecutor.IsWatched"/>
    public static bool IsWatched => Skylance.Instance?.QueueExecutor.IsWatched == true;

    internal static void RaiseChanged() => Guard.Raise(Changed);
}
