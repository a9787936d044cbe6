namespace Worbix.Client;

/// <summary>Asks players which data other services may collect, where the law demands that, and stores the answer.</summary>
public interface IConsent
{
    /// <summary>True if the player can choose which data other services may collect.</summary>
    bool HasChoices { get; }

    /// <summary>The player's group in a test that compares different questions. Empty if there is no test.</summary>
    string Variant { get; }

    /// <summary>Starts the service. The task fails if the service can't be reached.</summary>
    Task<ConsentStatus> Start();

    /// <summary>Shows the choices, and returns the player's answer.</summary>
    Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer();
}

/// <param name="ShouldCollect">True if the player hasn't been asked yet.</param>
public sealed record ConsentStatus(bool ShouldCollect, IReadOnlyList<ServiceConsent> Consents);

/// <param name="TemplateId">The id of the service that wants to collect data.</param>
public sealed record ServiceConsent(string TemplateId, bool IsGiven);

/// <summary>Never asks the player, because no other service collects data on the desktop.</summary>
public sealed class NoConsentNeeded : IConsent
{
    public bool HasChoices => false;

    public string Variant => "";

    public Task<ConsentStatus> Start() => Task.FromResult(new ConsentStatus(ShouldCollect: false, []));

    public Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer() => Task.FromResult<IReadOnlyList<ServiceConsent>>([]);
}
