/*
 * Reports what the player does in team play: navigation clicks, rounds and games, and changes to a
 * team and its members. Each method submits a fixed event name, with typed variables where the
 * action has details. Variables that come out as null are dropped and the event is still sent.
 * Order matters here, because the core_hash of an event is chained over its variables in the order
 * in which they are passed.
 */
namespace Worbix.Client;

public static partial class Tracking
{
    public static void TrackTeamPlayTabClick() => Submit("TeamPlayTabClick");
    public static void TrackTeamPlayScrollToEndOfInstructions() => Submit("TeamPlayScrollToEndOfInstructions");
    public static void TrackTeamPlayInstructionsClickPlay() => Submit("TeamPlayInstructionsClickPlay");
    public static void TrackTeamPlaySearchForTeams() => Submit("TeamPlaySearchForTeams");
    public static void TrackTeamPlayClickTeam() => Submit("TeamPlayClickTeam");
    public static void TrackTeamPlayClickJoinTeam() => Submit("TeamPlayClickJoinTeam");
    public static void TrackTeamPlayMyTeamClickPlay() => Submit("TeamPlayMyTeamClickPlay");
    public static void TrackTeamPlayClickLeague() => Submit("TeamPlayClickLeague");
    public static void TrackTeamPlayClickMyTeam() => Submit("TeamPlayClickMyTeam");

    /// <summary>
    /// Both arguments are int, so a swapped call compiles and sends the wager as the opponent's
    /// card.
    /// </summary>
    public static void TrackTeamPlayBetClickPlay(int wager, int opponentCard) =>
        Submit("TeamPlayBetClickPlay", GetWager(wager), GetOpponentCard(opponentCard));

    public static void TrackTeamPlayRoundEnded(int score, int round) => Submit("TeamPlayRoundEnded", GetScore(score), GetRound(round));
    public static void TrackTeamPlayGameEnd(int score, bool win) => Submit("TeamPlayGameEnd", GetScore(score), GetWin(win));
    public static void TrackTeamPlayClickCreateTeam() => Submit("TeamPlayClickCreateTeam");

    /// <summary>
    /// Privacy comes before the language here, but after it in TrackTeamPlayTeamEdited. The same
    /// three values therefore give a different core_hash in the two events.
    /// </summary>
    public static void TrackTeamPlayTeamCreated(int avatarId, bool privacy, int languageId) =>
        Submit("TeamPlayTeamCreated", GetAvatarId(avatarId), GetPrivacy(privacy), GetLanguageId(languageId));

    public static void TrackTeamPlayClickSettings() => Submit("TeamPlayClickSettings");
    public static void TrackTeamPlayClickSettingsTutorial() => Submit("TeamPlayClickSettingsTutorial");
    public static void TrackTeamPlayClickSettingsEditTeam() => Submit("TeamPlayClickSettingsEditTeam");
    public static void TrackTeamPlayClickSettingsLeaveTeam() => Submit("TeamPlayClickSettingsLeaveTeam");

    public static void TrackTeamPlayTeamEdited(int avatarId, int languageId, bool privacy) =>
        Submit("TeamPlayTeamEdited", GetAvatarId(avatarId), GetLanguageId(languageId), GetPrivacy(privacy));

    public static void TrackTeamPlayClickInvite() => Submit("TeamPlayClickInvite");
    /// <summary>
    /// The user id is the event's only variable. If it comes out as null, the event goes out
    /// without one.
    /// </summary>
    public static void TrackTeamPlayInviteSent(string? userId) => Submit("TeamPlayInviteSent", GetUserId(userId));
    public static void TrackTeamPlayKickedPlayer(string? userId) => Submit("TeamPlayKickedPlayer", GetUserId(userId));
    public static void TrackTeamPlayPromotedToCaptain(string? userId) => Submit("TeamPlayPromotedToCaptain", GetUserId(userId));
    public static void TrackTeamPlayGameSummaryClickPlay(int round) => Submit("TeamPlayGameSummaryClickPlay", GetRound(round));
    public static void TrackTeamPlayMainViewCellClick() => Submit("TeamPlayMainViewCellClick");
    public static void TrackTeamPlayClickChat() => Submit("TeamPlayClickChat");
}
