using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>Reading a game state takes long. Each is read once, however many rooms and screens show it.</summary>
public static class MultiplayerGameStateUtils
{
    private static readonly Dictionary<string, IMultiplayerGameState> States = [];

    static MultiplayerGameStateUtils() => Host.Resetting += ClearCache;

    public static IMultiplayerGameState? GetCachedGameState(string md5Hex) => States.GetValueOrDefault(md5Hex);

    public static void CacheGameState(string md5Hex, IMultiplayerGameState state) => States[md5Hex] = state;

    public static void ClearCache() => States.Clear();

    public static IMultiplayerGameState ParseGameState(string json) => JsonMultiplayerGameState.FromJson(json);

    /// <summary>Completes what the server tells of a room by what the client knew before: the server tells only what has changed.</summary>
    public static void MergeRoomStates(MultiplayerRoom cached, MultiplayerRoom refreshed)
    {
        if (refreshed.gameState?.json is not { } json || Read(cached.gameState) is not { } known)
        {
            return;
        }

        var news = ParseGameState(json);
        var target = new MutableMultiplayerGameState(known);
        MergeCommandInvocations(target, news, cached.latestCommandInvocationTimestamp);
        MergeStates(target, news);
        MergeParticipantStates(target, news);

        // Flat lists: otherwise each refresh would lay another layer on top of all before.
        var merged = new JsonMultiplayerGameState(target)
        {
            CommandInvocationStack = new ListCommandInvocationStack(
                target.CommandInvocationStack.TotalInvocations, [.. target.CommandInvocationStack.EnumeratorFromTheBeginning()]),
            ParticipantStates = new DictionaryParticipantStates(
                new(target.ParticipantStates.GetAllParticipantState().Select(static state => KeyValuePair.Create(state.UserId, state)))),
        };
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

    private static void MergeCommandInvocations(MutableMultiplayerGameState target, IMultiplayerGameState news, long latest)
    {
        if (latest == 0)
        {
            target.ClearCommandInvocationStack();
        }
        foreach (var invocation in news.CommandInvocationStack.EnumeratorFromTheBeginning())
        {
            if (invocation.UtcTimeInMilliSeconds > latest)
            {
                target.MutableCommandInvocationStack.AddCommandInvocation(invocation);
            }
        }
    }

    private static void MergeStates(MutableMultiplayerGameState target, IMultiplayerGameState news)
    {
        if (!news.State.Empty)
        {
            target.MutableState.SetByteArray(news.State.GetByteArray());
        }
        if (!news.GenericState.Empty)
        {
            target.MutableGenericState.SetPayload(news.GenericState.GetPayloadDictionary());
        }
    }

    private static void MergeParticipantStates(MutableMultiplayerGameState target, IMultiplayerGameState news)
    {
        foreach (var state in news.ParticipantStates.GetAllParticipantState())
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
