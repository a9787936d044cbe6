using System.Globalization;
using Worbix.Wire;

namespace Worbix.Ads.Core;

/// <summary>Sends the events of advertisements one at a time, not in the usual batches.</summary>
public sealed class AdsApi : Singleton<AdsApi>
{
    public const string LogTag = "AdsApi";
    public const string EventPrefix = "CoreAds_";
    public const int MINConversionValue = 0;
    public const int MAXConversionValue = 63;

    private readonly AdConfig _adConfig = new();
    private IQueueExecutor? _queueExecutor;

    public void Init(IQueueExecutor? queueExecutor) => _queueExecutor ??= queueExecutor;

    public void TrackEvent(string eventName, string intKey, int? intValue = null)
    {
        if (_queueExecutor is null)
        {
            InstanceLogWarning($"'{eventName}' is not sent: there is no connection yet");
            return;
        }
        KeyValue[] variables = intKey.Length > 0 && intValue is { } value ? [new KeyValue(intKey, value.ToString(CultureInfo.InvariantCulture))] : [];
        _queueExecutor.QueueRequest(new RequestRegisterBatchedCustomEvent { batchedEvents = [new BatchedEventData(EventPrefix + eventName, variables)] });
    }

    public int GetCurrentConversionValue() => _adConfig.CurrentConversionValue;

    public static void InstanceLog(string message) => Log.Info($"[{LogTag}] {message}");

    public static void InstanceLogWarning(string message) => Log.Warning($"[{LogTag}] {message}");

    public static void InstanceLogError(string message) => Log.Error($"[{LogTag}] {message}");
}

/// <summary>Stores the conversion value, a number from 0 to 63: how much a player who came through an advertisement is worth to the makers.</summary>
public sealed class AdConfig
{
    private const string SkCurrentConversionValueKey = "SKCurrentConversionValue";

    public int CurrentConversionValue
    {
        get => Preferences.GetInt(SkCurrentConversionValueKey);
        set => Preferences.SetInt(SkCurrentConversionValueKey, value);
    }
}
