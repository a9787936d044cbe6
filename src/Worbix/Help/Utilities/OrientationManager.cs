namespace Worbix.Help;

public delegate void OnOrientationChangedEvent(ScreenOrientations orientation);

/// <summary>Tells which way up the screen is: once at the start, then whenever that changes.</summary>
public sealed class OrientationManager : Component
{
    private ScreenOrientations? _orientation;

    static OrientationManager() => Host.Resetting += static () => OnOrientationChanged = null;

    public static event OnOrientationChangedEvent? OnOrientationChanged;

    protected override void OnResized()
    {
        var orientation = Host.Current.Screen.IsLandscape ? ScreenOrientations.Landscape : ScreenOrientations.Portrait;
        if (_orientation != orientation)
        {
            _orientation = orientation;
            OnOrientationChanged?.Invoke(orientation);
        }
    }

    protected override void OnDestroyed() => OnOrientationChanged = null;
}
