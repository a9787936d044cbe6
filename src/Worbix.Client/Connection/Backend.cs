namespace Worbix.Client;

/// <summary>The player's side of the server, by what it is about.</summary>
public static class Backend
{
    static Backend() => Host.Resetting += static () => DayChanged = null;

    /// <summary>
    /// What goes by the day is another: raised when the date has moved on, and again when the server has told what belongs to it.
    /// Screens hear of it by <c>ShowForToday</c>.
    /// </summary>
    public static event Action? DayChanged;

    public static UserMethodsExtended Player => UserMethodsExtended.Instance;

    public static CommonMethodsExtended Settings => CommonMethodsExtended.Instance;

    public static CommerceMethodsExtended Commerce => CommerceMethodsExtended.Instance;

    public static GameMethodsExtended Games => GameMethodsExtended.Instance;

    public static TeamplayMethodsExtended Teams => TeamplayMethodsExtended.Instance;

    public static TournamentMethodsExtended Tournaments => TournamentMethodsExtended.Instance;

    public static FriendMethodsExtended Friends => FriendMethodsExtended.Instance;

    public static AchievementMethodsExtended Achievements => AchievementMethodsExtended.Instance;

    public static StatisticMethodsExtended Statistics => StatisticMethodsExtended.Instance;

    /// <summary>What the player's level opens to him.</summary>
    public static GameConfigurationMethodsExtended Features => GameConfigurationMethodsExtended.Instance;

    /// <summary>What the server keeps for him beside the game, private and public.</summary>
    public static UserStateMethodsExtended States => UserStateMethodsExtended.Instance;

    internal static void RaiseDayChanged() => Guard.Raise(DayChanged);
}
