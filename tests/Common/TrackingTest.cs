namespace Worbix.Tests;

/// <summary>Stores the events that tracking would send, and its log messages.</summary>
public abstract class TrackingTest : GameTest
{
    protected TrackingTest()
    {
        Listen();
        Log.Written += (_, message) => Messages.Add(message);
    }

    private protected List<SentEvent> Sent { get; } = [];

    protected List<string> Messages { get; } = [];

    /// <summary>Stores the events instead of sending them to the backend. This must be called again after the backend has started.</summary>
    protected void Listen() => TrackingMethods.Delivery = (name, variables) => Sent.Add(new SentEvent(name, [.. variables]));
}

internal sealed record SentEvent(string Name, KeyValuePair<string, string?>[] Variables)
{
    /// <summary>The keys of the event's own variables, without those that all events have.</summary>
    public string[] Keys => [.. Variables.Select(variable => variable.Key).TakeWhile(key => key != "core_hash")];

    public string? this[string key] => Variables.FirstOrDefault(variable => variable.Key == key).Value;
}
