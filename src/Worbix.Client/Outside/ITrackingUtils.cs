namespace Worbix.Client;

public enum AuthorizationStatus
{
    Unknown,
    Authorized,
    Denied,
    NotDetermined,
    Restricted,
}

public delegate void AuthorizationEvent(AuthorizationStatus status);

/// <summary>Shows the platform's question whether advertisers may identify the device.</summary>
public interface ITrackingUtils
{
    void RequestTrackingPermission(AuthorizationEvent? callback);

    AuthorizationStatus GetStatus();
}

/// <summary>For platforms that don't ask players whether advertisers may identify the device.</summary>
public sealed class TrackingUtilsStub : ITrackingUtils
{
    public void RequestTrackingPermission(AuthorizationEvent? callback) => callback?.Invoke(AuthorizationStatus.Authorized);

    public AuthorizationStatus GetStatus() => AuthorizationStatus.Authorized;
}
