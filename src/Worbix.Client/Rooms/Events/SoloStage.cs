namespace Worbix.Client.Rooms;

public sealed record SoloStage(List<Reward> Rewards, List<Bot> Bots);

/// <param name="Level">The difficulty that is shown to the player.</param>
/// <param name="Name">The translation key of the bot's name.</param>
/// <param name="Cooldown">In minutes. The player must wait this time before their first game against the bot, and after each defeat.</param>
/// <param name="WinRate">A number of points, not a percentage. The bot's lead over the player is always smaller than this.</param>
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
