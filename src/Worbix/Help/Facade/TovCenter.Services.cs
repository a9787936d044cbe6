/*
 * The part of the centre that holds its services: consent, support and the queue for requests to
 * the server. Connect, which Init calls, hands the game's objects to these services. Consent
 * starts either when the centre is created or through StartCmp, depending on
 * StartsConsentByItself.
 */
namespace Worbix.Help;

public sealed partial class TovCenter
{
    private readonly HelpshiftApi _helpshiftApi = new();
    /// <summary>
    /// Null until Connect has run. Events passed to TrackCustomEvent before that are dropped.
    /// </summary>
    private IQueueExecutor? _queueExecutor;

    /// <summary>If true, the centre asks for consent as soon as it exists. Otherwise the game decides when.</summary>
    public bool StartsConsentByItself { get; init; } = true;

    public bool IsConsentFlowCompleted { get; set; }

    public IConsentApi ConsentApi => field ??= new ConsentApi();

    public IHelpshiftApi HelpshiftApi => _helpshiftApi;

    public ConsentEventSubscriber? ConsentEventSub => ConsentApi.ConsentEventSub;

    /// <summary>
    /// Only for games that set StartsConsentByItself to false. Otherwise OnCreated has already
    /// started the consent flow, so this call just logs an error.
    /// </summary>
    public void StartCmp()
    {
        if (StartsConsentByItself)
        {
            CoreLogger.LogError("CMP is auto initialized");
            return;
        }
        switch (ConsentApi.CmpInitState)
        {
            case CmpInitializationState.NotInitialized:
                ConsentApi.StartUsercentrics(false);
                break;
            case CmpInitializationState.Initialized:
                CoreLogger.LogError("CMP already initialized");
                break;
            case CmpInitializationState.Failed:
                CoreLogger.LogError("Previous CMP initialization attempt failed. Retry isn't implemented.");
                break;
        }
    }

    /// <summary>
    /// Raises the static event. The centre subscribes ConsentCompleted to it in OnCreated, which is
    /// how IsConsentFlowCompleted becomes true.
    /// </summary>
    internal static void CompleteConsentFlow() => OnConsentFlowCompleted?.Invoke();

    private void ConsentCompleted() => IsConsentFlowCompleted = true;

    private void Connect(
        IQueueExecutor queueExecutor, Type settingsRequest, ISegmentationPersistedDataAdapter? segmentation,
        ICorePlayerPersistedDataAdapter? player, IUserMethods? userMethods)
    {
        // A missing dependency is logged but doesn't stop the setup. For segmentation and player,
        // the present adapters then stay in use, while userMethods is passed on as null.
        Check(segmentation, "segmentation persisted data is null");
        Check(player, "player persisted data is null");
        Check(userMethods, "userMethods is null");
        _queueExecutor = queueExecutor;
        PrivacyManager.Init(queueExecutor, settingsRequest);
        (Segmentation, Player) = (segmentation ?? Segmentation, player ?? Player);
        HelpshiftApi.Init(Segmentation, Player, userMethods);
        // Set last, so that it stays false if one of the steps above throws.
        IsInitialised = true;
    }

    private static void Check(object? dependency, string complaint)
    {
        if (dependency is null)
        {
            CoreLogger.LogError(complaint);
        }
    }
}
