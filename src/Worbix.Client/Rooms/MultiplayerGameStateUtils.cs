/*
 * Reads game states from JSON, shares them between rooms, and completes the partial states that
 * the server sends. Read looks a state up by its md5Hex and parses it only when it isn't cached.
 * MergeRoomStates applies the changes to the known state, then writes the result back into the
 * refreshed room and into the cache. The cache is static, and it is emptied when the host resets
 * or when MultiplayerMethods logs out.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>Caches game states that have been read from JSON, because reading a state is slow, and several rooms can have the same state.</summary>
public static class MultiplayerGameStateUtils
{
    private static readonly Dictionary<string, IMultiplayerGameState> States = [];

    static MultiplayerGameStateUtils() => Host.Resetting += ClearCache;

    public static IMultiplayerGameState? GetCachedGameState(string md5Hex) => States.GetValueOrDefault(md5Hex);

    public static void CacheGameState(string md5Hex, IMultiplayerGameState state) => States[md5Hex] = state;

    public static void ClearCache() => States.Clear();

    public static IMultiplayerGameState ParseGameState(string json) => JsonMultiplayerGameState.FromJson(json);

    /// <summary>The server sends only the changes in a room. This adds the rest from the client's copy to <paramref name="refreshed"/>.</summary>
    public static void MergeRoomStates(MultiplayerRoom cached, MultiplayerRoom refreshed)
    {
        // Without new JSON there is nothing to apply, and without a known state there is nothing
        // to complete. The refreshed room then stays as it came.
        if (refreshed.gameState?.json is not { } json || Read(cached.gameState) is not { } known)
        {
            return;
        }

        // Parsed directly and not through Read, which would cache these mere changes under the key
        // that belongs to the merged state.
        var changes = ParseGameState(json);
        var target = new MutableMultiplayerGameState(known);
        MergeCommandInvocations(target, changes, cached.latestCommandInvocationTimestamp);
        MergeStates(target, changes);
        MergeParticipantStates(target, changes);

        // The merged state gets plain lists. Otherwise, each refresh would add another wrapper object around the lists of the previous state.
        var merged = new JsonMultiplayerGameState(target)
        {
            CommandInvocationStack = new ListCommandInvocationStack(
                target.CommandInvocationStack.TotalInvocations, [.. target.CommandInvocationStack.EnumeratorFromTheBeginning()]),
            ParticipantStates = new DictionaryParticipantStates(
                new(target.ParticipantStates.GetAllParticipantState().Select(static state => KeyValuePair.Create(state.UserId, state)))),
        };
        // From here on, the refreshed room carries the whole state, so a caller can store it in
        // place of the old copy.
        refreshed.gameState.json = merged.ToJson();
        if (refreshed.gameState.md5Hex is { } key)
        {
            CacheGameState(key, merged);
        }
    }

    internal static IMultiplayerGameState? Read(MultiplayerGameState? stored)
    {
        if (stored?.json is not { } json)
        {
            return null;
        }
        if (stored.md5Hex is not { } key)
        {
            return ParseGameState(json);
        }
        if (GetCachedGameState(key) is not { } state)
        {
            CacheGameState(key, state = ParseGameState(json));
        }
        return state;
    }

    private static void MergeCommandInvocations(MutableMultiplayerGameState target, IMultiplayerGameState changes, long latest)
    {
        // A time of 0 means that no command time is known for the cached room, so the stack is
        // rebuilt from the changes alone.
        if (latest == 0)
        {
            target.ClearCommandInvocationStack();
        }
        foreach (var invocation in changes.CommandInvocationStack.EnumeratorFromTheBeginning())
        {
            // Only later commands are added, so that known ones don't appear twice. With latest
            // 500 and commands at 400, 500 and 650, only the last is added.
            if (invocation.UtcTimeInMilliSeconds > latest)
            {
                target.MutableCommandInvocationStack.AddCommandInvocation(invocation);
            }
        }
    }

    private static void MergeStates(MutableMultiplayerGameState target, IMultiplayerGameState changes)
    {
        // An empty part means "no change" and keeps the known data. A part with content replaces
        // the known one as a whole.
        if (!changes.State.Empty)
        {
            target.MutableState.SetByteArray(changes.State.GetByteArray());
        }
        if (!changes.GenericState.Empty)
        {
            target.MutableGenericState.SetPayload(changes.GenericState.GetPayloadDictionary());
        }
    }

    private static void MergeParticipantStates(MutableMultiplayerGameState target, IMultiplayerGameState changes)
    {
        // Participants that the changes don't mention keep their known state. For the others, the
        // two kinds of state are replaced independently.
        foreach (var state in changes.ParticipantStates.GetAllParticipantState())
        {
            var participant = target.MutableParticipantStates.GetMutableParticipantState(state.UserId);
            if (!state.State.Empty)
            {
                participant.MutableState.SetByteArray(state.State.GetByteArray());
            }
            if (!state.GenericState.Empty)
            {
                participant.MutableGenericState.SetPayload(state.GenericState.GetPayloadDictionary());
            }
        }
    }
}
