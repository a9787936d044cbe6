namespace Worbix.Client;

/// <summary>
/// The base class of components with only one instance. The instance is created when it is first needed, and stays when another scene is loaded. A
/// second instance destroys itself.
/// </summary>
public abstract class Singleton<T> : BehaviourBase where T : Singleton<T>, new()
{
    private static readonly Lock Lock = new();
    private static T? _instance;
    private static bool _applicationIsQuitting;

    static Singleton() => Host.Resetting += static () => (_instance, _applicationIsQuitting) = (null, false);

    public static bool HasInstance => _instance.IsAlive();

    /// <summary>The only instance. Null while the program is ending.</summary>
    public static T? Instance
    {
        get
        {
            if (_applicationIsQuitting)
            {
                return null;
            }
            lock (Lock)
            {
                if (!_instance.IsAlive())
                {
                    _instance = Host.Current.Scenes.FindAll<T>().Take(2).ToArray() switch
                    {
                        [] => Make(),
                        [var only] => only,
                        _ => throw new InvalidOperationException(
                            "There should never be more than 1 singleton! Reopening the scene might fix it."),
                    };
                    _instance.Object.SurvivesSceneLoads = true;
                }
                return _instance;
            }
        }
    }

    /// <summary>Overrides must call this first. If <see cref="Instance"/> isn't this object after the call, they must return.</summary>
    protected override void OnCreated()
    {
        if (!_instance.IsAlive())
        {
            _instance = (T)this;
        }
        if (_instance != this)
        {
            Object.DestroyNow();
            return;
        }
        Object.SurvivesSceneLoads = true;
    }

    protected override void OnQuit() => _applicationIsQuitting = true;

    protected override void OnDestroyed()
    {
        if (_instance == this)
        {
            _instance = null;
        }
    }

    private static T Make()
    {
        var sceneObject = new SceneObject($"Sing_{typeof(T).FullName}");
        var instance = sceneObject.Add(new T());
        Host.Current.Scenes.Active.Add(sceneObject);
        return instance;
    }
}
