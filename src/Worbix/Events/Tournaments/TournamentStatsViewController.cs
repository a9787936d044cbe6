/*
 * Fills a ClimbingPanel with the outcome of a round and drives its animation. SetTournamentData
 * writes the place, badge and comment, and puts one icon per participant at its old position;
 * StartAnimations then sends the icons to their targets, so it has to come second. An icon's start
 * follows from its index in the participants list and its target from its rank by daily score. The
 * player can be in that list twice, with the old and the new score.
 */
using static Worbix.Client.TournamentHelper;

namespace Worbix.Events;

/// <summary>Shows how a round has changed the player's place among the day's participants of a tournament.</summary>
public sealed class TournamentStatsViewController : BehaviourBase
{
    private readonly Picture _tournamentIcon = new() { KeepsAspect = true };
    private readonly ClimbingPanel _panel;

    public TournamentStatsViewController() => this.With((_panel = new ClimbingPanel(_tournamentIcon)).Fill());

    public void SetTournamentData(ClimbingState newState, List<TournamentParticipant> participants)
    {
        // The number of participants includes the bots that fill up the day's leaderboard.
        _panel.ShowPlace(
            GetDailyPlacement() + 1, Math.Max(GetNumberOfParticipants(), TournamentBotAccountHandler.AreWanted ? TournamentBotAccountHandler.Places : 0));
        _tournamentIcon.Sprite = BadgeUtils.GetDivisionBadge(GetMyDivision()).icon;
        SetupPlayerIndicators(newState, participants);
        // Missing stats give a null score, and null > 0 is false, so such a player counts as one
        // without points.
        if (participants.Exists(static participant => IsPlayer(participant) && participant.stats?.dailyScore > 0))
        {
            SetCommentText(newState);
        }
        else
        {
            // A player without any points isn't praised, not even if they are the only participant.
            _panel.Comment(Localize("TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TITLE"), "");
        }
    }

    public void StartAnimations() => _panel.StartAnimations();

    public void DestroyPlayerIndicators() => _panel.Clear();

    /// <param name="participants">The scores before the round, and one more entry for the player's new score.</param>
    public void SetupPlayerIndicators(ClimbingState state, List<TournamentParticipant> participants)
    {
        // Removes the icons of an earlier call, which would otherwise stay in the panel beside the
        // new ones.
        DestroyPlayerIndicators();
        // The sort is stable: equal scores keep their order from participants, so a new score at
        // the end of the list stays behind an opponent it only equals. Missing scores come last.
        var ranked = participants.OrderByDescending(static participant => participant.stats?.dailyScore).ToList();
        var endsWithPlayer = participants is [.., var last] && IsPlayer(last);
        // The player's last entry is the new score; an earlier one is the ghost. The result is -1
        // if the player isn't in the list.
        var newScore = participants.FindLastIndex(IsPlayer);
        // Runs backwards because Add puts each icon in front of the earlier ones, so the
        // participant at index 0 ends up in front.
        for (var i = participants.Count - 1; i >= 0; i--)
        {
            var indicator = new TournamentClimbingIcon();
            var place = ranked.IndexOf(participants[i]);
            // For example, in a panel 600 wide with 3 icons, a player who starts last at 0 and
            // stays at place 2 stops at 600 - 0.8 * 600 / 2 * 2 = 120. If the list doesn't end
            // with the player, place 2 stops at 0.
            indicator.targetPosition = _panel.GetTarget(place, participants.Count, endsWithPlayer);
            SetRole(indicator, participants[i], isTop: i == 0 && participants.Count > 1, isNewScore: i == newScore, state);
            _panel.Add(indicator, _panel.GetStart(i, participants.Count));
        }
    }

    public void SetCommentText(ClimbingState newState)
    {
        // Alone gets the same praise as PassedLeader. A state that isn't listed falls through to
        // the text for having passed nobody.
        var (title, text) = newState switch
        {
            ClimbingState.Alone or ClimbingState.PassedLeader => ("TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TITLE", "TOURNAMENT_ROUND_SUMMARY_NEW_LEADER_TEXT"),
            ClimbingState.PassedMyself => ("TOURNAMENT_ROUND_SUMMARY_PASSED_GHOST_TITLE", "TOURNAMENT_ROUND_SUMMARY_PASSED_GHOST_TEXT"),
            ClimbingState.PassedOpponent => ("TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TITLE", "TOURNAMENT_ROUND_SUMMARY_PASSED_OPPONENT_TEXT"),
            ClimbingState.PassedMyselfLeader => ("TOURNAMENT_ROUND_SUMMARY_BETTER_LEADER_TITLE", "TOURNAMENT_ROUND_SUMMARY_BETTER_LEADER_TEXT"),
            _ => ("TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TITLE", "TOURNAMENT_ROUND_SUMMARY_NOT_PASSED_TEXT"),
        };
        _panel.Comment(Localize(title), Localize(text));
    }

    /// <summary>The participant who takes the lead gets the leader's badge. The former leader is shown with their avatar again.</summary>
    private static void SetRole(TournamentClimbingIcon indicator, TournamentParticipant participant, bool isTop, bool isNewScore, ClimbingState state)
    {
        var hasNewLeader = state is ClimbingState.PassedLeader or ClimbingState.PassedMyselfLeader;
        if (isTop || isNewScore)
        {
            // Without a new leader, the top entry gets the badge and the new score is a plain
            // player. With one, the two swap: the new score gets the badge and the top entry is
            // the plain player. A lone participant isn't top, so in state Alone they are shown as
            // a plain player.
            if (isTop != hasNewLeader)
            {
                indicator.SetAsLeader(participant);
            }
            else
            {
                indicator.SetAsPlayer(participant);
            }
        }
        else if (IsPlayer(participant))
        {
            indicator.SetAsGhostPlayer(participant);
        }
        else
        {
            indicator.SetAsOpponent(participant);
        }
    }

    private static bool IsPlayer(TournamentParticipant participant) => participant.user?.userId == Backend.Player.GetUserId();
}
