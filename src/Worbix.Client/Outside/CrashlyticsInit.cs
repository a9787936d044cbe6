using System.Collections;

namespace Worbix.Client;

/// <summary>Names the player in crash reports once he is known.</summary>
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
