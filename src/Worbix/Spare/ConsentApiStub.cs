/*
 * Does no consent work and only changes its state to Initialized when StartUsercentrics is called.
 */
namespace Worbix.Help;

/// <summary>Used in a game without a consent service.</summary>
public sealed class ConsentApiStub : IConsentApi
{
    public CmpInitializationState CmpInitState { get; private set; }

    public ConsentEventSubscriber? ConsentEventSub => null;

    /// <summary>
    /// Finishes at once, so callers need not wait, and ignores abTesting.
    /// </summary>
    public void StartUsercentrics(bool abTesting) => CmpInitState = CmpInitializationState.Initialized;

    public void ApplyConsent(IReadOnlyList<ServiceConsent> consents)
    {
    }

    public void ShowFirstLayer()
    {
    }

    public void EnableEssentialServices()
    {
    }
}
