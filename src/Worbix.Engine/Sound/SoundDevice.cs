using System.Buffers;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>Plays clips on the loudspeakers, up to a fixed number at once.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const int VoiceCount = 8;

    private readonly SDL_AudioDeviceID _device;
    private readonly SDL_AudioStream*[] _voices = new SDL_AudioStream*[VoiceCount];

    private SoundDevice(SDL_AudioDeviceID device)
    {
        _device = device;
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = 2, freq = WaveFile.Rate };
        for (var i = 0; i < VoiceCount; i++)
        {
            _voices[i] = SDL_CreateAudioStream(&format, null);
            SDL_BindAudioStream(device, _voices[i]);
        }
    }

    private static bool HasPipeWire =>
        Environment.GetEnvironmentVariable("PIPEWIRE_REMOTE") is not null
        || new[] { Environment.GetEnvironmentVariable("PIPEWIRE_RUNTIME_DIR"), Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR"), "/run/pipewire" }
            .Any(static folder => File.Exists(Path.Join(folder, "pipewire-0")));

    /// <summary>Null, with one line in the log, when the machine has no sound.</summary>
    public static SoundDevice? Open()
    {
        // Halves the usual size of the sound buffer. A sound only starts with the next buffer, so it is now heard sooner after a press.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        if (OperatingSystem.IsLinux() && !HasPipeWire)
        {
            // Leaves PipeWire out: without a server, its library can wait for ever.
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pulseaudio,alsa,sndio,jack,dsp"u8);
        }
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
            if (device != 0)
            {
                return new SoundDevice(device);
            }
        }
        Log.Warning($"The game stays silent, since there is no sound device: {SDL_GetError()}");
        // Ends the sound system, so that the next attempt also finds a sound server that has started in the meantime.
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    public void Play(ReadOnlySpan<short> samples, float left, float right, int repeats, float speed)
    {
        var voice = FreeVoice();
        SDL_ClearAudioStream(voice);
        SDL_SetAudioStreamFrequencyRatio(voice, speed);

        var both = ArrayPool<short>.Shared.Rent(samples.Length * 2);
        for (var i = 0; i < samples.Length; i++)
        {
            both[i * 2] = Scale(samples[i], left);
            both[i * 2 + 1] = Scale(samples[i], right);
        }
        fixed (short* data = both)
        {
            for (var i = 0; i <= repeats; i++)
            {
                SDL_PutAudioStreamData(voice, (nint)data, samples.Length * 2 * sizeof(short));
            }
        }
        ArrayPool<short>.Shared.Return(both);
        SDL_FlushAudioStream(voice);
    }

    public void Dispose()
    {
        foreach (var voice in _voices)
        {
            SDL_DestroyAudioStream(voice);
        }
        SDL_CloseAudioDevice(_device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>A voice that plays nothing. If there is none, the voice that will end first.</summary>
    private SDL_AudioStream* FreeVoice()
    {
        var best = _voices[0];
        foreach (var voice in _voices)
        {
            if (SDL_GetAudioStreamAvailable(voice) < SDL_GetAudioStreamAvailable(best))
            {
                best = voice;
            }
        }
        return best;
    }

    private static short Scale(short sample, float volume) => (short)Math.Clamp(sample * volume, short.MinValue, short.MaxValue);
}
