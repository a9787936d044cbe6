using System.Collections;

namespace Worbix.Client;

/// <summary>Adds the player's id to crash reports, as soon as a player has logged in.</summary>
public sealed class CrashlyticsInit : BehaviourBase
{
    protected override void OnStarted() => Run(NameUser());

    private static IEnumerator NameUser()
    {
        yield return Wait.Until(static () => CoreSessionPlayerPersistedData.Instance.GetUserId() != 0);
        CrashlyticsWrapper.SetUserId(CoreSessionPlayerPersistedData.Instance.GetUserId());
        Debug.Log("[FirebaseCrashlytics] Firebase Crashlytics user ID initialized from Skylance");
    }
}
