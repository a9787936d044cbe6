namespace Worbix.Client;

/// <summary>Sends the requests that report events. These requests are stored until the server has received them.</summary>
public sealed class EventRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="batchedEvents">The events to report.</param>
    /// <param name="done">Called when the next events can be sent, because the request has ended.</param>
    public void LogCustomEvents(List<BatchedEventData> batchedEvents, Action done) =>
        QueueExecutor.QueueRequest(new RequestRegisterBatchedCustomEvent { batchedEvents = batchedEvents }, (_, _) => done());

    public void LogEvent(TessaryEventType eventId, string screen, string element, string value) =>
        QueueExecutor.QueueRequest(new RequestRegisterEvents
        {
            header = "ts,eventId,screen,element,value",
            events = [$"{Worbix.Wire.Utils.GetEpochTimestamp()},{(int)eventId},{screen},{element},{value}"],
        });
}

public enum TessaryEventType
{
    AppStart = 4000,
    GuiShown = 4001,
    GuiInteraction = 4002,
    GuiLeft = 4003,
    GuiError = 4009,
    ABTestGroup = 4010,
}
