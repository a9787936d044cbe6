/*
 * Builds gallery samples of the home screen and of a screen opened on top of it. Each sample hands
 * over sample games before it asks for the main scene's stage, and Opened starts from Home and
 * opens the wanted screen there a little later.
 */
using Worbix.Look;
using Worbix.Ui;

namespace Worbix.Lobby;

/// <summary>The screens around the player's games.</summary>
internal static class LobbyGallery
{
    [Gallery("Home")]
    public static Component Home()
    {
        SampleGames.Give();
        return MainScene.Stage();
    }

    [Gallery("Home, first time")]
    public static Component FirstTime()
    {
        SampleGames.Give();
        SampleGames.Put(Services.GameListType.GAMES);
        SampleGames.Put(Services.GameListType.FINISHEDGAMES);
        SampleGames.Put(Services.GameListType.REQUESTS);
        HeaderGallery.GiveProgress(level: 1, experience: 60);
        return MainScene.Stage();
    }

    [Gallery("Board language")]
    public static Component Languages() => Opened<LanguagePickerViewController>(static languages => languages.Open());

    private static Component Opened<T>(Action<T> open) where T : Component
    {
        var stage = Home();
        // The screen is looked up inside the delayed call, among inactive objects too, because it
        // may be inactive until it is opened.
        stage.Invoke(() => open(stage.GetInChildren<T>(includeInactive: true)!), 0.4f);
        return stage;
    }
}
