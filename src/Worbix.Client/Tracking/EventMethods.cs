namespace Worbix.Client;

/// <summary>Collects tracking events, and sends many together. Regularly writes them to a file, so that they can be sent after a restart.</summary>
public sealed class EventMethods : SkylanceMethods<EventRequests>
{
    private const double SendIntervalSeconds = 30;
    private const double PersistIntervalSeconds = 15;

    /// <summary>The highest number of events in a request. It prevents requests that are too large for the server.</summary>
    private const int MostEventsInRequest = 200;

    /// <summary>The highest number of stored events, reached after about a week without a server. The oldest events are then removed.</summary>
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

    /// <summary>Sends the last events before the logout. Otherwise, they would be sent with the next player's id.</summary>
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

    /// <summary>Adds the ids of the session and the event to the variables. The variables must not contain them yet.</summary>
    public void AddRequiredVariables(TrackVars trackVars) =>
        trackVars.Add(_sessionTracking.SessionKey, _sessionTracking.SessionId)
            .Add(EventTracking.CustomEventUniqueIdKey, EventTracking.GetCustomEventUUID());

    public void ProcessLogEvent(string eventName, TrackVars trackVars)
    {
        var batch = GetCachedEvents() ?? [];
        batch.Add(new BatchedEventData(eventName, trackVars.Select(variable => new KeyValue(variable.Key, variable.Value))));

        batch.RemoveRange(0, Math.Max(0, batch.Count - MostEvents));

        var now = Host.Current.Clock.Now;
        // Only one request with events runs at a time. Otherwise, many of them could delay the player's own requests.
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

    /// <summary>Returns the events that haven't been sent yet. Returns null if there has never been an event.</summary>
    public List<BatchedEventData>? GetCachedEvents() => Services.Persistence.Get<List<BatchedEventData>>(GetBatchedEventsListKey());

    public void PutCachedEvents(List<BatchedEventData> batchedEvents, bool memoryOnly) =>
        Services.Persistence.Put(GetBatchedEventsListKey(), batchedEvents, memoryOnly);

    public void ClearCachedEvents() => PutCachedEvents([], memoryOnly: false);

    public string GetBatchedEventsListKey() => "batched_events_list";
}
