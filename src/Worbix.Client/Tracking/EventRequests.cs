namespace Worbix.Client;

/// <summary>Nobody waits for the answers: the requests are kept until the server has them.</summary>
public sealed class EventRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public void LogCustomEvents(List<BatchedEventData> batchedEvents) =>
        QueueExecutor.QueueRequest(new RequestRegisterBatchedCustomEvent { batchedEvents = batchedEvents });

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
