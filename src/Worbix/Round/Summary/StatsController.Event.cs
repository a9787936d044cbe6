/*
 * Fills the top of the summary screen for a round played in an event. ShowRound calls ShowEvent
 * after the player's panel and the board are set, but before it arranges the screen, because
 * standings need more height. Solo mode goes on to ShowBot, while other modes show the standings
 * of the room. Both use ShowResult for the tag.
 */
using SkiaSharp;
using Worbix.Client.Rooms;

namespace Worbix.Round;

/// <summary>Shows the result of a round in an event: the standings or, in events against bots, the bot's score.</summary>
public sealed partial class StatsController
{
    private void ShowEvent(EventData data)
    {
        if (data.Mode == Mode.SoloMode)
        {
            ShowBot(data);
            return;
        }
        var participants = ActiveEventRoom.Room?.GetAllParticipants() ?? [];
        _mySide.SetActive(false);
        _eventStatsView.SetActive(true);
        _eventStatsView.Before = Result.eventStanding;
        _eventStatsView.Init(data.VisualConfigName, participants);
        // The standings don't contain the points of this round, so the points are shown above them. Only the right side is free there.
        ShowResult(Count("X POINTS", Result.totalScore), Tone.Accent, icon: null, SKTextAlign.Right);

        var player = Backend.Player.GetUserId();
        // ShowRound can run several times for one round, so _reported keeps the same record from
        // being tracked again on the next run. It is set only when place, participant and reward
        // have all been found; until then, the next run tries again.
        if (_reported != Result.Record
            && EventUtils.TryGetPlayerPositionInLeaderboard(player, participants, out var place)
            && EventUtils.TryGetEventParticipant(player, participants, out var self)
            && EventUtils.TryGetPlayerRangeReward(place, data.RewardRanges ?? [], out var reward))
        {
            _reported = Result.Record;
            Tracking.TrackEventGameFinished(place, self.State.Score, reward.Rewards ?? [], data, ActiveEventRoom.Room!);
        }
    }

    private void ShowBot(EventData data)
    {
        // Without bot progress, the panels stay as ShowRound has set them.
        if (Result.botProgress is not { } match)
        {
            return;
        }
        _mySide.SetSoloScore(Result.totalScore);
        // The bot's name is used twice: as the picture's id in the bot list and as the key of the
        // translated name.
        _opponentSide.SetBotAvatar(data.BotConfigName, Result.botName, Localize(Result.botName));
        _opponentSide.SetSoloScore(match.BotScore);
        Compare(Result.totalScore, match.BotScore);
        _hasOpponent = true;
        var scores = Worbix.Look.Scores.Text(Result.totalScore, match.BotScore);
        if (match.IsBeat)
        {
            ShowResult($"{Localize("TEAM_GAME_WON_POPUP_VICTORY")} {scores}", Tone.Gold, Icons.Event);
        }
        else
        {
            ShowResult($"{Localize("TEAM_GAME_DEFEAT_POPUP_VICTORY")} {scores}", Tone.Seen, Icons.Again);
        }
    }

    private void ShowResult(string text, Tone tone, Sprite? icon, SKTextAlign side = SKTextAlign.Center)
    {
        _resultsContainer.SetActive(true);
        _resultsContainer.Side = side;
        (_resultsContainer.Text, _resultsContainer.Tone, _resultsContainer.Icon) = (text, tone, icon);
    }
}
