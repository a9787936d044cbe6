/*
 * Keeps one live component for each T and carries it across scene loads. Instance returns the
 * stored component, or else takes the object tagged GoTag, or else adds one from Template to the
 * active scene. A component that a scene creates itself is stored by OnCreated instead, and both
 * paths end in SetUp. The static fields are separate for each T, and Host.Resetting puts them back
 * to their start values.
 */
namespace Worbix.Client.Modules;

/// <summary>
/// The base class of core modules. Each module has only one instance. If no scene contains the instance, it is created from <see cref="Template"/>.
/// After the instance has been destroyed, no new one is created.
/// </summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    protected static readonly string LogTag = typeof(T).Name;
    protected static readonly string GoTag = "Core-" + typeof(T).Name;

    private static T? _instance;
    private static bool _setupComplete;
    /// <summary>
    /// Set when the stored instance is destroyed. Instance then returns null until Host.Resetting
    /// clears the flag, so a late caller can't bring the module back.
    /// </summary>
    private static bool _isDestroyed;

    static Singleton() => Host.Resetting += static () => (_instance, _setupComplete, _isDestroyed) = (null, false, false);

    /// <summary>Creates the object with the module if no scene contains one.</summary>
    public static Func<SceneObject>? Template { get; set; }

    public static T? Instance
    {
        get
        {
            if (_isDestroyed)
            {
                return null;
            }
            if (!_instance.IsAlive())
            {
                _instance = FindOrMake();
            }
            _instance.SetUp();
            return _instance;
        }
    }

    /// <summary>
    /// DisableGO runs before the check, so it is also called on a duplicate that is about to be
    /// destroyed.
    /// </summary>
    protected override void OnCreated()
    {
        DisableGO();
        if (IsSecondary)
        {
            Object.DestroyNow();
            return;
        }
        _instance = (T)this;
        SetUp();
    }

    protected override void OnDestroyed()
    {
        // A duplicate that destroys itself also gets here. Without this check it would mark the
        // whole module as destroyed while the real instance is still alive.
        if (!IsSecondary)
        {
            DisposeOriginal();
        }
    }

    protected virtual void DisposeOriginal() => (_isDestroyed, _setupComplete, _instance) = (true, false, null);

    protected virtual void EnableGO()
    {
    }

    protected virtual void DisableGO()
    {
    }

    /// <summary>
    /// Compares the scene objects and not the components. It is false when no live instance is
    /// stored, so the first component is accepted.
    /// </summary>
    private bool IsSecondary => _instance.IsAlive() && _instance.Object != Object;

    private void SetUp()
    {
        if (!_setupComplete)
        {
            (Object.Tag, Object.Name, Object.SurvivesSceneLoads) = (GoTag, GoTag, true);
            _setupComplete = true;
        }
    }

    private static T FindOrMake()
    {
        var sceneObject = Host.Current.Scenes.FindByTag(GoTag)
            ?? (Template is { } template
                ? Host.Current.Scenes.Active.Add(template())
                : throw new SingletonException("The prefab could not be found. The module can not run."));
        if (sceneObject.Get<T>() is { } found)
        {
            return found;
        }
        var message = $"The '{typeof(T).Name}' component script is missing from the prefab, make sure you have not modified the prefab";
        CoreLogger.LogError(message);
        throw new SingletonException(message);
    }
}

public sealed class SingletonException(string message) : Exception(message);
