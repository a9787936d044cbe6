namespace Worbix.Sounds;

internal static class Mixer
{
    // Half the usual sample rate is enough, because the sounds contain no frequencies above 11 kHz.
    public const int Rate = 22_050;

    private static readonly (double Delay, double Level)[] Walls = [(0.023, 0.16), (0.037, 0.12), (0.059, 0.08)];

    /// <summary>
    /// Returns the samples of all notes together, with a little echo. <paramref name="loudness"/> is the volume of the loudest tenth of a second,
    /// from 0 to 1. This matches what people hear better than the highest peak.
    /// </summary>
    public static float[] Render(double seconds, double loudness, (double Start, double Volume, Voice Voice)[] notes)
    {
        var samples = new double[(int)(seconds * Rate)];
        foreach (var (start, volume, voice) in notes)
        {
            for (var i = (int)(start * Rate); i < samples.Length; i++)
            {
                samples[i] += volume * voice((double)i / Rate - start);
            }
        }
        Echo(samples);
        FadeOut(samples);

        var gain = loudness / FindLevel(samples);
        return Array.ConvertAll(samples, sample => (float)(sample * gain));
    }

    private static double FindLevel(double[] samples)
    {
        const int length = Rate / 10;
        var (power, most) = (0.0, 0.0);
        for (var i = 0; i < samples.Length; i++)
        {
            power += samples[i] * samples[i] - (i < length ? 0 : samples[i - length] * samples[i - length]);
            most = Math.Max(most, power);
        }
        return Math.Sqrt(most / length);
    }

    private static void Echo(double[] samples)
    {
        var dry = (double[])samples.Clone();
        foreach (var (delay, level) in Walls)
        {
            var distance = (int)(delay * Rate);
            for (var i = distance; i < samples.Length; i++)
            {
                samples[i] += level * dry[i - distance];
            }
        }
    }

    /// <summary>Fades out the end. Without this, the end of the sound would click.</summary>
    private static void FadeOut(double[] samples)
    {
        var length = samples.Length / 4;
        for (var i = 1; i <= length; i++)
        {
            samples[^i] *= (i - 1.0) / length;
        }
    }
}
