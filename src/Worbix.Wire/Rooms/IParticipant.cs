/*
 * Describes who takes part in a room and what the room stores for that player.
 * CommonParticipantState holds payloads that are assigned from outside, while
 * MutableParticipantState creates its own, which are changed in place. PayloadCopies makes the
 * copies with which a changeable state starts.
 */
namespace Worbix.Wire.Rooms;

public interface IParticipant
{
    long UserId { get; }
}

public sealed record CommonParticipant(long UserId) : IParticipant;

public sealed record UserIdParticipant(long UserId) : IParticipant;

/// <summary>The data that a room stores for one participant.</summary>
public interface IParticipantState : IParticipant
{
    IGenericPayload GenericState { get; }

    IPayload State { get; }
}

public sealed class CommonParticipantState : IParticipantState
{
    public long UserId { get; set; }

    public IGenericPayload GenericState { get; set; } = new DictionaryGenericPayload();

    public IPayload State { get; set; } = new ByteArrayPayload();
}

/// <summary>A participant's state that can be changed. It is new, or a copy of another state.</summary>
public sealed class MutableParticipantState(long userId) : IParticipantState
{
    /// <summary>
    /// The chained constructor creates empty payloads first, and the copies then replace them.
    /// </summary>
    public MutableParticipantState(IParticipantState state)
        : this(state.UserId)
    {
        MutableGenericState = state.GenericState.Copy();
        MutableState = state.State.Copy();
    }

    public long UserId { get; } = userId;

    public DictionaryGenericPayload MutableGenericState { get; } = new();

    public ByteArrayPayload MutableState { get; } = new();

    /// <summary>
    /// The same object as MutableGenericState, so changes to that show here at once.
    /// </summary>
    public IGenericPayload GenericState => MutableGenericState;

    public IPayload State => MutableState;
}

internal static class PayloadCopies
{
    /// <summary>
    /// The check comes first because GetPayloadDictionary throws when a DictionaryGenericPayload is
    /// empty.
    /// </summary>
    public static DictionaryGenericPayload Copy(this IGenericPayload payload) => payload.Empty ? new() : new(payload.GetPayloadDictionary());

    public static ByteArrayPayload Copy(this IPayload payload) => payload.Empty ? new() : new(payload.GetByteArray());
}
