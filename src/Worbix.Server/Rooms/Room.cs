using Worbix.Wire.Rooms;

namespace Worbix.Server.Rooms;

/// <param name="Changed">The time of the state's last change. A new command doesn't count as a change.</param>
/// <param name="State">JSON text.</param>
internal sealed record StoredRoom(
    long Id, string Template, string State, bool IsPublic, long Created, long Changed, long LatestCommand, bool IsFinished);

/// <summary>A room in memory, where a request reads and changes it. The database only contains the <see cref="StoredRoom"/>.</summary>
internal sealed class Room(StoredRoom stored, RoomTemplate template, long now)
{
    private readonly MutableMultiplayerGameState _state = new(JsonMultiplayerGameState.FromJson(stored.State));

    public StoredRoom Stored { get; } = stored;

    public long Id => Stored.Id;

    public RoomTemplate Template { get; } = template;

    public long Now { get; } = now;

    public IMultiplayerGameState State => _state;

    /// <summary>The time of the state's last change. Each change gets a later time, so that clients notice what they have missed.</summary>
    public long Changed { get; private set; } = stored.Changed;

    /// <summary>The time of the latest command. Each new command gets a later time.</summary>
    public long LatestCommand { get; private set; } = stored.LatestCommand;

    public bool IsFinished { get; private set; } = stored.IsFinished;

    public string? GetParameter(string key) => State.GameMetadata.ClientParameters.Get(key);

    public T GetState<T>() => State.GenericState.GetPayload<T>();

    public void SetState(object state)
    {
        Touch();
        _state.MutableGenericState.SetPayload(state);
    }

    public MutableParticipantState ChangePlayer(long player)
    {
        Touch();
        return _state.MutableParticipantStates.GetMutableParticipantState(player);
    }

    public void Finish()
    {
        Touch();
        IsFinished = true;
    }

    /// <summary>Adds the command to the room's history.</summary>
    public void Add(RoomCommand command)
    {
        LatestCommand = Math.Max(Now, LatestCommand + 1);
        _state.MutableCommandInvocationStack.AddCommandInvocation(new CommonCommandInvocation
        {
            Command = command.Name,
            UtcTimeInMilliSeconds = LatestCommand,
            InvokerUserId = command.Player,
            GenericPayload = command.Named,
            Payload = command.Bytes,
        });
    }

    /// <summary>The player's part of the room's state, in the form that all players of the room load: their commands and their own state.</summary>
    public string GetPartOf(long player) => new JsonMultiplayerGameState
    {
        CommandInvocationStack = new ListCommandInvocationStack(
            0, [.. State.CommandInvocationStack.EnumeratorFromTheBeginning().Where(done => done.InvokerUserId == player)]),
        ParticipantStates = new DictionaryParticipantStates(
            State.ParticipantStates.GetParticipantState(player) is { } state ? new() { [player] = state } : null),
    }.ToJson();

    private void Touch() => Changed = Math.Max(Now, Stored.Changed + 1);
}
