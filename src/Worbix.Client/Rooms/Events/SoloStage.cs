namespace Worbix.Client.Rooms;

/// <summary>A stage of a solo event: the bots that the player must beat, and the rewards for the stage.</summary>
public sealed record SoloStage(List<Reward> Rewards, List<Bot> Bots);

/// <param name="Level">The difficulty that is shown to the player.</param>
/// <param name="Name">The translation key of the bot's name.</param>
/// <param name="Cooldown">In minutes. The player must wait this time before their first game against the bot, and after each defeat.</param>
/// <param name="WinRate">The bot's lead over the player stays below this number of points.</param>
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
