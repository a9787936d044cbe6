/*
 * Takes a snapshot of the widgets and the sound on entering the settings, and compares it with the
 * current state on leaving. The snapshot is static, so enter has to run before exit.
 */
namespace Worbix.Account;

/// <summary>When the player leaves the settings, this class reports which of them have changed.</summary>
public static class SettingsViewTracking
{
    private static Dictionary<GameFeature, bool> _oldWidgetStates = [];
    private static bool _oldSoundState;

    /// <summary>
    /// Static values outlive a reset of the host, so they are cleared here.
    /// </summary>
    static SettingsViewTracking() => Host.Resetting += static () => (_oldWidgetStates, _oldSoundState) = ([], false);

    public static void OnEnterSettingsScreen()
    {
        _oldWidgetStates = SettingsWidgetsController.All.ToDictionary(static widget => widget, WidgetToggle.IsOn);
        _oldSoundState = FilePersistantManager.IsSoundOn();
    }

    public static void OnExitSettingsScreen()
    {
        // Only the two end states count: a widget that was switched on and off again in one visit
        // gives (false, false) and isn't reported.
        foreach (var (widget, wasOn) in _oldWidgetStates)
        {
            switch (wasOn, WidgetToggle.IsOn(widget))
            {
                case (false, true):
                    Tracking.TrackWidgetEnabled($"{widget}");
                    break;
                case (true, false):
                    Tracking.TrackWidgetDisabled($"{widget}");
                    break;
            }
        }
        switch (_oldSoundState, FilePersistantManager.IsSoundOn())
        {
            case (false, true):
                Tracking.TrackAudioEnabled();
                break;
            case (true, false):
                Tracking.TrackAudioDisabled();
                break;
        }
    }
}
