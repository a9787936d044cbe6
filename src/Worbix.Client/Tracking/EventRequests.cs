namespace Worbix.Client;

/// <summary>Nobody waits for the answers: the requests are kept until the server has them.</summary>
public sealed class EventRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="batchedEvents">What to tell.</param>
    /// <param name="done">The next ones can go.</param>
    public void LogCustomEvents(List<BatchedEventData> batchedEvents, Action done) =>
        QueueExecutor.QueueRequest(new RequestRegisterBatchedCustomEvent { batchedEvents = batchedEvents }, (_, _) => done());

    /// <summary>Tells what happened on a screen.</summary>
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
