namespace Worbix.Client;

/// <summary>The remote settings, for all other modules. A game may bring a module of its own for them.</summary>
public interface ICommonMethods
{
    /// <summary>Raised whenever the stored settings change.</summary>
    event Action<SettingsData>? OnSettingsUpdated;

    IClientPropertyGetter SettingsPersistedData { get; }
}
