using Newtonsoft.Json;

namespace Worbix.Ads;

/// <summary>Whether the daily reward is explained to players on their first levels.</summary>
public sealed class DailyRewardTutorialSettings
{
    private const string ShownKey = "dailyRewardTutorialKey";

    [JsonProperty("enabled")]
    public bool m_Enabled { get; init; }

    [JsonProperty("levelRequirement")]
    public int m_LevelRequirement { get; init; }

    /// <summary>Whether to explain the daily reward to the player now. True at most once for each installation.</summary>
    public bool RequirementMet()
    {
        if (!m_Enabled
            || Backend.Player.corePlayerData.GetUserLevel() > m_LevelRequirement
            || ViewNavigationManager.FirstTimeUser
            || FilePersistantManager.IsKeyOnValue(ShownKey))
        {
            return false;
        }
        FilePersistantManager.SetKeyOnValue(ShownKey);
        return true;
    }
}
