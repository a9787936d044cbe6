namespace Worbix.Lobby;

/// <summary>How often a screen requests its data from the server. Without a setting of the server, it is once a minute.</summary>
internal sealed class RefreshFrequency
{
    private const float Usual = 60;

    /// <summary>The frequency of all screens that show games.</summary>
    private static readonly RefreshFrequency Games = new();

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

    /// <summary>Runs an action when the screen is shown, and then regularly until the player leaves it. The server's settings say how often.</summary>
    public static void Repeat(RectViewController screen, Action refresh)
    {
        screen.OnShown += () =>
        {
            Games.Follow(Backend.Settings.MainRefreshTime);
            screen.CancelInvoke(refresh);
            screen.InvokeRepeating(refresh, 0, Games.Seconds);
        };
        screen.OnWillHide += () => screen.CancelInvoke(refresh);
    }
}
