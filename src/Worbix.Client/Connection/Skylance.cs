using Worbix.Client.Rooms;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>
/// The client's connection to the game server. It owns the connector and the backend modules from the first scene to the end of the program, updates
/// them, and finds each by its type.
/// </summary>
public sealed class Skylance : Worbix.Client.Singleton<Skylance>
{
    /// <summary>The name under which played rounds are stored until the server has them. A logout doesn't remove them.</summary>
    public const string KeptRounds = "keptRounds";

    private const string Tag = "Skylance";

    /// <summary>Seconds that a logout waits for requests on their way. The server may be out of reach.</summary>
    private const double LogoutPatience = 5;

    /// <summary>The name under which the id of the player is stored whose data the device holds.</summary>
    private const string OwnerKey = "owner";

    private readonly List<SkylanceMethods> _modules = [];
    private bool _hasFocus = true;

    /// <summary>The key of requests, answers and stored files.</summary>
    public static byte[] SharedKey => Encryption.StringToByteArray(DeploymentSettings.Current.SharedKey);

    public UserMethods UserMethods { get; init; } = Backend.Player;

    public SkylanceMethods CommonMethods { get; init; } = Backend.Settings;

    public CommerceMethods CommerceMethods { get; init; } = Backend.Commerce;

    public EventMethods EventMethods { get; init; } = new();

    public List<SkylanceMethods> AdditionalMethods { get; init; } =
    [
        Backend.Statistics, Backend.Games, Backend.Features, Backend.Achievements, Backend.States, Backend.Friends, Backend.Teams,
        Backend.Tournaments, TrackingSettingsMethods.Instance, new HappeningsMethods(),
        new Worbix.Client.ClanMethods(), new StatisticMethods(), new QuestionMethods(), new PaymentMethods(), ShareTheLoveMethods.Instance,
        new ChatMethods { automaticRefreshInterval = null },
    ];

    public QueueExecutor QueueExecutor { get; private set; } = null!;

    public IPersistence Persistence { get; private set; } = null!;

    public IPersistence CachePersistence { get; private set; } = null!;

    public TessaryCache TessaryCache { get; private set; } = null!;

    public ClientPushHandler ClientPushHandler { get; } = new();

    public MultiplayerMethods Multiplayer { get; private set; } = null!;

    public Utils Utils { get; } = new(SkylanceConfig.Instance);

    public bool IsLoggedIn => !QueueExecutor.IsLoggedOut;

    public static string GetPersistencePath(SkylanceConfig.Environment serverEnvironment) =>
        Path.Combine(App.DataPath, FolderOf(serverEnvironment), "skylance");

    public static string GetCachePath(SkylanceConfig.Environment serverEnvironment) =>
        Path.Combine(App.CachePath, FolderOf(serverEnvironment), "skylance-cache");

    internal static string FolderOf(SkylanceConfig.Environment serverEnvironment) =>
        serverEnvironment == SkylanceConfig.Environment.Production ? "" : serverEnvironment.ToString();

    /// <summary>
    /// The module of exactly this type, or else the first module with this base type. Null, with an error in the log, when there is none.
    /// </summary>
    public new T? Get<T>()
        where T : class =>
        _modules.Find(module => module.GetType() == typeof(T)) as T ?? FindFirst<T>("Methods");

    /// <summary>The first module that has the interface; null, with an error in the log, when there is none.</summary>
    public T? GetInterface<T>()
        where T : class =>
        FindFirst<T>("Interface");

    public void SetAttributionProviderId(string id) => QueueExecutor.AttributionProviderId = id;

    /// <param name="clearPersistence">The device forgets the player.</param>
    /// <param name="clearCache">Clears the cached answers, too.</param>
    /// <param name="clearQueueExecutorJobs">Drops waiting requests, except for those that are kept for the player's next login.</param>
    /// <param name="clearQueueExecutorListeners">Removes all listeners to answers.</param>
    /// <param name="hasDelivered">The player has already waited for the requests on their way. The logout doesn't wait again.</param>
    public async Task Logout(
        bool clearPersistence, bool clearCache, bool clearQueueExecutorJobs, bool clearQueueExecutorListeners, bool hasDelivered = false)
    {
        var goodbyes = Task.WhenAll(_modules.Select(module => module.OnWillLogout()));
        if (!hasDelivered)
        {
            await Deliver(goodbyes);
        }
        Leave(_modules, clearPersistence, clearCache, clearQueueExecutorJobs, clearQueueExecutorListeners);
    }

    /// <summary>The player has asked to delete their account. Nothing of it stays on the device, not even requests that were never sent.</summary>
    public void Forget(long player)
    {
        Leave(_modules, clearPersistence: true, clearCache: true, clearJobs: true, clearListeners: false);
        foreach (var name in Persistence.Keys().Where(name =>
            (KeptRequests.IsKept(name) || UserStateMethodsExtended.IsKept(name)) && name.Split('_').Contains($"{player}")))
        {
            Persistence.Remove(name);
        }
        Backend.Commerce.LedgerEntries.UpdateData(entries => entries.RemoveAll(entry => entry.Player == player));
    }

    /// <summary>Waits a moment for requests that are on their way to the server.</summary>
    public async Task Deliver(Task last)
    {
        for (var end = Host.Current.Clock.Now + LogoutPatience; (!last.IsCompleted || QueueExecutor.IsDelivering) && Host.Current.Clock.Now < end;)
        {
            await Task.Yield();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this)
        {
            Utils.LogWarning(Tag, "A scene containing Skylance was reloaded and another instance was created and had to be destroyed!");
            return;
        }

        Tessary.AddTypeTransition<SessionUser, WorbixSessionUser>();
        var config = SkylanceConfig.Instance;
        CachePersistence = PersistenceFactory.Create(GetCachePath(config.GetEnvironment()), SharedKey, durable: false);
        TessaryCache = new TessaryCache(CachePersistence);
        Persistence = PersistenceFactory.Create(GetPersistencePath(config.GetEnvironment()), SharedKey);
        QueueExecutor = new QueueExecutor(
            config.GetServerUrl(), config.GetApplicationKey(), Persistence, HttpExecutorFactory.Create(), SharedKey)
        {
            Locale = Utils.GetLocale(),
            TimeZoneId = Utils.GetTimeZoneId(),
            Version = Utils.GetVersion(),
            DeviceModel = Utils.GetDeviceModel(),
            OSVersion = Utils.GetOperatingSystem(),
            Platform = Utils.GetPlatform(),
            UserAgent = Utils.GetUserAgent(),
            DeviceId = Utils.GetDeviceId(),
            IsWatched = _hasFocus,
            ClientGeneratedId = Utils.GetClientGeneratedId().Value,
            AdvertisingId = Utils.GetAdvertisingId(),
        };

        Multiplayer = new MultiplayerMethods(QueueExecutor, TessaryCache);

        _modules.AddRange([UserMethods, CommonMethods, CommerceMethods, EventMethods, .. AdditionalMethods, new FirebaseModule()]);
        var services = new SkylanceMethodsParams(QueueExecutor, Persistence, Utils, TessaryCache, ClientPushHandler, UserMethods);
        ForEach(module => module.Init(services));
        // UserMethods may already know the player who is about to log in, but the data on the device is still the last player's.
        QueueExecutor.UserId = Persistence.Get(OwnerKey, UserMethods.GetUserId());
        UserMethods.OnOtherPlayer += () => Leave(_modules.Except([UserMethods]), clearPersistence: true, clearCache: true, clearJobs: true, clearListeners: false);
        UserMethods.OnLoginSuccess += OnLogin;
        WallClock.DateChanged += () => FollowDate().LogFailure();
        // The balances that came with the login may be older than this request.
        QueueExecutor.KeptRequestDone += () => CommerceMethods.RequestGetAllBalancesBatch().LogFailure();
    }

    protected override void OnStarted()
    {
        ForEach(module => module.StartModule());
        UserMethods.LoginOrRegister();
    }

    protected override void OnUpdate()
    {
        // The address changes when the program's own server starts or is replaced.
        QueueExecutor.ApiUrl = SkylanceConfig.Instance.GetServerUrl() ?? QueueExecutor.ApiUrl;
        QueueExecutor.Update();
        foreach (var module in _modules)
        {
            module.UpdateModule();
        }
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        _hasFocus = QueueExecutor.IsWatched = hasFocus;
        if (hasFocus)
        {
            QueueExecutor.EndRests();
        }
        ForEach(module => module.OnFocusChanged(hasFocus));
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        if (_hasFocus)
        {
            OnFocusChanged(false);
        }
        QueueExecutor.PersistAll();
    }

    private void Leave(IEnumerable<SkylanceMethods> modules, bool clearPersistence, bool clearCache, bool clearJobs, bool clearListeners)
    {
        Backend.States.ForgetSent();
        if (clearPersistence)
        {
            foreach (var name in Persistence.Keys().Where(static name =>
                name is not (LedgerPersistedData.FileName or KeptRounds) && !KeptRequests.IsKept(name) && !UserStateMethodsExtended.IsKept(name)))
            {
                Persistence.Remove(name);
            }
        }
        if (clearPersistence || clearCache)
        {
            TessaryCache.Clear();
        }
        QueueExecutor.Logout(clearJobs, clearListeners);
        foreach (var module in modules)
        {
            Guard.Run(module, left => left.OnLogout(clearPersistence));
        }
        Multiplayer.OnLogout();
    }

    private async Task FollowDate()
    {
        Backend.RaiseChanged();
        if (!IsLoggedIn)
        {
            return;
        }
        try
        {
            await Task.WhenAll(_modules.Select(static module => module.OnDateChanged()));
        }
        finally
        {
            // Even when one module has failed, screens show what the others have received.
            Backend.RaiseChanged();
        }
    }

    private T? FindFirst<T>(string kind)
        where T : class
    {
        var module = _modules.OfType<T>().FirstOrDefault();
        if (module is null)
        {
            Utils.LogError(Tag, $"{kind} {typeof(T).Name} not found!");
        }
        return module;
    }

    private void OnLogin(LoginResult loginResult)
    {
        (QueueExecutor.UserId, QueueExecutor.Session) = (loginResult.UserId, loginResult.Session);
        Persistence.Put(OwnerKey, loginResult.UserId);
        QueueExecutor.QueuePersistedRequests();
        QueueExecutor.QueueWaitingForLogin();
        ForEach(module => module.OnLogin(loginResult));
    }

    private void ForEach(Action<SkylanceMethods> call)
    {
        foreach (var module in _modules)
        {
            Guard.Run(module, call);
        }
    }
}
