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

/// <summary>Tells of every answer with the server's settings.</summary>
public interface ISettingsUpdated
{
    void AddListener(Action? call);
}
