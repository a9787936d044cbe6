using Worbix.Client.Notifications;

namespace Worbix.Scenes;

/// <summary>What runs around the first scene.</summary>
public static class Main
{
    /// <summary>Before the first scene. A failed service is reported, and the game goes on without the ones behind it.</summary>
    public static async void MainMethod()
    {
        Guard.ExceptionCaught += CrashlyticsWrapper.LogException;
        InlineSprites.Install();
        Host.Current.Scenes.ActiveChanged += StartOutsideServices;
        LocalNotificationsApi.Register();
        try
        {
            await Worbix.Client.Services.Init();
        }
        catch (Exception exception)
        {
            Guard.Report(exception);
        }
    }

    /// <summary>Once the objects of the first scene exist, which listen to these services.</summary>
    private static void StartOutsideServices(Scene firstScene)
    {
        Host.Current.Scenes.ActiveChanged -= StartOutsideServices;
        CrashlyticsWrapper.ListenForInit();
        FirebaseMessagingWrapper.ListenForInit();
        DynamicLinksWrapper.ListenForInit();
        FirebaseAppWrapper.Init();
        if (Debug.IsDevelopment)
        {
            _ = Worbix.Developer.ConsoleWindow.Instance;
        }
    }
}
