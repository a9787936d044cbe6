namespace Worbix.Client;

/// <summary>
/// Collects all tracking events and sends them in batches. Until then, the events are in memory, and now and then written to a file. So
/// the next run of the game can send events that this one couldn't.
/// </summary>
public sealed class EventMethods : SkylanceMethods<EventRequests>
{
    private const double SendIntervalSeconds = 30;
    private const double PersistIntervalSeconds = 15;

    /// <summary>Keeps a request well below the server's limit, even after a long time without a server.</summary>
    private const int MostEventsInRequest = 200;

    /// <summary>About a week without a server brings this many events. Then the oldest ones are dropped.</summary>
    private const int MostEvents = 5000;

    private double _sentAt;
    private double _persistedAt;
    private bool _isSending;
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
        if (!hasFocus && GetCachedEvents() is { Count: > 0 } batch)
        {
            PutCachedEvents(batch, memoryOnly: false);
        }
    }

    /// <summary>The last events leave with the player's last requests, so that the next player doesn't send them.</summary>
    public override Task OnWillLogout()
    {
        foreach (var events in (GetCachedEvents() ?? []).Chunk(MostEventsInRequest))
        {
            Requests.LogCustomEvents([.. events], static () => { });
        }
        ClearCachedEvents();
        return Task.CompletedTask;
    }

    public void LogCustomEvent(string eventName, TrackVars trackVars)
    {
        AddRequiredVariables(trackVars);
        ProcessLogEvent(eventName, trackVars);
    }

    /// <summary>Adds the session's id and the event's own id. The variables must not contain them yet.</summary>
    public void AddRequiredVariables(TrackVars trackVars) =>
        trackVars.Add(_sessionTracking.SessionKey, _sessionTracking.SessionId)
            .Add(Worbix.Client.EventTracking.CustomEventUniqueIdKey, Worbix.Client.EventTracking.GetCustomEventUUID());

    public void ProcessLogEvent(string eventName, TrackVars trackVars)
    {
        var batch = GetCachedEvents() ?? [];
        batch.Add(new BatchedEventData(eventName, trackVars.Select(variable => new KeyValue(variable.Key, variable.Value))));

        batch.RemoveRange(0, Math.Max(0, batch.Count - MostEvents));

        // Sends one request at a time, so that requests for the player's actions don't wait behind many of these.
        var now = Host.Current.Clock.Now;
        if (now - _sentAt > SendIntervalSeconds && !_isSending && !Services.QueueExecutor.IsLoggedOut)
        {
            (_sentAt, _isSending) = (now, true);
            Requests.LogCustomEvents([.. batch.Take(MostEventsInRequest)], () => _isSending = false);
            PutCachedEvents([.. batch.Skip(MostEventsInRequest)], memoryOnly: false);
            return;
        }

        var isTimeToPersist = now - _persistedAt > PersistIntervalSeconds;
        if (isTimeToPersist)
        {
            _persistedAt = now;
        }
        PutCachedEvents(batch, memoryOnly: !isTimeToPersist);
    }

    /// <summary>The events that wait to be sent. Null when there has never been one.</summary>
    public List<BatchedEventData>? GetCachedEvents() => Services.Persistence.Get<List<BatchedEventData>>(GetBatchedEventsListKey());

    public void PutCachedEvents(List<BatchedEventData> batchedEvents, bool memoryOnly) =>
        Services.Persistence.Put(GetBatchedEventsListKey(), batchedEvents, memoryOnly);

    public void ClearCachedEvents() => PutCachedEvents([], memoryOnly: false);

    public string GetBatchedEventsListKey() => "batched_events_list";
}
