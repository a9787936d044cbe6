using Newtonsoft.Json.Linq;
using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Players;

/// <summary>The levels that players reach by gaining experience. Clients get the same levels with their settings.</summary>
internal sealed class Progress
{
    private readonly Database _database;
    private readonly Wallets _wallets;
    private readonly DailyLimits _dailyLimits;
    private readonly List<Level> _levels = [];

    public Progress(Database database, GameSettings settings, Wallets wallets, DailyLimits dailyLimits)
    {
        (_database, _wallets, _dailyLimits) = (database, wallets, dailyLimits);

        var ladder = settings.Get<JObject>(settings.Get<string>("activeGameConfigurationName"));
        var start = 0;
        foreach (var level in ladder["levels"]!)
        {
            _levels.Add(new Level(
                start, [.. level["rewards"]!.Select(reward => reward["price"]!.ToObject<CommercePrice>()!)],
                [.. level["features"]!.Select(feature => (string)feature["name"]!)]));
            start += (int)level["deltaXP"]!;
        }
    }

    public UserProgress At(int experience) => new()
    {
        userExperience = experience,
        userExperienceLevel = _levels.FindLastIndex(level => level.Start <= experience) + 1,
    };

    public UserProgress Read(long player) =>
        At(_database.First<int>($"SELECT experience FROM accounts WHERE id = {player}"));

    /// <summary>Whether the player has the level that opens this part of the game.</summary>
    public bool HasReached(long player, string feature) =>
        Read(player).userExperienceLevel > _levels.FindIndex(level => level.Features.Contains(feature));

    /// <summary>Adds experience. Players can't rise above the last level, fall below the first, or gain more in a day than playing allows.</summary>
    public void Add(long player, int experience)
    {
        if (experience > 0 && !_dailyLimits.TryTake(player, DailyLimits.Experience, experience))
        {
            return;
        }
        _database.Execute(
            $"UPDATE accounts SET experience = max(0, min(experience + {experience}, {_levels[^1].Start + 1})) WHERE id = {player}");
        PayRewards(player);
    }

    /// <summary>Pays the reward of each level once, even if the player reaches the level again. New players get the first level's reward.</summary>
    public void PayRewards(long player)
    {
        var (experience, paid) = _database.First<(int, int)>($"SELECT experience, rewarded_level FROM accounts WHERE id = {player}");
        var reached = At(experience).userExperienceLevel;
        if (reached <= paid)
        {
            return;
        }

        foreach (var reward in _levels[paid..reached].SelectMany(level => level.Rewards))
        {
            _wallets.Add(player, reward.currency, reward.amount);
        }
        _database.Execute($"UPDATE accounts SET rewarded_level = {reached} WHERE id = {player}");

        // The opponents' clients must load the running games again, because these games contain the player's level.
        _database.Execute(
            $"UPDATE games SET version = version WHERE state = {(int)GameState.RUNNING} AND (player1 = {player} OR player2 = {player})");
    }

    private sealed record Level(int Start, List<CommercePrice> Rewards, List<string> Features);
}
