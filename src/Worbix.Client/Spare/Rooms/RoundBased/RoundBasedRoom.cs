/*
 * Presents a room as a round-based game and answers questions about its rounds, players and
 * results. Little is stored: most answers are worked out on each call from the room, its game
 * state and the stack of invoked commands, which FindLast searches from the latest entry. Status,
 * for example, follows from comparing the player's submitted rounds with the current round index.
 * The other part of the class sends the player's moves, and relies on GetStatus and IsOver to
 * refuse those that come too early or too late.
 */
using System.Globalization;
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>
/// Computed by GetStatus from the point of view of the local player.
/// </summary>
public enum RoundStatus
{
    NextRoundPlayable,
    WaitingForOpponent,
    Finished,
    /// <summary>
    /// The room is over, isn't a recorded game and has fewer than two participants.
    /// </summary>
    Declined,
}

/// <summary>
/// Computed by GetPlayerStatus from the join, resign and timeout commands.
/// </summary>
public enum PlayerStatus
{
    Active,
    Resigned,
    TimedOut,

    /// <summary>The player was invited, but hasn't joined yet.</summary>
    None,
}

public interface IRoundBasedRound
{
    /// <summary>
    /// Sent next to the serialized round as the score of the submit command.
    /// </summary>
    double GetScore();
}

public class Round<TRoundPayload>(TRoundPayload roundPayload)
{
    public TRoundPayload RoundPayload { get; } = roundPayload;
}

/// <summary>A room for a game with several rounds. The players needn't play at the same time.</summary>
public partial class RoundBasedRoom<TPlayerState, TRoundPayload, TSelf>(MultiplayerMethods multiplayerMethods, IRoom room)
    : RoomObject<TSelf>(multiplayerMethods, room)
    where TRoundPayload : IRoundBasedRound
    where TSelf : RoundBasedRoom<TPlayerState, TRoundPayload, TSelf>
{
    public string? Id => Room.Id;

    /// <summary>
    /// True for declined games as well; GetStatus tells the two apart.
    /// </summary>
    private bool IsOver => Room.Status == MultiplayerMethods.FinishedGame;

    private long Me => MultiplayerMethods.GetSelfUserId();

    private ICommandInvocationStack Done => GameState.CommandInvocationStack;

    /// <summary>
    /// Falls back to a new state object if the room has none, so that the members that read it
    /// needn't check for null.
    /// </summary>
    private RoundBasedDictionaryState State => GameState.GenericState.GetPayloadOrNull<RoundBasedDictionaryState>() ?? new();

    /// <summary>
    /// Throws if the room has no chat thread, so call HasChatThread first.
    /// </summary>
    public long GetChatThreadId() => Room.ChatThreadId!.Value;

    public bool HasChatThread() => Room.ChatThreadId != null;

    /// <summary>
    /// Doesn't look at whether the game is against a client bot, whereas GetOpponent returns null
    /// for one.
    /// </summary>
    public bool HasOpponent() => Room.AllParticipants.Exists(participant => participant.UserId != Me);

    /// <summary>Returns the opponent, or null in a game against a bot of the client.</summary>
    public RoomParticipant? GetOpponent() =>
        IsClientBotRoom() ? null
        : Room.AllParticipants.Count > 2 ? throw new InvalidOperationException("can't find opponent")
        : Room.AllParticipants.First(participant => participant.UserId != Me);

    /// <summary>
    /// The presence of the key decides. Its value is ignored, so even "false" marks a bot room.
    /// </summary>
    public bool IsClientBotRoom() => GameState.GameMetadata.ClientParameters.GetDictionary().ContainsKey("isClientBotRoom");

    public bool IsRecordedGame() => Room.GameType == RoundBasedGameType.Recorded;

    /// <summary>
    /// Counts from 0, so it also equals the number of rounds a player must have submitted before
    /// this one.
    /// </summary>
    public int GetCurrentRoundIndex() => State.CurrentRoundIndex;

    /// <summary>
    /// Rounds come in the order in which the stack returns them; they aren't sorted by round index.
    /// </summary>
    public List<Round<TRoundPayload>> GetRoundsForUserId(long userId) =>
    [
        .. Done.GetAllAvailableInvocations(RoundBasedCommandName.SubmitRound)
            .Where(round => round.InvokerUserId == userId)
            .Select(static round => new Round<TRoundPayload>(BytePayloadUtil.FromJson<TRoundPayload>(round.Payload))),
    ];

    public List<Round<TRoundPayload>> GetMyRounds() => GetRoundsForUserId(Me);

    /// <summary>
    /// Empty in a game against a client bot. GetOpponent throws if the player is alone in another
    /// kind of room, so check HasOpponent first.
    /// </summary>
    public List<Round<TRoundPayload>> GetOpponentRounds() => GetOpponent() is { } opponent ? GetRoundsForUserId(opponent.UserId) : [];

    /// <summary>Returns the player's data, or the type's default if there is none.</summary>
    public TPlayerState? GetPlayerPayload(long userId) =>
        GameState.ParticipantStates.GetParticipantState(userId)?.State is { Empty: false } state
            ? BytePayloadUtil.FromJson<TPlayerState>(state)
            : default;

    public TPlayerState? GetMyPlayerPayload() => GetPlayerPayload(Me);

    public TPlayerState? GetOpponentPlayerPayload() => GetOpponent() is { } opponent ? GetPlayerPayload(opponent.UserId) : default;

    /// <summary>Returns the values that the player's client stored at the end of the game.</summary>
    public Dictionary<string, string?> GetPlayerEndState(long userId) =>
        FindLast(RoundBasedCommandName.SetPlayerEndState, done => done.InvokerUserId == userId) is { } set
            ? BytePayloadUtil.FromJson<Dictionary<string, string?>>(set.Payload)
            : [];

    public Dictionary<string, string?> GetMyEndState() => GetPlayerEndState(Me);

    public string? GetClientParameter(string key) => GameState.GameMetadata.ClientParameters.Get(key);

    public DateTime GetLastUpdated() => Room.LastUpdated;

    public DateTime GetCreatedTime() => Room.Created;

    /// <summary>Returns the time until which the round must be played, in the device's time zone.</summary>
    public DateTime GetTimeoutTime() =>
        IsOver ? throw new InvalidOperationException("GetTimeoutTime() was called when room was finished") : Utils.ToDateTime(State.TimeoutAt);

    /// <summary>
    /// The time of the last update serves as the end time, for declined rooms too.
    /// </summary>
    public DateTime GetFinishedTime() =>
        IsOver ? Room.LastUpdated : throw new InvalidOperationException("GetFinishedTime() was not called when room was finished");

    /// <summary>
    /// A recorded game that is over always counts as Finished, whatever the number of participants.
    /// In a running game at index 1, two submitted rounds give 2 &gt; 1, so the player waits; with
    /// one round, 1 &gt; 1 is false and the next round is playable.
    /// </summary>
    public RoundStatus GetStatus() =>
        IsOver ? IsRecordedGame() || Room.Participants.Count >= 2 ? RoundStatus.Finished : RoundStatus.Declined
        : GetMyRounds().Count > GetCurrentRoundIndex() ? RoundStatus.WaitingForOpponent
        : RoundStatus.NextRoundPlayable;

    public PlayerStatus GetPlayerStatus(long userId)
    {
        // Recorded games skip this check, because FindRoundBasedRecording starts them without a
        // join command.
        if (!IsRecordedGame() && !HasPlayerJoinedGame(userId))
        {
            return PlayerStatus.None;
        }

        // Searches for the latest command that took this player out. A resignation counts for its
        // invoker, but a timeout counts for the user named in its payload, so the two cases
        // compare different ids.
        var end = Done.GetLastInvocationByPredicateOrNull(done => done.Command switch
        {
            RoundBasedCommandName.Resign => done.InvokerUserId == userId,
            RoundBasedCommandName.TimeoutRoundPlayer =>
                done.GenericPayload.GetPayload<TimeoutRoundPlayerDictionaryPayload>().UserId == userId,
            _ => false,
        });
        // No such command means that the player is still active, even if the room is already over.
        return end is null ? PlayerStatus.Active
            : end.Command == RoundBasedCommandName.Resign ? PlayerStatus.Resigned
            : PlayerStatus.TimedOut;
    }

    public PlayerStatus GetMyPlayerStatus() => GetPlayerStatus(Me);

    /// <summary>
    /// None can also mean a game against a client bot, where there is no opponent to ask about.
    /// </summary>
    public PlayerStatus GetOpponentPlayerStatus() => GetOpponent() is { } opponent ? GetPlayerStatus(opponent.UserId) : PlayerStatus.None;

    /// <summary>True if all players were too late, or have never joined.</summary>
    public bool AllPlayersTimedOut() =>
        Room.AllParticipants.TrueForAll(participant => GetPlayerStatus(participant.UserId) is PlayerStatus.TimedOut or PlayerStatus.None);

    /// <summary>Returns the changes of the player's ratings after the game.</summary>
    public List<RankingUpdate> GetUpdatedRankings(long userId) =>
        FindLast(RoundBasedCommandName.RankingUpdates, static _ => true)?.GenericPayload.GetPayload<RankingUpdatePayload>().UpdatedRankings
            .FindAll(update => update.ownerType == "user" && update.ownerId == userId.ToString(CultureInfo.InvariantCulture))
        ?? [];

    public List<RankingUpdate> GetMyUpdatedRankings() => GetUpdatedRankings(Me);

    /// <summary>
    /// HasOpponent is asked first because GetOpponent throws when nobody else is in the room. The
    /// result is then an empty list.
    /// </summary>
    public List<RankingUpdate> GetOpponentUpdatedRankings() =>
        HasOpponent() && GetOpponent() is { } opponent ? GetUpdatedRankings(opponent.UserId) : [];

    /// <summary>True if both objects show the same room in the same state.</summary>
    public override bool Equals(object? obj) =>
        ReferenceEquals(obj, this)
        || (obj?.GetType() == GetType() && RoomUtils.IsDeepEqual(Room, ((RoundBasedRoom<TPlayerState, TRoundPayload, TSelf>)obj).Room));

    /// <summary>
    /// Uses the id alone, so the hash stays the same while the room's state changes. Two states of
    /// one room share a hash, yet Equals can still tell them apart.
    /// </summary>
    public override int GetHashCode() => Room.Id?.GetHashCode() ?? 0;

    private bool HasPlayerJoinedGame(long userId) => FindLast(RoundBasedCommandName.JoinGame, done => done.InvokerUserId == userId) != null;

    /// <summary>
    /// The command name is tested first, so isMeant can read the payload type that belongs to this
    /// command without meeting other payloads.
    /// </summary>
    private ICommandInvocation? FindLast(string command, Func<ICommandInvocation, bool> isMeant) =>
        Done.GetLastInvocationByPredicateOrNull(done => done.Command == command && isMeant(done));
}
