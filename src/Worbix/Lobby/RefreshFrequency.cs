namespace Worbix.Lobby;

/// <summary>How often a screen asks the server for its data: as the server's settings said last, or once a minute.</summary>
internal sealed class RefreshFrequency
{
    private const float Usual = 60;

    public RefreshFrequency() => Host.Resetting += () => Seconds = Usual;

    public float Seconds { get; private set; } = Usual;

    /// <param name="seconds">0 changes nothing.</param>
    public void Follow(double seconds)
    {
        if (seconds > 0)
        {
            Seconds = (float)seconds;
        }
    }
}
