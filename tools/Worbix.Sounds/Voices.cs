namespace Worbix.Sounds;

/// <summary>A single tone, as a sound wave. Returns the value of the wave after <paramref name="time"/> seconds.</summary>
internal delegate double Voice(double time);

internal static class Voices
{
    /// <summary>A wooden bar that is hit. Its overtones end at once, so that a short, soft note remains.</summary>
    public static Voice Wood(double pitch, double ring) => time =>
        Attack(time, 0.001)
        * (Sine(pitch, time) * Decay(time, ring)
            + 0.30 * Sine(pitch * 3.93, time) * Decay(time, ring * 0.35)
            + 0.10 * Sine(pitch * 6.8, time) * Decay(time, ring * 0.15));

    /// <summary>A soft bell with two slightly different pitches. The difference makes its volume rise and fall.</summary>
    public static Voice Bell(double pitch, double ring) => time =>
        Attack(time, 0.004)
        * ((0.7 * Sine(pitch * 0.9990, time) + 0.3 * Sine(pitch * 1.0010, time)) * Decay(time, ring)
            + 0.22 * Sine(pitch * 2, time) * Decay(time, ring * 0.6)
            + 0.08 * Sine(pitch * 4.02, time) * Decay(time, ring * 0.25));

    /// <summary>A warm tone that slowly gets louder and then fades out.</summary>
    public static Voice Strings(double pitch, double swell, double ring) => time =>
        Attack(time, swell) * Decay(Math.Max(0, time - swell), ring)
        * (0.5 * (Sine(pitch * 0.9975, time) + Sine(pitch * 1.0025, time)) + 0.25 * Sine(pitch * 2, time) + 0.10 * Sine(pitch * 3, time));

    /// <summary>A dull thump whose pitch falls from one frequency to another.</summary>
    public static Voice Thud(double from, double to, double ring)
    {
        const double fall = 0.03;
        return time =>
        {
            var turns = to * time + (from - to) * fall * (1 - Decay(time, fall));
            return Attack(time, 0.003) * Decay(time, ring) * Math.Sin(Math.Tau * turns);
        };
    }

    private static double Sine(double pitch, double time) => Math.Sin(Math.Tau * pitch * time);

    private static double Decay(double time, double ring) => Math.Exp(-time / ring);

    private static double Attack(double time, double length) => time >= length ? 1 : 0.5 - 0.5 * Math.Cos(Math.PI * time / length);
}
