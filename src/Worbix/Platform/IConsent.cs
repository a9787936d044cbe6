namespace Worbix.Platform;

/// <summary>Asks the player what outside services may collect.</summary>
public interface IConsent
{
    /// <summary>Ends with the player's answer.</summary>
    Task Ask();
}

/// <summary>On the desktop no outside service collects anything, so there is nothing to ask.</summary>
public sealed class NoConsentNeeded : IConsent
{
    public Task Ask() => Task.CompletedTask;
}
