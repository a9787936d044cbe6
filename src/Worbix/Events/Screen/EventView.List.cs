/*
 * Fills the event screen's list with one of three layouts: the solo ladder, the leaderboard of a
 * room the player belongs to, or the reward table for a player without a place in a room.
 * PreRenderView calls BuildList before the screen appears, and RefreshStandings calls it again
 * when newer results arrive; Show must have set the event, room and player state first. Besides
 * the rows, a build leaves behind the row to scroll to, the bot cells that the playing code
 * searches, and the standings that the next refresh is compared with.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

public sealed partial class EventView
{
    private void BuildList()
    {
        Controls.Rows.Clear();
        _botCells.Clear();
        (_target, _standings) = (null, []);
        if (IsSolo)
        {
            BuildSoloLadder();
        }
        else if (EventUtils.HasOwnUser(s_Room, UserId))
        {
            BuildLeaderboard(GetShownParticipants(s_Room!));
        }
        else
        {
            BuildRewardTable();
        }
    }

    private void BuildRewardTable()
    {
        Controls.Rows.With(Kit.Section(Localize("EVENT_REWARDS").InCapitals()));
        // The index is taken after the filter, so ranges without rewards leave no gap: if only the
        // first and third range have rewards, they get 0 and 1.
        foreach (var (index, range) in (Data.RewardRanges ?? []).Where(static range => range.Rewards is not (null or [])).Index())
        {
            var row = new LeaderboardRewardCell();
            row.Initialize(index, range);
            Controls.Rows.With(row);
        }
    }

    // ---- events against other players

    /// <summary>The best participants, as many as the list has room for. The player is always among them.</summary>
    private static List<(int Place, MultiplayerEventParticipant<EventPlayerState> Participant)> GetShownParticipants(EventRoom room)
    {
        // Places come from the sorted position, so players whom the comparer treats as equal still
        // get different places.
        var ranked = room.GetAllParticipants().Order(EventParticipantComparer.Default).Select(static (participant, index) => (index + 1, participant)).ToList();
        var player = ranked.FindIndex(static ranked => ranked.participant.RoomParticipant.UserId == UserId);
        var shown = ranked[..Math.Min(ranked.Count, MaxParticipants)];
        // With room for 20 rows, a player at index 24 takes over the last row and keeps place 25,
        // so the places run from 1 to 19 and then jump to 25. A player who isn't found has index
        // -1, which leaves the list as it is.
        if (player >= MaxParticipants)
        {
            shown[^1] = ranked[player];
        }
        return shown;
    }

    private static List<(long Player, int Score)> GetStandings(List<(int Place, MultiplayerEventParticipant<EventPlayerState> Participant)> shown) =>
        shown.ConvertAll(static row => (row.Participant.RoomParticipant.UserId, row.Participant.State.Score));

    /// <summary>A reward for a single place is shown in the participant's row. Places with the same reward are listed below a heading.</summary>
    private void BuildLeaderboard(List<(int Place, MultiplayerEventParticipant<EventPlayerState> Participant)> shown)
    {
        var ranges = Data.RewardRanges ?? [];
        RangedReward? heading = null;
        _standings = GetStandings(shown);
        foreach (var (place, participant) in shown)
        {
            var isUser = participant.RoomParticipant.UserId == UserId;
            // Without a matching range, a range without rewards is made up from this place to the
            // last one shown. For place 4 of 20 its length is 20 - 4 + 1 = 17, so the heading made
            // for place 4 also covers the rows after it.
            var range = Array.Find(ranges, range => range.Range.Start <= place && place <= range.Range.End)
                ?? new RangedReward(new IntRange(place, shown[^1].Place - place + 1), null);
            LeaderboardRow row;
            if (range is { Rewards: [_, ..], Range.Length: 1 })
            {
                var winner = new LeaderboardResultCell();
                winner.Initialize(participant, place, isUser, range);
                row = winner;
            }
            else
            {
                // Rows come in ascending places, so comparing with the heading's end is enough.
                // For a range from 4 to 10, place 4 adds the heading, places 5 to 10 share it, and
                // place 11 needs a new one.
                if (heading is null || place > heading.Range.End)
                {
                    heading = range;
                    var title = new LeaderboardResultRewardCell();
                    title.Initialize(range);
                    Controls.Rows.With(title);
                }
                var simple = new LeaderboardResultSimpleCell();
                simple.Initialize(participant, place, isUser);
                row = simple;
            }
            Controls.Rows.With(row);
            if (isUser)
            {
                _target = row.Object;
            }
        }
    }

    // ---- solo events

    /// <summary>The first bot is at the bottom of the list.</summary>
    private void BuildSoloLadder()
    {
        var stages = Data.SoloStages ?? [];
        // FilterPlayerState fills in the progress of solo events, so it isn't null here. It can
        // have fewer stages than the event, so its count is checked before it is indexed.
        var reached = s_PlayerState!.SoloProgresses!;
        for (var stage = stages.Length - 1; stage >= 0; stage--)
        {
            var reward = new SoloModeRewardCell();
            // The state is passed as a function, because Show replaces the object when the server
            // answers, while the cells stay in the list.
            reward.Initialize(stage, Data, static () => s_PlayerState!, OpenRewards);
            Controls.Rows.With(reward);
            for (var bot = stages[stage].Bots.Count - 1; bot >= 0; bot--)
            {
                var cell = new SoloModeBotCell();
                _botCells.Add(cell);
                cell.Initialize(
                    Data.BotConfigName, stage, bot, stages[stage], Data, static () => s_PlayerState!, OnPlay, OnBotUnlockRefresh, HasEnoughTime);
                Controls.Rows.With(cell);
                // This is the last bot for which the player has progress, in the last stage they
                // have reached.
                if (stage == reached.Count - 1 && bot == reached[stage].BotProgresses.Count - 1)
                {
                    _target = cell.Object;
                }
            }
            // A reward that can be claimed takes precedence over the bot. As the loop runs down to
            // stage 0, the lowest such stage wins: with rewards open in stages 0 and 1, the list
            // opens at stage 0.
            if (stage < reached.Count && reached[stage].IsClaimable())
            {
                _target = reward.Object;
            }
        }
    }
}
