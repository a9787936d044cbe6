using Worbix.Wire;

namespace Worbix.Ads.CrossPromo;

/// <summary>Selects the other games that the home screen advertises to this player.</summary>
public sealed class CrossPromotion : BehaviourBase
{
    private readonly List<CrossPromotionConfig> _availableConfigs = [];
    private CrossPromotionSetting? _setting;

    public CrossPromotionConfigList _configList { get; init; } = SisterGames.Configs;

    public IReadOnlyList<CrossPromotionConfig> AvailableConfigs => _availableConfigs;

    /// <param name="settingsString">The remote setting. Its entries are added to those of earlier calls.</param>
    public void Init(string settingsString)
    {
        _setting = Json.Read<CrossPromotionSetting>(DeploymentSettings.Expand(settingsString)!);
        var player = Skylance.Instance?.Get<UserMethodsExtended>()?.SegmentationData;
        foreach (var entry in _setting?.DataList ?? [])
        {
            if (entry.Enabled() && entry.TessaryTags?.Exists(tag => player?.ContainsTag(tag) == true) == true
                && _configList.CrossPromotionConfigs.FirstOrDefault(config => config.ApplicationId == entry.ApplicationId) is { } found)
            {
                found.OstrevelData = entry;
                _availableConfigs.Add(found);
            }
        }
    }
}
