using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Worbix.Server.Matches;
using Worbix.Server.Rooms;
using Worbix.Wire.Games;

namespace Worbix.Server;

/// <summary>The settings that the server sends to clients. All players get the same settings, except for "HasAcceptedTerms".</summary>
internal sealed class GameSettings
{
    public const string Campaigns = "BotCampaignSettings_V3";
    private const string SoloEvents = "ScheduledSoloEvents";

    /// <summary>The group of all settings that players don't get, because they need a publisher or would disturb the game.</summary>
    private const string Quiet = "Quiet";

    private readonly Database _database;
    private readonly TimeProvider _clock;
    private readonly RemoteSettings _settings;
    private readonly List<SettingProperty> _properties;

    /// <param name="paths">JSON files. If several files contain the same setting, the last file counts.</param>
    /// <param name="isShowcase">Whether to turn on every switch in the group "Quiet".</param>
    public GameSettings(IEnumerable<string> paths, bool isShowcase, Database database, TimeProvider clock)
    {
        (_database, _clock) = (database, clock);

        var file = new JObject();
        foreach (var path in paths)
        {
            file.Merge(Json.Read<JObject>(File.ReadAllText(path)), new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        }
        if (isShowcase)
        {
            foreach (var quiet in ((JObject)file["properties"]![Quiet]!).Descendants().OfType<JValue>().Where(static value => value.Value is false))
            {
                quiet.Value = true;
            }
        }
        _properties =
        [
            .. file["properties"]!.Values().SelectMany(group => group.Children<JProperty>())
                .Select(property => new SettingProperty { key = property.Name, value = property.Value.ToString(Formatting.None) }),
        ];
        file.Remove("properties");
        _settings = file.ToObject<RemoteSettings>()!;
    }

    public T Get<T>(string key) => _properties.Find(property => property.key == key)!.GetValue<T>()!;

    private DateTime Now => _clock.GetUtcNow().UtcDateTime;

    public RemoteSettings Read(long player, Request request)
    {
        var acceptedTerms = _database.First<bool>($"SELECT accepted_terms FROM accounts WHERE id = {player}");
        return new RemoteSettings
        {
            properties =
            [
                .. _properties.Select(Plan),
                new SettingProperty { key = "HasAcceptedTerms", value = Json.Write(acceptedTerms) },
            ],
            timestamp = _clock.EpochTimestamp,
            mainRefreshTime = _settings.mainRefreshTime,
            chatRefreshTime = _settings.chatRefreshTime,
            adConfig = _settings.adConfig,
            bannerCampaigns = _settings.bannerCampaigns,
            notifications = _settings.notifications,
        };
    }

    /// <summary>In the file, solo events and campaigns have no dates. This method adds them.</summary>
    private SettingProperty Plan(SettingProperty property) => property.key switch
    {
        SoloEvents => new SettingProperty { key = SoloEvents, value = SoloEventWeeks.Plan(property.value!, Now) },
        Campaigns => new SettingProperty { key = Campaigns, value = CampaignCalendar.Plan(property.value!, Now) },
        _ => property,
    };
}
