using System.Collections;

namespace Worbix.Client;

/// <summary>A part of the program that needs some time for loading.</summary>
public interface ILoadableSystem
{
    bool IsLoaded();

    void StartLoad();

    /// <summary>The systems that must be loaded before this one.</summary>
    IReadOnlyCollection<ILoadableSystem> GetDependencies();
}

/// <summary>Loads the registered systems one at a time. Each system is loaded after its dependencies.</summary>
public sealed class SystemLoader : Singleton<SystemLoader>
{
    private readonly OrderedDictionary<ILoadableSystem, string> _registeredSystems = [];
    private bool _isInitialised;

    /// <summary>True to load the systems when the scene starts. Otherwise, <see cref="LoadSystems"/> must be called.</summary>
    public bool m_shouldAutoRun { get; init; } = true;

    public void RegisterLoadable(ILoadableSystem system, string name) => _registeredSystems.Add(system, name);

    public bool ReadyToGo(ILoadableSystem system) => !system.GetDependencies().Any(_registeredSystems.ContainsKey);

    public bool IsInitialised() => _isInitialised;

    public void LoadSystems()
    {
        if (m_shouldAutoRun)
        {
            Debug.LogError("[SystemLoader] Should not call LoadSystems manually when auto run set to true!");
        }
        Run(Load());
    }

    protected override void OnStarted()
    {
        if (m_shouldAutoRun)
        {
            Run(Load());
        }
    }

    private IEnumerator Load()
    {
        while (_registeredSystems.Count > 0)
        {
            if (_registeredSystems.Keys.FirstOrDefault(ReadyToGo) is not { } system)
            {
                Log.Error("[SYSTEM LOADER] These systems wait for one another: " + string.Join(", ", _registeredSystems.Values));
                yield break;
            }
            var name = _registeredSystems[system];
            Debug.Log($"[SYSTEM LOADER] Loading system: {name}");
            var start = Host.Current.Clock.Now;
            system.StartLoad();
            while (!system.IsLoaded())
            {
                yield return null;
            }
            Debug.Log($"[SYSTEM LOADER] Finished load: {name} duration {TimeSpan.FromSeconds(Host.Current.Clock.Now - start)}");
            _registeredSystems.Remove(system);
            yield return null;
        }
        _isInitialised = true;
        Debug.Log("[SYSTEM LOADER] All systems loaded");
    }
}
