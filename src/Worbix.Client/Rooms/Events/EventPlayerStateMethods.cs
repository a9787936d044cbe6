using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

public static class EventPlayerStateMethods
{
    /// <summary>Returns the progress of a player who joins a solo event. They can play against the first bot immediately.</summary>
    public static List<StageProgress> InitializeSoloProgress(EventData data) =>
    [
        new StageProgress
        {
            StageRounds = data.SoloStages![0].Bots.Count,
            BotProgresses = [new BotProgress { Unlocked = true, EnteringDateTime = CommonHelper.GetCurrentServerTime() }],
        },
    ];
}
