namespace Worbix.Client.Rooms;

/// <summary>Lets a scene use rooms without <see cref="Skylance"/>, the usual connection to the server.</summary>
public sealed class TessaryMultiplayerBehaviour : BehaviourBase
{
    private static TessaryMultiplayerBehaviour? _instance;

    static TessaryMultiplayerBehaviour() => Host.Resetting += static () => _instance = null;

    /// <summary>The first component of this type in the loaded scenes.</summary>
    public static TessaryMultiplayerBehaviour? Instance => _instance.IsAlive()
        ? _instance
        : _instance = Host.Current.Scenes.FindAll<TessaryMultiplayerBehaviour>().FirstOrDefault();

    public MultiplayerMethods? MultiplayerMethods { get; set; }

    public void InitMultiplayer(QueueExecutor queueExecutor, TessaryCache cache) => MultiplayerMethods = new MultiplayerMethods(queueExecutor, cache);

    protected override void OnCreated() => _instance = Instance;

    protected override void OnStarted() => _instance = Instance;
}
