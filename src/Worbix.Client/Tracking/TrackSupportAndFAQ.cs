namespace Worbix.Client;

/// <summary>Sends a tracking event when the support button is pressed. Needs a <see cref="Button"/> on the same scene object.</summary>
public sealed class TrackSupportAndFAQ : Component
{
    public void TrackEvent() => Tracking.TrackSupportAndAFQClicked();

    protected override void OnCreated() => Get<Button>()!.Clicked += TrackEvent;
}
