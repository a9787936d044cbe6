namespace Worbix.Account;

/// <summary>Reports what is different when the player leaves the settings.</summary>
public static class SettingsViewTracking
{
    private static Dictionary<GameFeature, bool> s_OldWidgetStates = [];
    private static bool s_OldSoundState;

    static SettingsViewTracking() => Host.Resetting += static () => (s_OldWidgetStates, s_OldSoundState) = ([], false);

    public static void OnEnterSettingsScreen()
    {
        s_OldWidgetStates = SettingsWidgetsController.All.ToDictionary(static widget => widget, WidgetToggle.IsOn);
        s_OldSoundState = FilePersistantManager.IsSoundOn();
    }

    public static void OnExitSettingsScreen()
    {
        foreach (var (widget, wasOn) in s_OldWidgetStates)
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
        switch (s_OldSoundState, FilePersistantManager.IsSoundOn())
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
