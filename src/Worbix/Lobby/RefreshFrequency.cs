namespace Worbix.Lobby;

/// <summary>How often a screen requests its data from the server. Without a setting of the server, it is once a minute.</summary>
internal sealed class RefreshFrequency
{
    private const float Usual = 60;

    public RefreshFrequency() => Host.Resetting += () => Seconds = Usual;

    public float Seconds { get; private set; } = Usual;

    /// <param name="seconds">The interval that the server wants. With 0, the current interval stays.</param>
    public void Follow(double seconds)
    {
        if (seconds > 0)
        {
            Seconds = (float)seconds;
        }
    }
}
