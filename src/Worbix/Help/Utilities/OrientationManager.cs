namespace Worbix.Help;

public delegate void OnOrientationChangedEvent(ScreenOrientations orientation);

/// <summary>Raises an event with the orientation of the screen: once at the start, then after each change.</summary>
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
