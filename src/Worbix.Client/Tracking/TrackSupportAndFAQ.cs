namespace Worbix.Client;

/// <summary>Sends an event when the support button on the same object is pressed.</summary>
public sealed class TrackSupportAndFAQ : Component
{
    public void TrackEvent() => Tracking.TrackSupportAndAFQClicked();

    protected override void OnCreated() => Get<Button>()!.Clicked += TrackEvent;
}
