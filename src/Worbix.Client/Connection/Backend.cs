namespace Worbix.Client;

/// <summary>The modules that talk to the server, by subject.</summary>
public static class Backend
{
    static Backend() => Host.Resetting += static () => Changed = null;

    /// <summary>
    /// Raised when data on the screens is out of date for another reason than what the player does here: a new day has begun, an opponent has played,
    /// the account has changed on another device, or a purchase has come through late. Screens follow with <c>ShowAndFollow</c>.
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

    /// <summary>The features that the player's level opens.</summary>
    public static GameConfigurationMethodsExtended Features => GameConfigurationMethodsExtended.Instance;

    /// <summary>The player's own records on the server, private and public.</summary>
    public static UserStateMethodsExtended States => UserStateMethodsExtended.Instance;

    internal static void RaiseChanged() => Guard.Raise(Changed);
}
