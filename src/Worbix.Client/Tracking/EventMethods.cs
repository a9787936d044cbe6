namespace Worbix.Client;

/// <summary>
/// Takes every tracking event and sends them in batches. Until then they are kept in memory and now and then in a file, so that
/// the next run sends what this one could not.
/// </summary>
public sealed class EventMethods : SkylanceMethods<EventRequests>
{
    private const double SendIntervalSeconds = 30;
    private const double PersistIntervalSeconds = 15;

    /// <summary>Keeps a request well below the size that the server reads, after however long a time without a server.</summary>
    private const int MostEventsInRequest = 200;

    /// <summary>After a week without a server, the oldest go.</summary>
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

    /// <summary>Adds the session's id and an id of the event's own, which the variables must not hold yet.</summary>
    public void AddRequiredVariables(TrackVars trackVars) =>
        trackVars.Add(_sessionTracking.SessionKey, _sessionTracking.SessionId)
            .Add(Worbix.Client.EventTracking.CustomEventUniqueIdKey, Worbix.Client.EventTracking.GetCustomEventUUID());

    public void ProcessLogEvent(string eventName, TrackVars trackVars)
    {
        var batch = GetCachedEvents() ?? [];
        batch.Add(new BatchedEventData(eventName, trackVars.Select(variable => new KeyValue(variable.Key, variable.Value))));

        batch.RemoveRange(0, Math.Max(0, batch.Count - MostEvents));

        // One request at a time: whatever the player does goes before the others.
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

    /// <summary>The events that still wait to be sent; null when there never were any.</summary>
    public List<BatchedEventData>? GetCachedEvents() => Services.Persistence.Get<List<BatchedEventData>>(GetBatchedEventsListKey());

    public void PutCachedEvents(List<BatchedEventData> batchedEvents, bool memoryOnly) =>
        Services.Persistence.Put(GetBatchedEventsListKey(), batchedEvents, memoryOnly);

    public void ClearCachedEvents() => PutCachedEvents([], memoryOnly: false);

    public string GetBatchedEventsListKey() => "batched_events_list";
}
