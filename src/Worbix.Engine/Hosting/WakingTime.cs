using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Worbix.Engine;

/// <summary>
/// Time that stands still while the machine sleeps, so that a round goes on where it was. On Linux and macOS, the stopwatch does so by
/// itself. On Windows, the time asleep is subtracted.
/// </summary>
internal sealed partial class WakingTime
{
    private static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(1);

    private readonly Stopwatch _time = Stopwatch.StartNew();
    private readonly TimeSpan _sleptBefore = Slept;
    private TimeSpan _slept;

    public TimeSpan Elapsed
    {
        get
        {
            // The time asleep is the difference of two coarse clocks: small changes are only rounding.
            if (Slept - _sleptBefore is var slept && slept - _slept > ShortestSleep)
            {
                _slept = slept;
            }
            return _time.Elapsed - _slept;
        }
    }

    private static TimeSpan Slept => OperatingSystem.IsWindows() && QueryUnbiasedInterruptTime(out var awake)
        ? TimeSpan.FromMilliseconds(Environment.TickCount64) - TimeSpan.FromTicks(awake)
        : TimeSpan.Zero;

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool QueryUnbiasedInterruptTime(out long ticks);
}
