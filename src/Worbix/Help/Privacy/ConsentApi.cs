/*
 * Runs the consent flow: it starts the consent service, asks the player if the service's status
 * calls for it, and applies the answer. StartUsercentrics leads through Start to AskWhereNeeded,
 * while ShowFirstLayer asks directly, for instance from the privacy settings. Both ways end in
 * TovCenter.CompleteConsentFlow unless a step fails, and failures go to LogFailure because the
 * callers don't wait for the tasks.
 */
namespace Worbix.Help;

public enum CmpInitializationState
{
    NotInitialized,
    Initializing,
    Initialized,
    Failed,
}

/// <summary>Asks the player which data may be collected, and passes the answer on to the services.</summary>
public interface IConsentApi
{
    CmpInitializationState CmpInitState { get; }

    /// <param name="abTesting">If true, only some groups of players are asked.</param>
    void StartUsercentrics(bool abTesting);

    void ApplyConsent(IReadOnlyList<ServiceConsent> consents);

    void ShowFirstLayer();

    void EnableEssentialServices();

    ConsentEventSubscriber? ConsentEventSub { get; }
}

public sealed class ConsentApi : IConsentApi
{
    internal const string AdjustTemplateId = "Jy6PlrM3";

    /// <summary>
    /// These matter only when abTesting is true: a player whose variant isn't listed here isn't
    /// asked.
    /// </summary>
    private static readonly string[] VariantNames = ["variantA", "variantB"];

    private readonly ConsentEventPublisher _consentEventPub = new();

    /// <summary>
    /// Others get only the subscriber, so they can listen for changes but can't publish them.
    /// </summary>
    public ConsentApi() => ConsentEventSub = new ConsentEventSubscriber(_consentEventPub);

    public CmpInitializationState CmpInitState { get; private set; }

    public ConsentEventSubscriber ConsentEventSub { get; }

    public void StartUsercentrics(bool abTesting) => Start(abTesting).LogFailure();

    /// <summary>Analytics and crash reports are essential: they run even if the player refuses all other services.</summary>
    public void ApplyConsent(IReadOnlyList<ServiceConsent> consents)
    {
        EnableEssentialServices();
        foreach (var consent in consents)
        {
            if (consent.TemplateId == AdjustTemplateId)
            {
                // Published before the flow is completed, so subscribers know the answer by then.
                // Consents for other templates have no effect here.
                _consentEventPub.PublishAdjustConsentChanged(consent.IsGiven);
            }
        }
        TovCenter.CompleteConsentFlow();
    }

    public void ShowFirstLayer() => Ask().LogFailure();

    public void EnableEssentialServices() => SetFirebaseAnalyticsCollection(true);

    public void SetFirebaseAnalyticsCollection(bool isEnabled)
    {
        Outside.DataCollection.AnalyticsEnabled = isEnabled;
        Outside.DataCollection.CrashReportsEnabled = isEnabled;
    }

    private async Task Start(bool abTesting)
    {
        // Set before the first await, so the state is no longer NotInitialized when
        // StartUsercentrics returns.
        CmpInitState = CmpInitializationState.Initializing;
        try
        {
            await AskWhereNeeded(abTesting);
        }
        catch
        {
            // This also covers errors after the service has started, such as in Ask, so
            // Initialized can still turn into Failed. The exception is thrown on so that it gets
            // logged.
            CmpInitState = CmpInitializationState.Failed;
            throw;
        }
    }

    private async Task AskWhereNeeded(bool abTesting)
    {
        var status = await Outside.Consent.Start();
        CmpInitState = CmpInitializationState.Initialized;
        if (abTesting && !VariantNames.Contains(Outside.Consent.Variant))
        {
            EnableEssentialServices();
            _consentEventPub.PublishAdjustConsentChanged(true);
            TovCenter.CompleteConsentFlow();
        }
        else if (status.ShouldCollect)
        {
            await Ask();
        }
        else
        {
            // The status already carries the player's consents, which are applied in the same way
            // as a new answer.
            ApplyConsent(status.Consents);
        }
    }

    private async Task Ask() => ApplyConsent(await Outside.Consent.ShowFirstLayer());
}
