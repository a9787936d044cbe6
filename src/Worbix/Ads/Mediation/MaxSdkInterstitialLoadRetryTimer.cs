using System.Collections;

namespace Worbix.Ads;

/// <summary>Waits longer after each failure: 2 seconds, 4, 8 and so on, up to 64.</summary>
public sealed class MaxSdkInterstitialLoadRetryTimer : BehaviourBase
{
    private const int LongestWait = 6;

    private int _interstitialRetryAttempt;
    private Routine? _delay;

    public void StartRetryTimer(Action callback)
    {
        _interstitialRetryAttempt++;
        _delay?.Stop();
        _delay = Run(WaitFor(callback));
    }

    /// <summary>Called after a success. Stops the timer, and lets the next failure wait 2 seconds again.</summary>
    public void Reset()
    {
        _interstitialRetryAttempt = 0;
        _delay?.Stop();
    }

    private IEnumerator WaitFor(Action callback)
    {
        yield return Wait.Seconds(1 << Math.Min(LongestWait, _interstitialRetryAttempt));
        callback();
    }
}
