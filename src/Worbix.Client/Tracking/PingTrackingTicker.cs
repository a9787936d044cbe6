/*
 * Runs a loop that sends a ping after each interval. OnCreated reads the interval that Tick waits
 * for and hands the parameters to Tracking, so it has to run before OnStarted starts the loop. The
 * interval is read once, so a setting that changes later has no effect on a running ticker.
 */
using System.Collections;
using System.Globalization;

namespace Worbix.Client;

/// <summary>Regularly sends an event that shows that the game is being played.</summary>
public sealed class PingTrackingTicker : Component
{
    private int _serverPingInterval;

    /// <summary>In seconds. The server's settings may contain another interval.</summary>
    public int m_DefaultPingInterval { get; init; } = 60;

    public ScriptableTrackingParameters m_TrackingParameters { get; init; } = ScriptableTrackingParameters.Shared;

    protected override void OnCreated()
    {
        Tracking.SetTrackingParameters(m_TrackingParameters);
        _serverPingInterval = Backend.Settings.GetSetting("TrackingPingInterval", ToSeconds, m_DefaultPingInterval);
        m_TrackingParameters.SetPingInterval(_serverPingInterval);
    }

    protected override void OnStarted() => Run(Tick());

    /// <summary>
    /// Accepts whole numbers above zero: "45" gives 45, while "0", "-5" and "abc" give 0.
    /// </summary>
    private static int ToSeconds(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var seconds) && seconds > 0 ? seconds : 0;

    private IEnumerator Tick()
    {
        while (true)
        {
            // Waiting comes first, so the first ping goes out one interval after the start, not at
            // once.
            yield return Wait.Seconds(_serverPingInterval);
            Tracking.Trackping(
                null, 0, m_TrackingParameters.GetHappening_edition(), m_TrackingParameters.GetHappeningTypeTier1(), null, 0, 0);
        }
    }
}
