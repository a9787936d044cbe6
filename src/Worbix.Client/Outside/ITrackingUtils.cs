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

/// <summary>The platform's own question whether advertisers may recognise the device.</summary>
public interface ITrackingUtils
{
    void RequestTrackingPermission(AuthorizationEvent? callback);

    AuthorizationStatus GetStatus();
}

/// <summary>For platforms that don't ask.</summary>
public sealed class TrackingUtilsStub : ITrackingUtils
{
    public void RequestTrackingPermission(AuthorizationEvent? callback) => callback?.Invoke(AuthorizationStatus.Authorized);

    public AuthorizationStatus GetStatus() => AuthorizationStatus.Authorized;
}
