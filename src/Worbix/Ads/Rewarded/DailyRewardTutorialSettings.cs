using Newtonsoft.Json;

namespace Worbix.Ads;

/// <summary>Whether players on their first levels are told of the daily reward.</summary>
public sealed class DailyRewardTutorialSettings
{
    private const string ShownKey = "dailyRewardTutorialKey";

    [JsonProperty("enabled")]
    public bool m_Enabled { get; init; }

    [JsonProperty("levelRequirement")]
    public int m_LevelRequirement { get; init; }

    /// <summary>Whether to tell the player of the daily reward now. True at most once for each installation.</summary>
    public bool RequirementMet()
    {
        if (!m_Enabled
            || CoreSessionPlayerPersistedData.Instance.GetUserLevel() > m_LevelRequirement
            || ViewNavigationManager.FirstTimeUser
            || FilePersistantManager.IsKeyOnValue(ShownKey))
        {
            return false;
        }
        FilePersistantManager.SetKeyOnValue(ShownKey);
        return true;
    }
}
