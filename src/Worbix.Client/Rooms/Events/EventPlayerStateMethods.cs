using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

public static class EventPlayerStateMethods
{
    /// <summary>Who enters a solo event can play its first bot at once.</summary>
    public static List<StageProgress> InitializeSoloProgress(EventData data) =>
    [
        new StageProgress
        {
            StageRounds = data.SoloStages![0].Bots.Count,
            BotProgresses = [new BotProgress { Unlocked = true, EnteringDateTime = CommonHelper.GetCurrentServerTime() }],
        },
    ];
}
