namespace Worbix.Client;

/// <summary>The methods of the remote settings that other modules use. A game can replace the module that implements them.</summary>
public interface ICommonMethods
{
    /// <summary>Raised when the stored settings have changed.</summary>
    event Action<SettingsData>? OnSettingsUpdated;

    IClientPropertyGetter SettingsPersistedData { get; }
}
