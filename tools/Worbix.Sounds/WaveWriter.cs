using System.Text;

namespace Worbix.Sounds;

internal static class WaveWriter
{
    /// <summary>Writes samples from −1 to 1 as a WAV file: one channel, 16 bits.</summary>
    public static void Write(string path, float[] samples)
    {
        var size = samples.Length * sizeof(short);
        using var writer = new BinaryWriter(File.Create(path), Encoding.ASCII);
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Mixer.Rate);
        writer.Write(Mixer.Rate * sizeof(short));
        writer.Write((short)sizeof(short));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        foreach (var sample in samples)
        {
            writer.Write((short)MathF.Round(sample * short.MaxValue));
        }
    }
}
