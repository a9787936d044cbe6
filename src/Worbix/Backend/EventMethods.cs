using SkylanceApi.Tracking;
using Worbix.Wire;

namespace SkylanceApi;

/// <summary>
/// Takes every tracking event and sends them in batches. Until then they are kept in memory and now and then in a file, so that
/// the next run sends what this one could not.
/// </summary>
public sealed class EventMethods : SkylanceMethods<EventRequests>
{
    private const string BatchKey = "batched_events_list";
    private const double SendIntervalSeconds = 30;
    private const double PersistIntervalSeconds = 15;

    /// <summary>Keeps a request well below the size that the server reads, after however long a time without a login.</summary>
    private const int MostEventsInRequest = 200;

    private double _sentAt;
    private double _persistedAt;
    private SessionTracking _sessionTracking = null!;

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        _sentAt = _persistedAt = Host.Current.Clock.Now;
        _sessionTracking = new SessionTracking(this);
        TrackingMethods.Delivery = LogCustomEvent;
    }

    public override void StartModule() => _sessionTracking.TrackSession(true);

    public override void OnFocusChanged(bool hasFocus)
    {
        base.OnFocusChanged(hasFocus);
        _sessionTracking.TrackSession(hasFocus);
        if (!hasFocus && GetBatch() is { Count: > 0 } batch)
            Services.Persistence.Put(BatchKey, batch);
    }

    /// <summary>Adds the session's id and an id of the event's own to the variables, which must not hold them yet.</summary>
    public void LogCustomEvent(string eventName, TrackVars trackVars)
    {
        trackVars.Add(_sessionTracking.SessionKey, _sessionTracking.SessionId)
            .Add(Tracking.EventTracking.CustomEventUniqueIdKey, Tracking.EventTracking.GetCustomEventUUID());
        var batch = GetBatch();
        batch.Add(new BatchedEventData(eventName, trackVars.Select(variable => new KeyValue(variable.Key, variable.Value))));

        var now = Host.Current.Clock.Now;
        if (now - _sentAt > SendIntervalSeconds && !Services.QueueExecutor.IsLoggedOut)
        {
            _sentAt = now;
            foreach (var part in batch.Chunk(MostEventsInRequest))
                Requests.LogCustomEvents([.. part]);
            Services.Persistence.Put(BatchKey, new List<BatchedEventData>());
            return;
        }

        var isTimeToPersist = now - _persistedAt > PersistIntervalSeconds;
        if (isTimeToPersist)
            _persistedAt = now;
        Services.Persistence.Put(BatchKey, batch, memoryOnly: !isTimeToPersist);
    }

    private List<BatchedEventData> GetBatch() => Services.Persistence.Get<List<BatchedEventData>>(BatchKey) ?? [];
}
