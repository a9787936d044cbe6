using Worbix.Wire;

namespace Worbix.Help;

/// <summary>
/// The settings, help and privacy centre, whose screens cover the game. It exists from the first scene to the end of the program, and is visible
/// while one of its screens is open.
/// </summary>
public sealed partial class TovCenter : BehaviourBase
{
    public const string Tag = "TOV Center";

    /// <summary>In dots per inch. On screens with a higher value, a finger must move further before a drag begins.</summary>
    private const float UsualDpi = 160;

    private readonly Area _container = Area().Fill().Hidden();
    private readonly List<AbstractViewWrapper> _viewWrappers = [];
    private int _originalFrameRate;
    private float _originalDragThreshold;

    static TovCenter() => Host.Resetting += static () => (Instance, IsInitialised, OnInteraction, OnConsentFlowCompleted) = (null, false, null, null);

    public TovCenter()
    {
        Object.Add(new Layer { Order = 1 });
        Object.Add(PrivacyManager);
        Object.Add(_helpshiftApi);
        Object.Add<Dispatcher>();
        this.With(_container);
    }

    public static event TovCenterEvent? OnInteraction;

    /// <summary>Raised when the player has answered which data may be collected.</summary>
    public static event Action? OnConsentFlowCompleted;

    public static TovCenter? Instance { get; private set; }

    public static bool IsInitialised { get; private set; }

    /// <summary>True while the centre is open. It then handles the back key itself.</summary>
    public static bool IsOpen => Instance?._container.Object.IsActiveInTree == true;

    // Before the first scene, HelpCenter and the next four properties are null, because there is no Instance yet.

    public static HelpCenterWrapper HelpCenter => Instance?.Wrapper<HelpCenterWrapper>()!;

    public static TermsWrapper TermsOfService => Instance?.Wrapper<TermsWrapper>()!;

    public static DataManagementWrapper DataManagement => Instance?.Wrapper<DataManagementWrapper>()!;

    public static TrackingWrapper Tracking => Instance?.Wrapper<TrackingWrapper>()!;

    public static LicensesWrapper Licenses => Instance?.Wrapper<LicensesWrapper>()!;

    public PrivacyManager PrivacyManager { get; } = new();

    /// <summary>The player who has opened the centre.</summary>
    internal ICorePlayerPersistedDataAdapter Player { get; private set; } = new CorePlayerPersistedDataAdapter();

    internal ISegmentationPersistedDataAdapter Segmentation { get; private set; } = new SegmentationPersistedDataAdapter();

    /// <typeparam name="T1">The request with which the game fetches its settings. The response also contains the privacy settings.</typeparam>
    public static void Init<T1, T2>(
        IQueueExecutor queueExecutor, ISegmentationPersistedDataAdapter? segmentationPersistedDataAdapter,
        ICorePlayerPersistedDataAdapter? corePlayerPersistedDataAdapter, IUserMethods? userMethods)
        where T1 : Request<T2>
        where T2 : Settings =>
        Instance!.Connect(queueExecutor, typeof(T1), segmentationPersistedDataAdapter, corePlayerPersistedDataAdapter, userMethods);

    // ---- telling the game and the server what happens

    /// <summary>Reports an event in the help and privacy centre to the game server.</summary>
    public static void TrackCustomEvent(string eventName) => TrackCustomEvent(eventName, []);

    public static void TrackCustomEvent(string eventName, List<KeyValue> tracksData) => Instance?._queueExecutor?.QueueRequest(
        new RequestRegisterBatchedCustomEvent { batchedEvents = [new BatchedEventData(eventName, tracksData)] });

    public static void TriggerEvent(TovCenterEventArgs args) => OnInteraction?.Invoke(Instance!, args);

    internal static void TriggerInteraction(string element) => TriggerEvent(new TovCenterEventArgs(element, TovCenterEventType.Interaction));

    // ---- creating and destroying the centre

    protected override void OnCreated()
    {
        if (Instance.IsAlive())
        {
            Object.DestroyNow();
            return;
        }
        Instance = this;
        Object.SurvivesSceneLoads = TovCenterSettings.KeepAcrossSceneChanges;
        if (TovCenterSettings.CheckForOrientation)
        {
            Object.Add<OrientationManager>();
        }
        AbstractViewWrapper.OnWrapperOpened += WrapperOpened;
        AbstractViewWrapper.OnWrapperClosed += WrapperClosed;
        OnConsentFlowCompleted += ConsentCompleted;
        if (StartsConsentByItself)
        {
            ConsentApi.StartUsercentrics(false);
        }
    }

    protected override void OnDestroyed()
    {
        if (Instance != this)
        {
            return;
        }
        AbstractViewWrapper.OnWrapperOpened -= WrapperOpened;
        AbstractViewWrapper.OnWrapperClosed -= WrapperClosed;
        OnConsentFlowCompleted -= ConsentCompleted;
        Localisation.Dispose();
        (Instance, IsInitialised) = (null, false);
    }

    /// <summary>
    /// Handles the back key. This must run after the game's screens have checked the key. If the centre closed before that, the same press would also
    /// close a screen of the game.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (_viewWrappers is [.., var top] && Host.Current.Keyboard.WasPressed(Key.Escape))
        {
            top.GoBack();
        }
    }

    private void WrapperOpened(AbstractViewWrapper wrapper, ICorePlayerPersistedDataAdapter playerData, Language language)
    {
        _viewWrappers.Add(wrapper);
        Localisation.SetLanguage(language);
        (TovCenterSettings.UserId, TovCenterSettings.Username, TovCenterSettings.Language) =
            (playerData.GetUserId(), playerData.GetUsername(), language);
        if (IsOpen)
        {
            return;
        }
        var (pointer, dpi) = (Host.Current.Pointer, Host.Current.Screen.Dpi);
        (_originalFrameRate, _originalDragThreshold) = (App.TargetFrameRate, pointer.DragThreshold);
        App.TargetFrameRate = TovCenterSettings.FrameRate;
        pointer.DragThreshold = MathF.Max(_originalDragThreshold, (int)(_originalDragThreshold * dpi / UsualDpi));
        _container.SetActive(true);
        TriggerEvent(new TovCenterEventArgs("main", TovCenterEventType.TovCenterOpen));
    }

    private void WrapperClosed(AbstractViewWrapper wrapper)
    {
        if (!_viewWrappers.Remove(wrapper) || _viewWrappers.Count > 0)
        {
            return;
        }
        App.TargetFrameRate = _originalFrameRate;
        Host.Current.Pointer.DragThreshold = _originalDragThreshold;
        TriggerEvent(new TovCenterEventArgs("main", TovCenterEventType.TovCenterClose));
        _container.SetActive(false);
    }

    /// <summary>Makes each screen only when it is first opened, so that the game starts faster.</summary>
    private T Wrapper<T>() where T : AbstractViewWrapper, new()
    {
        if (_container.GetInChildren<T>(includeInactive: true) is { } present)
        {
            return present;
        }
        var wrapper = new T().Fill().Hidden();
        _container.With(wrapper);
        return wrapper;
    }
}
