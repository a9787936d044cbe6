using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>Plays short clips, several at once. Without a sound device, all methods still work, but nothing is heard.</summary>
public static class Sounds
{
    private static readonly Dictionary<string, int> Numbers = [];
    private static readonly List<short[]?> Clips = [null];
    private static Lazy<SoundDevice?> _device = NewDevice();

    static Sounds() => Host.Resetting += static () =>
    {
        CloseDevice();
        IsMuted = false;
    };

    /// <summary>While this is true, the window keeps the sound device closed.</summary>
    public static bool IsMuted { get; set; }

    /// <summary>Loads a clip of the assets folder once and gives its number; 0 when there is none.</summary>
    public static int Load(string path)
    {
        if (Numbers.TryGetValue(path, out var number))
        {
            return number;
        }
        if (Assets.Bytes(path) is not { } file)
        {
            return 0;
        }
        if (WaveFile.Read(file) is not { } samples)
        {
            Log.Error($"The sound '{path}' can't be read.");
            return 0;
        }
        Clips.Add(samples);
        return Numbers[path] = Clips.Count - 1;
    }

    public static void Unload(int clip)
    {
        if (IsLoaded(clip))
        {
            Clips[clip] = null;
            Numbers.Remove(Numbers.First(pair => pair.Value == clip).Key);
        }
    }

    public static void Play(int clip, float volume = 1) => Play(clip, volume, volume);

    /// <summary>Plays a clip, with one volume for the left loudspeaker and one for the right. Another speed also changes the clip's pitch.</summary>
    public static void Play(int clip, float left, float right, int repeats = 0, float speed = 1)
    {
        if (!IsMuted && IsLoaded(clip))
        {
            _device.Value?.Play(Clips[clip], left, right, repeats, speed);
        }
    }

    /// <summary>Opens the device early. Otherwise, the first clip would have to wait for it.</summary>
    internal static void OpenDevice() => _ = _device.Value;

    /// <summary>Opens a device if there was none: the player may have plugged in a headset.</summary>
    internal static void FindNewDevice()
    {
        if (_device is { IsValueCreated: true, Value: null })
        {
            _device = NewDevice();
        }
    }

    /// <summary>Opens a new device if the old one is lost because the sound server has started again.</summary>
    internal static async void FollowServer(SDL_AudioDeviceID removed)
    {
        // A new server needs some time to find the loudspeakers. If only a headset was removed, SDL has gone over to others itself, and forgotten it.
        await Task.Delay(TimeSpan.FromSeconds(3));
        if (SDL_GetAudioDeviceName(removed) is not null)
        {
            CloseDevice();
        }
    }

    /// <summary>Closes the device until the next clip, or the next <see cref="OpenDevice"/>.</summary>
    internal static void CloseDevice()
    {
        if (_device.IsValueCreated)
        {
            _device.Value?.Dispose();
            _device = NewDevice();
        }
    }

    private static bool IsLoaded(int clip) => clip > 0 && clip < Clips.Count && Clips[clip] is not null;

    private static Lazy<SoundDevice?> NewDevice() => new(static () => App.Desktop.OpenSound());
}
