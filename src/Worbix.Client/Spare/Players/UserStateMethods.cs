namespace Worbix.Client;

/// <summary>The base class for games that use the same class for all types of states.</summary>
public abstract class UserStateMethods<TPersistedData, TData> : UserStateMethods<
    TPersistedData, TData, TPersistedData, TData, TPersistedData, TData, TPersistedData, TData>
    where TPersistedData : UserStatePersistedData<TData>
    where TData : class, new();
