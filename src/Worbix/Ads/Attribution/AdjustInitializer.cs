namespace Worbix.Ads;

/// <summary>Has installs and sessions measured, from the first scene of a run on.</summary>
public sealed class AdjustInitializer : BehaviourBase
{
    /// <summary>Only phones have tokens of their own.</summary>
    private const string AppToken = "editor";
    private const float StartDelay = 5;

    private static bool _isStarted;

    static AdjustInitializer() => Host.Resetting += static () => _isStarted = false;

    /// <summary>A logout leads through the first scene again.</summary>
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
