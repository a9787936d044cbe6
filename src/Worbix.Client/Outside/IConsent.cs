namespace Worbix.Client;

/// <summary>Remembers what the player lets outside services collect, and asks the player where the law demands it.</summary>
public interface IConsent
{
    /// <summary>Whether the player has anything to choose.</summary>
    bool HasChoices { get; }

    /// <summary>The player's test group, when several ways of asking are compared. Empty for none.</summary>
    string Variant { get; }

    /// <summary>Fails when the service can't be reached.</summary>
    Task<ConsentStatus> Start();

    /// <summary>Shows the choices, and ends with the player's answer.</summary>
    Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer();
}

/// <param name="ShouldCollect">The player has yet to be asked.</param>
public sealed record ConsentStatus(bool ShouldCollect, IReadOnlyList<ServiceConsent> Consents);

/// <param name="TemplateId">What the consent service calls the service that wants to collect.</param>
public sealed record ServiceConsent(string TemplateId, bool IsGiven);

/// <summary>On the desktop no outside service collects anything, so there is nothing to ask.</summary>
public sealed class NoConsentNeeded : IConsent
{
    public bool HasChoices => false;

    public string Variant => "";

    public Task<ConsentStatus> Start() => Task.FromResult(new ConsentStatus(ShouldCollect: false, []));

    public Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer() => Task.FromResult<IReadOnlyList<ServiceConsent>>([]);
}
