/*
 * Lets a test decide when the consent steps end: Start and ShowFirstLayer return tasks that stay
 * open until the test completes Started and Asked.
 */
namespace Worbix.Tests;

internal sealed class FakeConsent : Consent
{
    public TaskCompletionSource<ConsentStatus> Started { get; } = new();

    public TaskCompletionSource<IReadOnlyList<ServiceConsent>> Asked { get; } = new();

    public override bool HasChoices => true;

    public string Group { get; set; } = "";

    public override string Variant => Group;

    public override Task<ConsentStatus> Start() => Started.Task;

    public override Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer() => Asked.Task;
}
