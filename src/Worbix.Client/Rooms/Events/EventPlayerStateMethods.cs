using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

public static class EventPlayerStateMethods
{
    /// <summary>The progress of a player who enters a solo event. They can play its first bot at once.</summary>
    public static List<StageProgress> InitializeSoloProgress(EventData data) =>
    [
        new StageProgress
        {
            StageRounds = data.SoloStages![0].Bots.Count,
            BotProgresses = [new BotProgress { Unlocked = true, EnteringDateTime = CommonHelper.GetCurrentServerTime() }],
        },
    ];
}
