namespace Worbix.Client;

/// <summary>
/// A component of which there is one, kept over scene loads and reachable from anywhere. A second one removes itself; when there
/// is none, one is made.
/// </summary>
public abstract class Singleton<T> : BehaviourBase where T : Singleton<T>, new()
{
    private static readonly Lock _lock = new();
    private static T? s_Instance;
    private static bool applicationIsQuitting;

    static Singleton() => Host.Resetting += static () => (s_Instance, applicationIsQuitting) = (null, false);

    public static bool HasInstance => s_Instance.IsAlive();

    /// <summary>Null once the program is ending.</summary>
    public static T? Instance
    {
        get
        {
            if (applicationIsQuitting)
            {
                return null;
            }
            lock (_lock)
            {
                if (!s_Instance.IsAlive())
                {
                    s_Instance = Host.Current.Scenes.FindAll<T>().Take(2).ToArray() switch
                    {
                        [] => Make(),
                        [var only] => only,
                        _ => throw new InvalidOperationException(
                            "There should never be more than 1 singleton! Reopening the scene might fix it."),
                    };
                    s_Instance.Object.SurvivesSceneLoads = true;
                }
                return s_Instance;
            }
        }
    }

    /// <summary>Types that extend this go on only when <see cref="Instance"/> is themselves afterwards.</summary>
    protected override void OnCreated()
    {
        if (!s_Instance.IsAlive())
        {
            s_Instance = (T)this;
        }
        if (s_Instance != this)
        {
            Object.DestroyNow();
            return;
        }
        Object.SurvivesSceneLoads = true;
    }

    protected override void OnQuit() => applicationIsQuitting = true;

    protected override void OnDestroyed()
    {
        if (s_Instance == this)
        {
            s_Instance = null;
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
