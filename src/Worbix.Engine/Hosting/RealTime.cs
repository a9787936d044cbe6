using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Worbix.Engine;

/// <summary>A clock that also runs while the computer sleeps. .NET's own clock does so only on Windows.</summary>
internal sealed unsafe partial class RealTime
{
    private const int LinuxBootTime = 7;
    private const int MacMonotonic = 4;

    private readonly TimeSpan _start = Now;

    public TimeSpan Elapsed => Now - _start;

    private static TimeSpan Now
    {
        get
        {
            if (OperatingSystem.IsWindows())
            {
                return Stopwatch.GetElapsedTime(0);
            }
            var time = stackalloc nint[2];
            _ = ReadClock(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, time);
            return new TimeSpan((time[0] * TimeSpan.TicksPerSecond) + (time[1] / TimeSpan.NanosecondsPerTick));
        }
    }

    /// <param name="clock">The system's number for the clock.</param>
    /// <param name="time">Receives the full seconds, and the nanoseconds since then.</param>
    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, nint* time);
}
