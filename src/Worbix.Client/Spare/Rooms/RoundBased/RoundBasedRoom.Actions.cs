/*
 * Turns the player's moves into engine commands and sends them through MultiplayerMethods. Moves
 * within a running game go through Act, and accepting an invitation goes through Join; both first
 * refuse a finished room. Declining, storing an end state and leaving build their requests
 * themselves, each with its own precondition or none.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>The player's actions in the game. Each method passes this room to its callback.</summary>
public partial class RoundBasedRoom<TPlayerState, TRoundPayload, TSelf>
{
    public void AcceptInvite(TPlayerState playerState, Action<TessaryResult<TSelf>>? callback = null) =>
        Join(callback, RoundBasedCommands.CreateJoinCommand(playerState));

    /// <summary>
    /// The round has the fixed index 0, as it is the player's first. The join command stands before
    /// it in the list, so that the player joins before playing.
    /// </summary>
    public void AcceptInviteAndPlayRound(TPlayerState playerState, TRoundPayload roundPayload, Action<TessaryResult<TSelf>>? callback = null) =>
        Join(
            callback, RoundBasedCommands.CreateJoinCommand(playerState),
            RoundBasedCommands.CreateSubmitRoundCommand(0, roundPayload.GetScore(), roundPayload));

    public void DeclineInvite(Action<TessaryResult<TSelf>>? callback = null)
    {
        ValidateNotFinished();
        // Finds the latest invitation that names this player and whose inviter this player hasn't
        // declined. If users 7 and 9 have both invited the player and only 9 was declined, the
        // invitation from 7 is found.
        var invitation = FindLast(RoundBasedCommandName.InviteToGame, invitation =>
            invitation.GenericPayload.GetPayload<InviteToGameDictionaryPayload>().Invitees.Contains(Me)
            && FindLast(RoundBasedCommandName.DeclineGame, declined => declined.InvokerUserId == Me
                && declined.GenericPayload.GetPayload<DeclineGameDictionaryPayload>().Inviter == invitation.InvokerUserId) is null);
        // With no open invitation nothing is sent. The callback runs at once, before this method
        // returns, and reports success with the unchanged room.
        if (invitation is null)
        {
            callback?.Invoke(TessaryResult<TSelf>.CreateWithResult((TSelf)this));
            return;
        }

        // The same id goes into the request and into the command, so that both decline the same
        // invitation.
        var inviter = invitation.InvokerUserId;
        MultiplayerMethods.DeclineInviteToRoom(
            new DeclineInviteToRoomParameter
            {
                RoomId = Room.Id, Inviter = inviter, InvokedCommands = ToInvokedCommands([RoundBasedCommands.CreateDeclineCommand(inviter)]),
            },
            Answer(callback));
    }

    public void PlayRound(TRoundPayload roundPayload, Action<TessaryResult<TSelf>>? callback = null) => Act(callback, CreateRound(roundPayload));

    public void PlayRoundAndSubmitFinalGameQuality(
        TRoundPayload roundPayload, int gameQuality, Action<TessaryResult<TSelf>>? callback = null) =>
        PlayRoundAndSubmitFinalGameQuality(roundPayload, gameQuality, shouldSkipRecording: false, callback);

    /// <param name="gameQuality">How well the player has played. Others can ask for a recorded game of this quality, to play against it.</param>
    public void PlayRoundAndSubmitFinalGameQuality(
        TRoundPayload roundPayload, int gameQuality, bool shouldSkipRecording, Action<TessaryResult<TSelf>>? callback = null)
    {
        // The quality, and the wish not to be recorded, go before the round, because submitting
        // the last round can end the game.
        var quality = RoundBasedCommands.CreateSubmitGameQualityCommand(gameQuality);
        if (shouldSkipRecording)
        {
            Act(callback, RoundBasedCommands.CreateDoNotRecordCommand(), quality, CreateRound(roundPayload));
        }
        else
        {
            Act(callback, quality, CreateRound(roundPayload));
        }
    }

    public void Resign(Action<TessaryResult<TSelf>>? callback = null) => Act(callback, RoundBasedCommands.ResignCommand());

    /// <summary>
    /// Unlike the other commands, this one has no check for a finished room, so it can be used
    /// after the end of the game. It takes no callback.
    /// </summary>
    public void SetMyEndState(IDictionary<string, string?> state) => MultiplayerMethods.InvokeEngineCommands(new InvokeEngineCommandsParameter
    {
        RoomId = Room.Id, InvokedCommands = ToInvokedCommands([RoundBasedCommands.SetPlayerEndState(state)]),
    });

    public void LeaveRoom(Action<TessaryResult<TSelf>>? callback = null)
    {
        // Looks at the room's status alone, so a room that GetStatus reports as Declined can be
        // left too.
        if (!IsOver)
        {
            throw new InvalidOperationException("can not leave room if the room is not finished");
        }
        MultiplayerMethods.LeaveRoom(new LeaveRoomParameter { RoomId = Room.Id }, Answer(callback));
    }

    /// <summary>
    /// Reads the index when the command is built, before sending it can lead to a prediction that
    /// advances the round.
    /// </summary>
    private IEngineCommandRequest CreateRound(TRoundPayload roundPayload) =>
        RoundBasedCommands.CreateSubmitRoundCommand(GetCurrentRoundIndex(), roundPayload.GetScore(), roundPayload);

    private void Act(Action<TessaryResult<TSelf>>? callback, params IEnumerable<IEngineCommandRequest> commands)
    {
        ValidateNotFinished();
        InvokeEngineCommands(commands, Answer(callback));
    }

    /// <summary>
    /// Callers list the join command first, followed by a round if there is one.
    /// </summary>
    private void Join(Action<TessaryResult<TSelf>>? callback, params IEnumerable<IEngineCommandRequest> commands)
    {
        ValidateNotFinished();
        MultiplayerMethods.JoinRoom(new JoinRoomParameter { RoomId = Room.Id, InvokedCommands = ToInvokedCommands(commands) }, Answer(callback));
        // JoinRoom calls Predict before it sends, so the room list is read only afterwards. Read
        // earlier, it would be the list from before the join.
        Rebind(MultiplayerMethods.CurrentRefreshResult.Rooms);
    }

    private void ValidateNotFinished()
    {
        // Tests GetStatus and not IsOver, so a Declined room doesn't throw here.
        if (GetStatus() == RoundStatus.Finished)
        {
            throw new InvalidOperationException("room is finished, can't call this method");
        }
    }
}
