using System.Collections;
using SkylanceApi;
using Worbix.Services;

namespace Worbix.Account;

/// <summary>
/// Starts the backend client. Whom the server doesn't know becomes a guest without being asked, and so has accepted no terms yet.
/// While there is no server, all of this waits in the background.
/// </summary>
public sealed class GuestLogin : Component
{
    protected override void OnCreated() => UserMethodsExtended.Instance.OnRegistrationRequired += Register;

    protected override void OnStarted() => Run(Start());

    protected override void OnDestroyed() => UserMethodsExtended.Instance.OnRegistrationRequired -= Register;

    /// <summary>A scene is seen from its second frame on. The player shouldn't wait for the backend until then.</summary>
    private static IEnumerator Start()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        _ = Skylance.Instance;
    }

    private static void Register() =>
        UserMethodsExtended.Instance.RequestAutoRegister(acceptedTermsOfService: false).LogFailure(nameof(GuestLogin));
}
