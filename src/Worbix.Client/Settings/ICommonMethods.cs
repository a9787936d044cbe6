namespace Worbix.Client;

/// <summary>The part of <see cref="CommonMethods"/> that other modules use.</summary>
public interface ICommonMethods
{
    event Action<SettingsData>? OnSettingsUpdated;

    IClientPropertyGetter SettingsPersistedData { get; }
}
