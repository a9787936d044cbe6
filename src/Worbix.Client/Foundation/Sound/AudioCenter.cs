namespace Worbix.Client;

/// <summary>Plays the game's sounds by their numbers. One switch silences them all.</summary>
public static class AudioCenter
{
    /// <summary>Loads a clip once in a process and gives its number.</summary>
    public static int loadSound(string soundName) => Sounds.Load("Sounds/" + soundName);

    public static void unloadSound(int soundId) => Sounds.Unload(soundId);

    public static void playSound(int soundId) => Sounds.Play(soundId);

    public static void playSound(int soundId, float volume) => Sounds.Play(soundId, volume);

    /// <param name="priority">Has no effect. When too many clips sound at once, the one that would end first is stopped.</param>
    /// <param name="loop">How often the clip is repeated. Nothing could stop an endless one, so a negative number plays it once.</param>
    public static void playSound(int soundId, float leftVolume, float rightVolume, int priority, int loop, float rate) =>
        Sounds.Play(soundId, leftVolume, rightVolume, Math.Max(0, loop), rate);

    public static void Mute() => Sounds.IsMuted = true;

    public static void UnMute() => Sounds.IsMuted = false;
}
