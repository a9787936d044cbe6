/*
 * Builds the home stage from sample games and opens other lobby screens on top of it. Home and
 * FirstTime make the stage; the other methods go through Opened, which finds a screen of the
 * wanted type in the stage and opens it after a delay. Steps that need an open screen, such as
 * choosing a tab, are scheduled again from inside that callback. Sample data must be given before
 * the stage is made.
 */
using Worbix.Lobby;
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>The home screen, and the screens about the player's games.</summary>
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
        // The three Put calls come after Give, so that they have the last word on the lists of
        // games, finished games and requests.
        SampleGames.Give();
        SampleGames.Put(GameListType.GAMES);
        SampleGames.Put(GameListType.FINISHEDGAMES);
        SampleGames.Put(GameListType.REQUESTS);
        HeaderGallery.GiveProgress(level: 1, experience: 60);
        new FirstWin("Robin", 5003, 87, 61).Keep();
        var stage = MainScene.Stage();
        stage.Invoke(() =>
        {
            var games = stage.GetInChildren<MainTableViewContoller>()!;
            // The table is marked as loaded before its cells are set up, so the setup runs with
            // that state.
            games.IsLoaded = true;
            games.SetupCellData(false);
        }, 0.5f);
        return stage;
    }

    [Gallery("New game")]
    public static Component NewGame() => Opened<NewGameController>(static screen => screen.Open());

    /// <summary>
    /// FirstTime sets up its table at 0.5 seconds and Opened opens the screen at 0.4, so the table
    /// behind it is refreshed after the screen has opened.
    /// </summary>
    [Gallery("New game, first time")]
    public static Component FirstGame() => Opened<NewGameController>(static screen => screen.Open(), FirstTime());

    [Gallery("Friends")]
    public static Component Friends() => Opened<FriendsViewController>(static screen => screen.Open());

    [Gallery("Friends, opponents")]
    public static Component Opponents() => Opened<FriendsViewController>(static screen =>
    {
        screen.Open();
        // This delay counts from the opening at 0.4, so the tab changes about 0.9 seconds after
        // the stage was made.
        screen.Invoke(() => screen.GetInChildren<Tabs>()!.Select(1), 0.5f);
    });

    [Gallery("Friends, Facebook")]
    public static Component FacebookFriends() => Opened<FriendsViewController>(static screen =>
    {
        screen.Open();
        screen.Invoke(() =>
        {
            // The tab is selected before the friends are shown, because the lookup for its
            // controller does not ask for inactive objects. The first list holds friends with a
            // user id, the second only names and Facebook ids.
            screen.GetInChildren<Tabs>()!.Select(2);
            screen.GetInChildren<FacebookFriendsController>()!.ShowFriends(
                [new() { userId = 61, username = "Wren", avatarId = 4, facebookId = "wren" }, new() { userId = 62, username = "Casper", avatarId = 8, facebookId = "casper" }],
                [new("Tamsin O.", "tamsin", null), new("Milo F.", "milo", null)]);
        }, 0.5f);
    });

    [Gallery("Friends, Facebook, logged out")]
    public static Component NoFacebookFriends() => Opened<FriendsViewController>(static screen =>
    {
        screen.Open();
        screen.Invoke(() => screen.GetInChildren<Tabs>()!.Select(2), 0.5f);
    });

    [Gallery("Invitations")]
    public static Component Invitations() => Opened<InvitedListController>(static screen => screen.Open());

    [Gallery("Board language")]
    public static Component Languages() => Opened<LanguagePickerViewController>(static languages => languages.Open());

    /// <summary>
    /// A home stage is made only when the caller passes none. T must already be in the stage,
    /// though it may be inactive; the lookup waits until the callback runs.
    /// </summary>
    private static Component Opened<T>(Action<T> open, Component? home = null) where T : Component
    {
        var stage = home ?? Home();
        stage.Invoke(() => open(stage.GetInChildren<T>(includeInactive: true)!), 0.4f);
        return stage;
    }
}
