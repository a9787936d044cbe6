namespace Worbix.Ads;

/// <summary>Starts to measure installs and sessions when the game's first scene opens.</summary>
public sealed class AdjustInitializer : BehaviourBase
{
    /// <summary>The token for all platforms except phones, which have their own tokens.</summary>
    private const string AppToken = "editor";
    private const float StartDelay = 5;

    private static bool _isStarted;

    static AdjustInitializer() => Host.Resetting += static () => _isStarted = false;

    /// <summary>Starts the measurement only once, because a logout loads the first scene again.</summary>
    protected override void OnStarted()
    {
        if (_isStarted)
        {
            return;
        }
        _isStarted = true;
        Outside.Attribution.Start(new AttributionSettings(AppToken, Debug.IsDevelopment ? "sandbox" : "production", SendsInBackground: true, StartDelay));
        if (Skylance.Instance?.Utils.GetClientGeneratedId().Value is { Length: > 0 } id)
        {
            Outside.Attribution.AddSessionParameter("client_generated_id", id);
        }
    }
}
