/*
 * Holds the player's consent and the tracking-popup settings in the device's preferences; the
 * properties keep no copy in memory, so each getter reads the store again. AcceptTermsOfService
 * and OnSettingsReceived write the consent, Remember writes the popup settings, and
 * ShouldPresentTracking combines them with the tracking status.
 */
namespace Worbix.Help;

/// <summary>The values that are stored on the device.</summary>
public sealed partial class PrivacyManager
{
    public bool HasAcceptedTermsOfService
    {
        get => FilePersistantManager.IsKeyOnValue(HasAcceptedTermsSettingsKey);
        private set => Store(HasAcceptedTermsSettingsKey, value);
    }

    public bool HasIdfaOptInPopupEnabled
    {
        get => FilePersistantManager.IsKeyOnValue(IdfaOptInConfig.Key);
        private set => Store(IdfaOptInConfig.Key, value);
    }

    /// <summary>
    /// Falls back to 1, so until a config has been stored, ShouldPresentTracking lets only new
    /// users through.
    /// </summary>
    public bool IdfaOnlyEnableForNewUsers
    {
        get => Preferences.GetInt(KeyOf(IdfaOptInConfig.OnlyEnableForNewUsersKey), 1) == 1;
        private set => Store(KeyOf(IdfaOptInConfig.OnlyEnableForNewUsersKey), value);
    }

    public bool IdfaOnlyOpenNativePopup
    {
        get => FilePersistantManager.IsKeyOnValue(KeyOf(IdfaOptInConfig.OnlyOpenNativePopupKey));
        private set => Store(KeyOf(IdfaOptInConfig.OnlyOpenNativePopupKey), value);
    }

    /// <summary>
    /// Stored as the enum's number, so renumbering the members would change the meaning of values
    /// already on devices.
    /// </summary>
    public IdfaPopupType IdfaPopupType
    {
        get => (IdfaPopupType)Preferences.GetInt(KeyOf(IdfaOptInConfig.PopupTypeKey));
        private set => Preferences.SetInt(KeyOf(IdfaOptInConfig.PopupTypeKey), (int)value);
    }

    public bool FanIdfaBypassEnabled
    {
        get => FilePersistantManager.IsKeyOnValue(KeyOf(FanIdfaBypassConfig.FanIdfaBypassEnabledKey));
        private set => Store(KeyOf(FanIdfaBypassConfig.FanIdfaBypassEnabledKey), value);
    }

    /// <summary>
    /// Version.Parse throws on text that isn't a version, so the default must be parseable too.
    /// </summary>
    public Version FanIdfaBypassMaxIosVersion
    {
        get => Version.Parse(Preferences.GetText(
            KeyOf(FanIdfaBypassConfig.FanIdfaBypassMaxIosVersionKey), FanIdfaBypassConfig.DefaultMaxIosVersion));
        private set => Preferences.SetText(KeyOf(FanIdfaBypassConfig.FanIdfaBypassMaxIosVersionKey), value.ToString());
    }

    public bool HasAttemptedTrackingPresentation
    {
        get => FilePersistantManager.IsKeyOnValue("AttemptedTrackingPresentation");
        set => Store("AttemptedTrackingPresentation", value);
    }

    /// <summary>
    /// Changing this pattern would cut devices off from the values they have already stored.
    /// </summary>
    private static string KeyOf(string name) => $"{IdfaOptInConfig.Key}_{name}";

    private static void Store(string key, bool value) => Preferences.SetInt(key, value ? 1 : 0);
}
