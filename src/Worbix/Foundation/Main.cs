namespace Worbix.Foundation;

/// <summary>What runs around the first scene, in this order.</summary>
public static class Main
{
    /// <summary>Before the first scene. A failed service is reported, and the game goes on without the ones behind it.</summary>
    public static async void MainMethod()
    {
        Tov.Core.LocalNotifications.LocalNotificationsApi.Register();
        try
        {
            await Tov.Core.Services.Services.Init();
        }
        catch (Exception exception)
        {
            Guard.Report(exception);
        }
    }

    /// <summary>As soon as the objects of the first scene exist.</summary>
    public static void FirstSceneCreated()
    {
        Guard.ExceptionCaught += CrashlyticsWrapper.LogException;
        CrashlyticsWrapper.ListenForInit();
        FirebaseMessagingWrapper.ListenForInit();
        DynamicLinksWrapper.ListenForInit();
        FirebaseAppWrapper.Init();
    }
}
