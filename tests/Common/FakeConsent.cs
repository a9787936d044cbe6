namespace Worbix.Tests;

internal sealed class FakeConsent : IConsent
{
    public TaskCompletionSource<ConsentStatus> Started { get; } = new();

    public TaskCompletionSource<IReadOnlyList<ServiceConsent>> Asked { get; } = new();

    public bool HasChoices => true;

    public string Variant { get; set; } = "";

    public Task<ConsentStatus> Start() => Started.Task;

    public Task<IReadOnlyList<ServiceConsent>> ShowFirstLayer() => Asked.Task;
}
