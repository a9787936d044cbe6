namespace Worbix.Client.Rooms;

/// <summary>A part of a solo event: the bots to beat, one after the other, and the rewards for it.</summary>
public sealed record SoloStage(List<Reward> Rewards, List<Bot> Bots);

/// <param name="Level">The strength that the player sees.</param>
/// <param name="Name">The key of the bot's name.</param>
/// <param name="Cooldown">How many minutes the player waits for the bot, when it comes next and after each defeat.</param>
/// <param name="WinRate">How far the bot may be ahead of the player.</param>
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
