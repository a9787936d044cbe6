namespace Worbix.Client;

/// <summary>Reports presses of the button that leads to support, which is on the same object.</summary>
public sealed class TrackSupportAndFAQ : Component
{
    public void TrackEvent() => Tracking.TrackSupportAndAFQClicked();

    protected override void OnCreated() => Get<Button>()!.Clicked += TrackEvent;
}
