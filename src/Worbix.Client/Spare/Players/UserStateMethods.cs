namespace Worbix.Client;

/// <summary>The base class for games whose states all have the same class.</summary>
public abstract class UserStateMethods<TPersistedData, TData> : UserStateMethods<
    TPersistedData, TData, TPersistedData, TData, TPersistedData, TData, TPersistedData, TData>
    where TPersistedData : UserStatePersistedData<TData>
    where TData : class, new();
