namespace Worbix.Client;

/// <summary>Plays the game's sounds by their numbers. The player can switch off all of them together.</summary>
public static class AudioCenter
{
    /// <summary>Returns the number of a sound. The sound is loaded only at the first call.</summary>
    public static int loadSound(string soundName) => Sounds.Load("Sounds/" + soundName);

    public static void unloadSound(int soundId) => Sounds.Unload(soundId);

    public static void playSound(int soundId) => Sounds.Play(soundId);

    public static void playSound(int soundId, float volume) => Sounds.Play(soundId, volume);

    /// <param name="priority">Has no effect. If too many sounds are playing, the one that would end first is stopped.</param>
    /// <param name="loop">The number of repetitions. A negative number plays the sound once, because an endless sound could never be stopped.</param>
    public static void playSound(int soundId, float leftVolume, float rightVolume, int priority, int loop, float rate) =>
        Sounds.Play(soundId, leftVolume, rightVolume, Math.Max(0, loop), rate);

    public static void Mute() => Sounds.IsMuted = true;

    public static void UnMute() => Sounds.IsMuted = false;
}
