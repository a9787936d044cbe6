/*
 * Builds the services that scenes use to reach the server, and keeps them for the session. Setup
 * creates the persistence, cache and request queue, then registers the modules and gives them
 * these shared services. When a login answer arrives, OnLogin puts the user and session into the
 * queue executor, has it queue the requests held back so far, and informs the modules. OnUpdate
 * drives the queue, so nothing advances before Setup has run.
 */
using Worbix.Client.Rooms;

namespace Worbix.Client;

/// <summary>Connects scenes without <see cref="Skylance"/>, the usual connection, to the server. It has its own request queues and files.</summary>
public sealed class SkylanceGameHost : Singleton<SkylanceGameHost>
{
    private const int ApplicationId = 1;

    /// <summary>
    /// Filled by Setup under each module's runtime type. Until then it is empty, so Get returns
    /// null, and OnLogin and Logout reach no modules.
    /// </summary>
    private readonly Dictionary<Type, SkylanceMethods> _methodLookup = [];

    /// <summary>The server's address, ending in "/api/".</summary>
    public string? ApiUrl { get; init; }

    public QueueExecutor? QueueExecutor { get; set; }

    public IPersistence? Persistence { get; set; }

    public TessaryCache? Cache { get; set; }

    public MultiplayerMethods? MultiPlayer { get; set; }

    /// <summary>
    /// Setup assigns these three before it initializes the modules, so code called from a module's
    /// Init can already see true here.
    /// </summary>
    public static bool IsInitialized() => Instance is { Persistence: not null, QueueExecutor: not null, Cache: not null };

    /// <summary>Returns the module of exactly this type, or null if there is none.</summary>
    public new T? Get<T>()
        where T : SkylanceMethods =>
        (T?)_methodLookup.GetValueOrDefault(typeof(T));

    /// <param name="locale">The player's language and country. Null means "en_US".</param>
    public void Setup(string? locale)
    {
        var utils = new Utils(SkylanceConfig.Instance);
        var environment = SkylanceConfig.Instance.GetEnvironment();
        Persistence = new FilePersistence(Skylance.GetPersistencePath(environment), Skylance.SharedKey);
        Cache = new TessaryCache(new FilePersistence(Skylance.GetCachePath(environment), Skylance.SharedKey, durable: false));
        QueueExecutor = new QueueExecutor(ApiUrl, ApplicationId, Persistence, new EngineRequestHttpExecutor(), Skylance.SharedKey)
        {
            Locale = locale ?? "en_US",
            Version = utils.GetVersion(),
            OSVersion = utils.GetOperatingSystem(),
            DeviceModel = utils.GetDeviceModel(),
            Platform = utils.GetPlatform(),
            UserAgent = utils.GetUserAgent(),
        };
        MultiPlayer = new MultiplayerMethods(QueueExecutor, Cache);
        // These are the kinds of request whose answer can carry a new session. The modules are
        // initialized only after this listener is in place.
        QueueExecutor.ListenToRequests(OnLogin, typeof(RequestLogin), typeof(RequestFacebookLogin), typeof(RequestRegister));

        SkylanceMethods[] modules =
        [
            Backend.Player, new HappeningsMethods(), Backend.Settings, Backend.Statistics,
            Backend.Commerce, Backend.Games, Backend.Tournaments,
            Backend.Teams, Backend.Features, Backend.Achievements,
            Backend.States, Backend.Friends, new EventMethods(),
        ];
        var services = new SkylanceMethodsParams(QueueExecutor, Persistence, utils, Cache, new ClientPushHandler(), Backend.Player);
        foreach (var module in modules)
        {
            _methodLookup[module.GetType()] = module;
            module.Init(services);
        }
    }

    public void OnLogin(Type requestType, Response response)
    {
        // Answers without a session, such as a refused login, are ignored, and the present user
        // and session stay as they are.
        if (response is not SessionUser { session: { } session } user || QueueExecutor is null)
        {
            return;
        }
        (QueueExecutor.UserId, QueueExecutor.Session) = (user.userId, session);
        // The user and session are already set at this point, so the requests queued here can use
        // them. The modules are told last, when the older requests have been handed to the queue.
        QueueExecutor.QueuePersistedRequests();
        QueueExecutor.QueueWaitingForLogin();
        foreach (var module in _methodLookup.Values)
        {
            module.OnLogin(LoginResult.Tessary(user.userId, session));
        }
    }

    /// <summary>
    /// Each flag clears one store. The modules and MultiPlayer are told only after the queue
    /// executor has logged out. Before Setup, the null checks and the empty lookup make this do
    /// nothing.
    /// </summary>
    public void Logout(bool clearPersistence, bool clearCache, bool clearQueueExecutorJobs, bool clearQueueExecutorListeners)
    {
        foreach (var name in clearPersistence ? Persistence?.Keys() ?? [] : [])
        {
            // The loop body runs only if Keys() came from an existing Persistence, so it can't be
            // null here.
            Persistence!.Remove(name);
        }
        if (clearCache)
        {
            Cache?.Clear();
        }
        QueueExecutor?.Logout(clearQueueExecutorJobs, clearQueueExecutorListeners);
        foreach (var module in _methodLookup.Values)
        {
            module.OnLogout(clearPersistence: true);
        }
        MultiPlayer?.OnLogout();
    }

    protected override void OnUpdate() => QueueExecutor?.Update();
}

/// <summary>Unlike other <see cref="SkylanceMethods"/>, this class sends no requests. It only raises an event after a logout.</summary>
public sealed class LogoutDummyMethods : SkylanceMethods
{
    public event Action? OnSkylanceLogoutCompleted;

    /// <summary>
    /// The flag is ignored, as this class stores nothing. Handlers run synchronously, inside the
    /// logout call.
    /// </summary>
    public override void OnLogout(bool clearPersistence) => OnSkylanceLogoutCompleted?.Invoke();
}
