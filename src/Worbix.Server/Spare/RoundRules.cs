using Worbix.Server.Rooms;
using Worbix.Wire.Rooms;
using static Worbix.Wire.Rooms.RoundBasedCommandName;

namespace Worbix.Server.Spare;

/// <summary>The rules of games with several rounds. The players of a game needn't play at the same time.</summary>
internal class RoundRules : GameRules
{
    /// <summary>The type of games in which the opponent's rounds are a recording of an earlier game.</summary>
    public const string AgainstRecording = "recorded_round_based";

    public override object CreateState(RoomTemplate template, long now) => new RoundBasedDictionaryState { TimeoutAt = now + template.Duration };

    public override void Run(Room room, RoomCommand command)
    {
        if (room.IsFinished && command.Name != SetPlayerEndState)
        {
            return;
        }

        switch (command.Name)
        {
            case JoinGame:
                if (!command.Bytes.Empty)
                {
                    room.ChangePlayer(command.Player).MutableState.SetByteArray(command.Bytes.GetByteArray());
                }
                break;
            case SubmitRound:
                var round = command.Named.GetPayload<SubmitRoundDictionaryPayload>().RoundIndex;
                if (round < 0 || round >= room.Template.Rounds)
                {
                    throw Refuse();
                }
                if (HasPlayed(room, command.Player, round))
                {
                    return;
                }
                break;
            case InviteToGame:
                command.Named.GetPayload<InviteToGameDictionaryPayload>();
                break;
            case DeclineGame:
                command.Named.GetPayload<DeclineGameDictionaryPayload>();
                break;
            case SubmitQuality:
                // Only checks that there is a number: how well the player has played. Later, recorded opponents are chosen by this number.
                BytePayloadUtil.FromJson<long>(command.Bytes);
                break;
            case Resign or SetInitialState or SetPlayerEndState or DoNotRecord:
                break;
            default:
                throw Refuse();
        }

        room.Add(command);
        if (command.Name is SubmitRound or Resign)
        {
            GoToNextRound(room, command);
        }
    }

    public override void MoveOn(Room room)
    {
        var state = room.GetState<RoundBasedDictionaryState>();
        if (room.IsFinished || room.Now < state.TimeoutAt)
        {
            return;
        }

        var done = room.State.CommandInvocationStack;
        foreach (var player in done.GetAllActivePlayers().Where(player => !done.IsAllPlayersDoneWithRound([player], state.CurrentRoundIndex)))
        {
            room.Add(RoomCommand.OfGame(
                TimeoutRoundPlayer, new TimeoutRoundPlayerDictionaryPayload { RoundIndex = state.CurrentRoundIndex, UserId = player }));
        }
        GoToNextRound(room, null);
    }

    /// <param name="command">The player's last command, for example a finished round. Null if the time for the round has run out.</param>
    protected virtual void GoToNextRound(Room room, RoomCommand? command)
    {
        var current = room.GetState<RoundBasedDictionaryState>().CurrentRoundIndex;
        if (room.State.CommandInvocationStack.GetRound(current, room.Template.Rounds) is not { } round)
        {
            room.Finish();
        }
        else if (round != current)
        {
            room.SetState(new RoundBasedDictionaryState { CurrentRoundIndex = round, TimeoutAt = room.Now + room.Template.Duration });
        }
    }

    private static bool HasPlayed(Room room, long player, int round) =>
        room.State.CommandInvocationStack.GetAllAvailableInvocations(SubmitRound).Exists(played =>
            played.InvokerUserId == player && played.GenericPayload.GetPayload<SubmitRoundDictionaryPayload>().RoundIndex == round);
}

/// <summary>A single player plays against recorded rounds. Nobody waits for this player, so the next round can be played at any time.</summary>
internal sealed class RecordedRoundRules : RoundRules
{
    public override object CreateState(RoomTemplate template, long now) => new RoundBasedDictionaryState();

    public override void MoveOn(Room room)
    {
    }

    protected override void GoToNextRound(Room room, RoomCommand? command)
    {
        if (command?.Name == SubmitRound)
        {
            var state = room.GetState<RoundBasedDictionaryState>();
            room.SetState(state with { CurrentRoundIndex = state.CurrentRoundIndex + 1 });
        }
        if (command?.Name == Resign || room.GetState<RoundBasedDictionaryState>().CurrentRoundIndex >= room.Template.Rounds)
        {
            room.Finish();
        }
    }
}
