/*
 * Gives named access to single values in Preferences, most of them flags stored as 1 or 0. Keys
 * for tournament rewards and widgets begin with the current player's id, while language, sound,
 * tutorial, booster and game center keys are shared by the players of the device. The widget and
 * migration getters look in Preferences first and read LegacyPreferences only if nothing usable is
 * there. They don't copy a legacy value to its new key, so the fallback runs again until a setter
 * stores something.
 */
namespace Worbix.Client;

/// <summary>The preferences that several parts of the game use. A flag is on only if its value is exactly 1.</summary>
public static class FilePersistantManager
{
    private const string LanguageKey = "language";
    private const string SoundKey = "sound";
    private const string TutorialKey = "tutorialPlayed";
    private const string BoosterKey = "boosterActivated";
    private const string GameCenterKey = "gameCenterIsActive";

    public static int GetCurrentLanguage() => Preferences.GetInt(LanguageKey);

    public static void SetLanguage(int language) => Preferences.SetInt(LanguageKey, language);

    /// <summary>
    /// Tells a stored language from a missing one, which the number from GetCurrentLanguage alone
    /// may not show.
    /// </summary>
    public static bool IsLanguageKeyPresent() => Preferences.Has(LanguageKey);

    /// <summary>
    /// The fallback of 1 makes sound count as on until SetSoundOff has stored 0. This is why it
    /// doesn't use IsKeyOnValue, which passes no fallback.
    /// </summary>
    public static bool IsSoundOn() => Preferences.GetInt(SoundKey, 1) == 1;

    public static void SetSoundOn() => SetKeyOnValue(SoundKey);

    public static void SetSoundOff() => SetKeyOffValue(SoundKey);

    public static bool IsTutorialPlayed() => IsKeyOnValue(TutorialKey);

    public static void SetTutorialPlayed() => SetKeyOnValue(TutorialKey);

    public static void SetTutorialNotPlayed() => SetKeyOffValue(TutorialKey);

    /// <summary>
    /// The name becomes part of the key, so each booster has its own flag: "Bomb" is stored under
    /// "boosterActivatedBomb". The three booster methods must get the same spelling.
    /// </summary>
    public static bool IsBoosterActivated(string boosterName) => IsKeyOnValue(BoosterKey + boosterName);

    public static void SetBoosterActive(string boosterName)
    {
        Debug.Log("Setting Booster Active " + boosterName);
        SetKeyOnValue(BoosterKey + boosterName);
    }

    public static void SetBoosterUsed(string boosterName) => SetKeyOffValue(BoosterKey + boosterName);

    /// <summary>
    /// For player 7 and tournament 42 the key is "7tournamentRewardClaimed42". Changing its form
    /// would make claimed rewards look unclaimed.
    /// </summary>
    public static bool IsTournamentRewardClaimed(long tournamentId) => IsKeyOnValue(RewardKey(tournamentId));

    public static void SetTournamentRewardClaimed(long tournamentId) => SetKeyOnValue(RewardKey(tournamentId));

    public static void SetTournamentRewardNotClaimed(long tournamentId) => SetKeyOffValue(RewardKey(tournamentId));

    /// <summary>The key contains the player's id, because several players on the same computer may be in the same tournament.</summary>
    private static string RewardKey(long tournamentId) => $"{UserId}tournamentRewardClaimed{tournamentId}";

    public static bool IsGameCenterActive() => IsKeyOnValue(GameCenterKey);

    public static void SetGameCenterActive() => SetKeyOnValue(GameCenterKey);

    public static bool IsKeyOnValue(string key) => Preferences.GetInt(key) == 1;

    public static void SetKeyOnValue(string key) => Preferences.SetInt(key, 1);

    /// <summary>
    /// Stores 0 and keeps the key, so Preferences.Has can still find a flag that was switched off.
    /// </summary>
    public static void SetKeyOffValue(string key) => Preferences.SetInt(key, 0);

    // ---- the widget that the player has chosen for each of the two places below the board

    public static string GetWidgetSlot1() => GetWidgetSlot(1);

    public static void SetWidgetSlot1(string feature) => Preferences.SetText(WidgetSlotKey(1), feature);

    public static string GetWidgetSlot2() => GetWidgetSlot(2);

    public static void SetWidgetSlot2(string feature) => Preferences.SetText(WidgetSlotKey(2), feature);

    /// <summary>True if the player has ever added or removed a widget in this place on this device.</summary>
    public static bool HasWidgetSlot(int slot) => Preferences.Has(WidgetSlotKey(slot)) || GetWidgetSlot(slot).Length > 0;

    private static string WidgetSlotKey(int slot) => $"{UserId}widgetSlot{slot}";

    /// <summary>
    /// A stored name that isn't empty wins. Otherwise the number in the legacy preferences is
    /// translated to a widget name.
    /// </summary>
    private static string GetWidgetSlot(int slot)
    {
        if (Preferences.GetText(WidgetSlotKey(slot)) is { Length: > 0 } feature)
        {
            return feature;
        }
        // Slots count from 1 here but from 0 in the legacy keys: slot 2 of player 7 is read from
        // "17WIDGET_SLOTS". A missing key gives -1, which ends in the last case like any unlisted
        // number, and so means no widget.
        return LegacyPreferences.GetInt($"{slot - 1}{UserId}WIDGET_SLOTS", -1) switch
        {
            20 => "WidgetWordCount",
            21 => "WidgetSpeedometer1",
            22 => "WidgetEqualizerSpeedometer",
            24 => "WidgetGhostScore",
            _ => "",
        };
    }

    /// <summary>
    /// Read again for each key, so that the keys follow the player who is current at the time of
    /// the call.
    /// </summary>
    private static long UserId => CoreSessionPlayerPersistedData.Instance.GetUserId();

    // ---- values that an earlier version of the game may have left

    public static int GetMigratableIntSetting(string playerPrefKey, string androidLegacyKey, int defaultValue) =>
        Preferences.Has(playerPrefKey) ? Preferences.GetInt(playerPrefKey) : LegacyPreferences.GetInt(androidLegacyKey, 0);

    /// <summary>
    /// The legacy value is a boolean, and becomes the 1 or 0 that the flags of this class use.
    /// </summary>
    public static int GetMigratableIntSettingAndroidBool(string playerPrefKey, string androidLegacyKey, int defaultValue) =>
        Preferences.Has(playerPrefKey) ? Preferences.GetInt(playerPrefKey) : LegacyPreferences.GetBool(androidLegacyKey, false) ? 1 : 0;

    /// <summary>
    /// HasLong is needed because a 64-bit number is stored as two halves under derived keys.
    /// Preferences.Has with the plain key would miss it.
    /// </summary>
    public static long GetMigratableLongSetting(string playerPrefKey, string androidLegacyKey, long defaultValue) =>
        Preferences.HasLong(playerPrefKey) ? Preferences.GetLong(playerPrefKey) : LegacyPreferences.GetLong(androidLegacyKey, defaultValue);

    public static string GetMigratableStringSetting(string playerPrefKey, string androidLegacyKey, string defaultValue) =>
        Preferences.Has(playerPrefKey) ? Preferences.GetText(playerPrefKey) : LegacyPreferences.GetText(androidLegacyKey, defaultValue);

    /// <summary>
    /// The legacy value is a whole number, so on that path the default loses its fraction: 1.5
    /// becomes 1.
    /// </summary>
    public static float GetMigratableFloatSettingAndroidLong(string playerPrefKey, string androidLegacyKey, float defaultValue) =>
        Preferences.Has(playerPrefKey) ? Preferences.GetFloat(playerPrefKey) : LegacyPreferences.GetLong(androidLegacyKey, (long)defaultValue);
}
