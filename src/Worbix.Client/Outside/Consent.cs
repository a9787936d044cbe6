namespace Worbix.Client;

/// <summary>
/// Asks players which data other services may collect, where the law demands that, and stores the answer. No other service collects data on the desktop,
/// so players aren't asked there.
/// </summary>
public class Consent
{
    /// <summary>True if the player can choose which data other services may collect.</summary>
    public virtual bool HasChoices => false;

    /// <summary>The player's group in a test that compares different questions. Empty if there is no test.</summary>
    public virtual string Variant => "";

    /// <summary>Starts the service. The task fails if the service can't be reached.</summary>
    public virtual Task<ConsentStatus> Start() => Task.FromResult(new ConsentStatus(ShouldCollect: false, []));

    /// <summary>Shows the choices, and returns the player's answer.</summary>
    public virtual Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer() => Task.FromResult<IReadOnlyList<ServiceConsent>>([]);
}

/// <param name="ShouldCollect">True if the player hasn't been asked yet.</param>
public sealed record ConsentStatus(bool ShouldCollect, IReadOnlyList<ServiceConsent> Consents);

/// <param name="TemplateId">The id of the service that wants to collect data.</param>
public sealed record ServiceConsent(string TemplateId, bool IsGiven);
