namespace Worbix.Ads;

/// <summary>The events after which a player is offered a video.</summary>
public sealed record AdsRewardedTriggerList(IReadOnlyList<AdsRewardedTrigger> AdsRewardedTriggers);

/// <param name="numTriggered">How often the event must happen.</param>
/// <param name="threshold">The value from which on the event counts.</param>
/// <param name="above">Whether higher values count, or lower ones.</param>
public sealed record AdsRewardedTrigger(AdsRewardedVideoManager.TriggerType type, int numTriggered, int threshold, bool above);
