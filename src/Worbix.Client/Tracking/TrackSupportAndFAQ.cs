namespace Worbix.Client;

/// <summary>Stands beside the button that leads to support, and reports its presses.</summary>
public sealed class TrackSupportAndFAQ : Component
{
    public void TrackEvent() => Tracking.TrackSupportAndAFQClicked();

    protected override void OnCreated() => Get<Button>()!.Clicked += TrackEvent;
}
