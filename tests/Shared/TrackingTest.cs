namespace Worbix.Tests;

/// <summary>Keeps what tracking would send, and what it says in the log.</summary>
public abstract class TrackingTest : GameTest
{
    protected TrackingTest()
    {
        Listen();
        Log.Written += (_, message) => Messages.Add(message);
    }

    private protected List<SentEvent> Sent { get; } = [];

    protected List<string> Messages { get; } = [];

    /// <summary>Receives the events in place of the backend. Once the backend has started, the events go there.</summary>
    protected void Listen() => TrackingMethods.Delivery = (name, variables) => Sent.Add(new SentEvent(name, [.. variables]));
}

internal sealed record SentEvent(string Name, KeyValuePair<string, string?>[] Variables)
{
    /// <summary>The keys of the event's own variables, without those that all events have.</summary>
    public string[] Keys => [.. Variables.Select(variable => variable.Key).TakeWhile(key => key != "core_hash")];

    public string? this[string key] => Variables.FirstOrDefault(variable => variable.Key == key).Value;
}
