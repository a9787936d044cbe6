namespace Worbix.Ads;

/// <summary>Tells who the player is.</summary>
public interface IUserId
{
    long GetUserId();
}

/// <summary>Tells whether advertisers may recognise the device.</summary>
public interface ITrackingConsent
{
    bool HasConsented();
}

/// <summary>Calls listeners whenever the server's settings arrive.</summary>
public interface ISettingsUpdated
{
    void AddListener(Action? call);
}
