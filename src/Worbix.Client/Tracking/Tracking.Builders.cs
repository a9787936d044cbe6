/*
 * Creates events that callers can extend before sending. A Track method returns a builder with the
 * event's name and first variables, the With methods add more, and nothing is sent until
 * EvaluateAndSubmitEvent is called, so a chain must end with it.
 */
namespace Worbix.Client;

public static partial class Tracking
{
    public static EventBuilder TrackCurrencyEarnedWithBuilder(string? currency, int amount, int currentBalance, string? view) =>
        new("CurrencyEarned", [GetCurrency(currency), GetAmount(amount), GetCurrentBalance(currentBalance), GetView(view)]);

    public static EventBuilder TrackCurrencySpentWithBuilder(string? currency, int amount, int currentBalance, string? view) =>
        new("CurrencySpent", [GetCurrency(currency), GetAmount(amount), GetCurrentBalance(currentBalance), GetView(view)]);

    public static EventBuilder TrackChatMessageSendWithBuilder() => new("ChatMessageSend", []);

    /// <summary>An event to which the caller can add variables before it is sent.</summary>
    public sealed class EventBuilder(string eventName, List<TrackedVariable?> trackedVariables)
    {
        public List<TrackedVariable?> TrackedVariables { get; } = trackedVariables;

        public EventBuilder WithContext(string? value) => With(GetContext(value));

        public EventBuilder WithGameMode(string? value) => With(GetGameMode(value));

        /// <summary>
        /// Doesn't empty the list itself, so a second call submits the event again.
        /// </summary>
        public void EvaluateAndSubmitEvent() => TrackingMethods.EvaluateAndSubmitEvent(eventName, TrackedVariables);

        private EventBuilder With(TrackedVariable? variable)
        {
            // Adds without checking for duplicates or null, so calling WithContext twice puts two
            // entries into the list.
            TrackedVariables.Add(variable);
            return this;
        }
    }
}
