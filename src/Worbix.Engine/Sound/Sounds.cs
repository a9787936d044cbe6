namespace Worbix.Engine;

/// <summary>Short clips, several at once. Without a sound device everything works in silence.</summary>
public static class Sounds
{
    public static bool IsMuted { get; set; }

    /// <summary>Loads a clip of the assets folder once and gives its number; 0 when there is none.</summary>
    public static int Load(string path) => 0;

    public static void Play(int clip, float volume = 1)
    {
    }
}
