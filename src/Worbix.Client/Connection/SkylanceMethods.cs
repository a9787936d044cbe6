namespace Worbix.Client;

/// <summary>What every backend module needs to work.</summary>
public sealed record SkylanceMethodsParams(
    QueueExecutor QueueExecutor,
    IPersistence Persistence,
    Utils Utils,
    TessaryCache TessaryCache,
    ClientPushHandler ClientPushHandler,
    IUserMethods UserMethods);

/// <summary>A feature of the backend client, which <see cref="Skylance"/> drives from its start to the end of the program.</summary>
public abstract class SkylanceMethods
{
    private SkylanceMethodsParams? _services;

    protected SkylanceMethodsParams Services => _services ?? throw new InvalidOperationException($"{GetType().Name} is not initialised");

    public virtual void Init(SkylanceMethodsParams parameters) => _services = parameters;

    public virtual void OnLogin(LoginResult loginResult)
    {
    }

    /// <summary>The logout waits for this task, but only for a few seconds.</summary>
    public virtual Task OnWillLogout() => Task.CompletedTask;

    public virtual void OnLogout(bool clearPersistence)
    {
    }

    public virtual void StartModule()
    {
    }

    public virtual void UpdateModule()
    {
    }

    public virtual void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
        {
            TryRefreshData();
        }
    }

    /// <summary>Asks for new data when the known data is too old.</summary>
    public virtual void TryRefreshData()
    {
    }

    /// <summary>Requests data that changes each day. Screens show it when it has arrived.</summary>
    public virtual Task OnDateChanged() => Task.CompletedTask;
}

/// <summary>A module with requests of its own.</summary>
public abstract class SkylanceMethods<TRequests> : SkylanceMethods
    where TRequests : SkylanceRequests
{
    public TRequests Requests { get; private set; } = null!;

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        Requests = (TRequests)Activator.CreateInstance(typeof(TRequests), parameters.QueueExecutor, parameters.Utils)!;
    }
}
