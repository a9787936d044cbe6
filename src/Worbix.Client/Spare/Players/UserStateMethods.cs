namespace Worbix.Client;

/// <summary>The base class for games in which a player's private state and public state have the same type.</summary>
public abstract class UserStateMethods<TPersistedData, TData> : UserStateMethods<
    TPersistedData, TData, TPersistedData, TData, TPersistedData, TData, TPersistedData, TData>
    where TPersistedData : UserStatePersistedData<TData>
    where TData : class, new();
