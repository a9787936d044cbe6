namespace Worbix.Ads;

public interface IUserId
{
    long GetUserId();
}

/// <summary>Contains the player's choice whether advertisers may recognise the device.</summary>
public interface ITrackingConsent
{
    bool HasConsented();
}

/// <summary>Calls listeners whenever the server's settings arrive.</summary>
public interface ISettingsUpdated
{
    void AddListener(Action? call);
}
