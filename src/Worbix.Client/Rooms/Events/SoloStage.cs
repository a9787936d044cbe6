namespace Worbix.Client.Rooms;

/// <summary>A part of a solo event: the bots to beat, one after the other, and what that brings.</summary>
public sealed record SoloStage(List<Reward> Rewards, List<Bot> Bots);

/// <param name="Level">How strong it is said to be.</param>
/// <param name="Name">The key of its name.</param>
/// <param name="Cooldown">So many minutes after it was met or last lost to, it can be played.</param>
/// <param name="WinRate">How far it may be ahead of the player.</param>
public sealed record Bot(BotLevel Level, string Name, double Cooldown, int WinRate)
{
    public TimeSpan CooldownToTimeSpan() => TimeSpan.FromMinutes(Cooldown);
}

public enum BotLevel
{
    VeryEasy,
    Easy,
    Normal,
    Hard,
    VeryHard,
}
