/*
 * Decodes a WAV file with SDL and converts it to signed 16-bit mono at one rate, which SoundDevice
 * also gives its streams.
 */
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

internal static unsafe class WaveFile
{
    public const int Rate = 44_100;

    /// <summary>The samples of a WAV file as one channel at <see cref="Rate"/>; null if the data isn't a WAV file.</summary>
    public static short[]? Read(byte[] file)
    {
        var wanted = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = 1, freq = Rate };
        SDL_AudioSpec stored;
        byte* data = null;
        byte* converted = null;
        uint length;
        int convertedLength;
        try
        {
            fixed (byte* bytes = file)
            {
                // The conversion runs only after a successful load. Its length counts bytes, so
                // 88,200 bytes become 44,100 samples, one second.
                return SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)bytes, (nuint)file.Length), true, &stored, &data, &length)
                    && SDL_ConvertAudioSamples(&stored, data, (int)length, &wanted, &converted, &convertedLength)
                    ? new ReadOnlySpan<short>(converted, convertedLength / sizeof(short)).ToArray()
                    : null;
            }
        }
        finally
        {
            // The result is already a managed copy. After a failure, a pointer may still be null,
            // which SDL_free accepts.
            SDL_free(data);
            SDL_free(converted);
        }
    }
}
