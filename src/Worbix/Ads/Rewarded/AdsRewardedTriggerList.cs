namespace Worbix.Ads;

/// <summary>The events after which a player is offered a video.</summary>
public sealed record AdsRewardedTriggerList(IReadOnlyList<AdsRewardedTrigger> AdsRewardedTriggers);

/// <param name="numTriggered">How often the event must happen.</param>
/// <param name="above">True if the event's value must be at least the threshold, false if it must be at most the threshold.</param>
public sealed record AdsRewardedTrigger(AdsRewardedVideoManager.TriggerType type, int numTriggered, int threshold, bool above);
