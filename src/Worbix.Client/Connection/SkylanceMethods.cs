namespace Worbix.Client;

/// <summary>The services that every backend module uses.</summary>
public sealed record SkylanceMethodsParams(
    QueueExecutor QueueExecutor,
    IPersistence Persistence,
    Utils Utils,
    TessaryCache TessaryCache,
    ClientPushHandler ClientPushHandler,
    IUserMethods UserMethods);

/// <summary>The base class of backend modules. <see cref="Skylance"/> calls the virtual methods, for example after login or in each frame.</summary>
public abstract class SkylanceMethods
{
    private SkylanceMethodsParams? _services;

    protected SkylanceMethodsParams Services => _services ?? throw new InvalidOperationException($"{GetType().Name} is not initialised");

    public virtual void Init(SkylanceMethodsParams parameters) => _services = parameters;

    public virtual void OnLogin(LoginResult loginResult)
    {
    }

    /// <summary>Called before a logout. The logout waits for this task, but only for a few seconds.</summary>
    public virtual Task OnWillLogout() => Task.CompletedTask;

    /// <summary>Called after a logout, to remove the player's data from memory.</summary>
    /// <param name="clearPersistence">True if the logout has deleted the player's files from the device.</param>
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

    /// <summary>Requests new data if the present data is too old.</summary>
    public virtual void TryRefreshData()
    {
    }

    /// <summary>Called when a new day has begun, to request data that changes each day. Screens are updated when this task has ended.</summary>
    public virtual Task OnDateChanged() => Task.CompletedTask;
}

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
