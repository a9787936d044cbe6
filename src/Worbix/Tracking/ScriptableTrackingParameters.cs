namespace Worbix.Tracking;

/// <summary>What the standard events tell besides their own values.</summary>
public sealed class ScriptableTrackingParameters
{
    static ScriptableTrackingParameters() => Host.Resetting += static () => Shared = new ScriptableTrackingParameters();

    public static ScriptableTrackingParameters Shared { get; private set; } = new();

    public string? m_CurrentView { get; set; }
}
