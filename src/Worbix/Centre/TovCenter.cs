using SkylanceApi;
using Worbix.GameServer;
using Worbix.Platform;
using Worbix.Wire;

namespace Worbix.Centre;

/// <summary>The settings, help and privacy centre. It stays from the first scene to the end of the program.</summary>
public sealed class TovCenter : Loomwerk.Singleton<TovCenter>
{
    private bool _isAsking;

    static TovCenter() => Host.Resetting += static () => OnConsentFlowCompleted = null;

    /// <summary>The player has answered what may be collected.</summary>
    public static event Action? OnConsentFlowCompleted;

    /// <summary>While it is open, the back key is its own.</summary>
    public static bool IsOpen => false;

    public static TermsWrapper TermsOfService { get; } = new();

    public bool IsConsentFlowCompleted { get; private set; }

    public QueueExecutor? QueueExecutor { get; private set; }

    public ISegmentationPersistedDataAdapter? Segmentation { get; private set; }

    public ICorePlayerPersistedDataAdapter? Player { get; private set; }

    /// <summary>Connects the centre to the game's own services.</summary>
    public static void Init<TRequest, TSettings>(
        QueueExecutor queueExecutor, ISegmentationPersistedDataAdapter segmentation, ICorePlayerPersistedDataAdapter player, UserMethods userMethods)
        where TRequest : Request<TSettings>
        where TSettings : Response =>
        (Instance!.QueueExecutor, Instance.Segmentation, Instance.Player) = (queueExecutor, segmentation, player);

    public void StartCmp()
    {
        if (_isAsking)
        {
            Log.Error("CMP already initialized");
            return;
        }
        _isAsking = true;
        AskForConsent().LogFailure(nameof(TovCenter));
    }

    private async Task AskForConsent()
    {
        await Outside.Consent.Ask();
        IsConsentFlowCompleted = true;
        OnConsentFlowCompleted?.Invoke();
    }
}
