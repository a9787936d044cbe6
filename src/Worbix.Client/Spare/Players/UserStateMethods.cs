namespace Worbix.Client;

/// <summary>For games that use the same record for every kind of state.</summary>
public abstract class UserStateMethods<TPersistedData, TData> : UserStateMethods<
    TPersistedData, TData, TPersistedData, TData, TPersistedData, TData, TPersistedData, TData>
    where TPersistedData : UserStatePersistedData<TData>
    where TData : class, new();
