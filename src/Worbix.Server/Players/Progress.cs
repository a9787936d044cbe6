using Newtonsoft.Json.Linq;
using Worbix.Server.Storage;
using Worbix.Services;

namespace Worbix.Server.Players;

/// <summary>The ladder that players climb by experience. Clients get the same one with their settings.</summary>
internal sealed class Progress
{
    private readonly Database _database;
    private readonly List<int> _levelStarts = [];

    public Progress(Database database, GameSettings settings)
    {
        _database = database;

        var ladder = settings.Get<JObject>(settings.Get<string>("activeGameConfigurationName"));
        var start = 0;
        foreach (var level in ladder["levels"]!)
        {
            _levelStarts.Add(start);
            start += (int)level["deltaXP"]!;
        }
    }

    public UserProgress At(int experience) => new()
    {
        userExperience = experience,
        userExperienceLevel = _levelStarts.FindLastIndex(start => start <= experience) + 1,
    };

    public UserProgress Read(long player) =>
        At(_database.First($"SELECT experience FROM accounts WHERE id = {player}", row => row.GetInt32(0)));

    /// <summary>Nobody climbs beyond the last level or falls below the first.</summary>
    public void Add(long player, int experience) =>
        _database.Execute(
            $"UPDATE accounts SET experience = max(0, min(experience + {experience}, {_levelStarts[^1] + 1})) WHERE id = {player}");
}
