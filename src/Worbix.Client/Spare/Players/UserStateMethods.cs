namespace Worbix.Client;

/// <summary>For games that keep the same record for every kind.</summary>
public abstract class UserStateMethods<TPersistedData, TData> : UserStateMethods<
    TPersistedData, TData, TPersistedData, TData, TPersistedData, TData, TPersistedData, TData>
    where TPersistedData : UserStatePersistedData<TData>
    where TData : class, new();
