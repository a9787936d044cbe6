using Worbix.Client.Notifications;
using Worbix.Round;

namespace Worbix.Scenes;

/// <summary>Starts the services that the game needs, before and after the first scene is made.</summary>
public static class Main
{
    /// <summary>Runs before the first scene. If a service fails, that is reported, and the game goes on without the services after it.</summary>
    public static async void MainMethod()
    {
        Guard.ExceptionCaught += CrashlyticsWrapper.LogException;
        InlineSprites.Install();
        Host.Current.Scenes.ActiveChanged += StartOutsideServices;
        Host.Current.MayClose = static () => Locator.FindReference<GameController>()?.MayClose() != false;
        LocalNotificationsApi.Register();
        try
        {
            await Services.Init();
        }
        catch (Exception exception)
        {
            Guard.Report(exception);
        }
    }

    /// <summary>Called when the first scene's objects exist, because they listen to the outside services.</summary>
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
