using Worbix.Client.Rooms;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>
/// The client's connection to the game server. It creates the backend modules, updates them in every frame, and finds a module by its type. It exists
/// from the first scene to the end of the program.
/// </summary>
public sealed class Skylance : Singleton<Skylance>
{
    /// <summary>The name of the file with the rounds that the server hasn't received yet. A logout doesn't remove this file.</summary>
    public const string KeptRounds = "keptRounds";

    private const string Tag = "Skylance";

    /// <summary>A logout waits at most this many seconds for the last requests, so that players can log out even without a server.</summary>
    private const double LogoutPatience = 5;

    private readonly List<SkylanceMethods> _modules = [];
    private bool _hasFocus = true;

    /// <summary>The key that encrypts requests, answers and stored files.</summary>
    public static byte[] SharedKey => Encryption.StringToByteArray(DeploymentSettings.Current.SharedKey);

    public UserMethods UserMethods { get; init; } = Backend.Player;

    public SkylanceMethods CommonMethods { get; init; } = Backend.Settings;

    public CommerceMethods CommerceMethods { get; init; } = Backend.Commerce;

    public EventMethods EventMethods { get; init; } = new();

    public List<SkylanceMethods> AdditionalMethods { get; init; } =
    [
        Backend.Statistics, Backend.Games, Backend.Features, Backend.Achievements, Backend.States, Backend.Friends, Backend.Teams,
        Backend.Tournaments, TrackingSettingsMethods.Instance, new HappeningsMethods(),
        new ClanMethods(), new StatisticMethods(), new QuestionMethods(), new PaymentMethods(), ShareTheLoveMethods.Instance,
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

    /// <summary>Returns the module of exactly this type, or the first with this base type. If none exists, logs an error and returns null.</summary>
    public new T? Get<T>()
        where T : class =>
        _modules.Find(module => module.GetType() == typeof(T)) as T ?? FindFirst<T>("Methods");

    /// <summary>Returns the first module with this interface. If there is none, logs an error and returns null.</summary>
    public T? GetInterface<T>()
        where T : class =>
        FindFirst<T>("Interface");

    public void SetAttributionProviderId(string id) => QueueExecutor.AttributionProviderId = id;

    /// <param name="clearPersistence">True to delete the player's data from the device.</param>
    /// <param name="clearCache">True to delete the cached answers.</param>
    /// <param name="clearQueueExecutorJobs">True to remove waiting requests, except for those that are stored for the player's next login.</param>
    /// <param name="clearQueueExecutorListeners">True to remove all listeners to answers.</param>
    public async Task Logout(bool clearPersistence, bool clearCache, bool clearQueueExecutorJobs, bool clearQueueExecutorListeners)
    {
        var goodbyes = Task.WhenAll(_modules.Select(module => module.OnWillLogout()));
        for (var end = Host.Current.Clock.Now + LogoutPatience; (!goodbyes.IsCompleted || QueueExecutor.IsDelivering) && Host.Current.Clock.Now < end;)
        {
            await Task.Yield();
        }
        Leave(_modules, clearPersistence, clearCache, clearQueueExecutorJobs, clearQueueExecutorListeners);
    }

    /// <summary>
    /// Deletes the last player's data from the device, except for what the server doesn't have yet. Called at the start of the game, when no request of
    /// that player is waiting.
    /// </summary>
    public void Forget() => Leave(_modules, clearPersistence: true, clearCache: true, clearJobs: false, clearListeners: false);

    /// <summary>Deletes everything about a player from the device, even unsent requests. Called when the player has deleted their account.</summary>
    public void Forget(long player)
    {
        Leave(_modules, clearPersistence: true, clearCache: true, clearJobs: true, clearListeners: false);
        foreach (var name in Persistence.Keys().Where(name =>
            (PersistedRequests.IsKept(name) || UserStateMethodsExtended.IsKept(name)) && name.Split('_').Contains($"{player}")))
        {
            Persistence.Remove(name);
        }
        Backend.Commerce.LedgerEntries.UpdateData(entries => entries.RemoveAll(entry => entry.Player == player));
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
        QueueExecutor.UserId = UserMethods.GetUserId();
        UserMethods.OnOtherPlayer += () => Leave(_modules.Except([UserMethods]), clearPersistence: true, clearCache: true, clearJobs: true, clearListeners: false);
        UserMethods.OnLoginSuccess += OnLogin;
        WallClock.DateChanged += () => FollowDate().LogFailure();
        // A stored request may change the balances after they were read at the login, so they are read again.
        QueueExecutor.KeptRequestDone += () => CommerceMethods.RequestGetAllBalancesBatch().LogFailure();
    }

    protected override void OnStarted()
    {
        ForEach(module => module.StartModule());
        UserMethods.LoginOrRegister();
    }

    protected override void OnUpdate()
    {
        // The address changes when the program's own server has started or was replaced.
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
        FileOnlyPersistence.SaveAll();
    }

    private void Leave(IEnumerable<SkylanceMethods> modules, bool clearPersistence, bool clearCache, bool clearJobs, bool clearListeners)
    {
        Backend.States.ForgetSent();
        if (clearPersistence)
        {
            foreach (var name in Persistence.Keys().Where(static name =>
                name is not (LedgerPersistedData.FileName or KeptRounds) && !PersistedRequests.IsKept(name) && !UserStateMethodsExtended.IsKept(name)))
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
            // Screens are updated even if a module has failed, because the other modules may have new data.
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
