namespace Worbix.Ads;

/// <summary>What happens to a player before he is offered a video.</summary>
public sealed record AdsRewardedTriggerList(IReadOnlyList<AdsRewardedTrigger> AdsRewardedTriggers);

/// <param name="numTriggered">So often it must happen.</param>
/// <param name="threshold">The value from which on it counts.</param>
/// <param name="above">Whether higher values count, or lower ones.</param>
public sealed record AdsRewardedTrigger(AdsRewardedVideoManager.TriggerType type, int numTriggered, int threshold, bool above);
