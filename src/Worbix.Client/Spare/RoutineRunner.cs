using System.Collections;

namespace Worbix.Client;

/// <summary>
/// Runs routines for objects that aren't in a scene. A new routine stops the older routine with the same key. When the runner's object is destroyed,
/// all routines stop, and no new ones can start.
/// </summary>
public sealed class RoutineRunner : Component
{
    public const string GoTag = "Core-CoroutineRunner";

    private static readonly Dictionary<string, Routine> Running = [];
    private static RoutineRunner? _instance;
    private static bool _disposed;

    static RoutineRunner() => Host.Resetting += static () =>
    {
        Running.Clear();
        (_instance, _disposed) = (null, false);
    };

    public static new Routine? Run(IEnumerator routine) => _disposed ? null : ((Component)FindOrMake()).Run(routine);

    public static Routine? Run(IEnumerator routine, string key)
    {
        if (_disposed)
        {
            return null;
        }
        Stop(key);
        return Running[key] = ((Component)FindOrMake()).Run(routine);
    }

    public static void Stop(string key)
    {
        if (!_disposed && Running.Remove(key, out var routine))
        {
            routine.Stop();
        }
    }

    public static void StopAll()
    {
        if (!_disposed)
        {
            FindOrMake().StopRoutines();
            Running.Clear();
        }
    }

    /// <summary>True if a routine was started with this key, and Stop hasn't been called for it. Also true after the end of the routine.</summary>
    public static bool IsRunning(string key) => !_disposed && Running.ContainsKey(key);

    protected override void OnCreated()
    {
        if (_instance.IsAlive() && _instance.Object != Object)
        {
            Object.DestroyNow();
            return;
        }
        _instance = this;
        (Object.Tag, Object.Name, Object.SurvivesSceneLoads) = (GoTag, GoTag, true);
    }

    protected override void OnDestroyed()
    {
        if (_instance is null || _instance.Object == Object)
        {
            (_instance, _disposed) = (null, true);
        }
    }

    private static RoutineRunner FindOrMake()
    {
        if (!_instance.IsAlive())
        {
            var scenes = Host.Current.Scenes;
            _instance = scenes.FindByTag(GoTag)?.GetOrAdd<RoutineRunner>()
                ?? scenes.FindAll<RoutineRunner>().FirstOrDefault()
                ?? scenes.Active.Add(new RoutineRunner());
        }
        return _instance;
    }
}
