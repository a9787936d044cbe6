/*
 * Follows a new player from the tutorial pages through choosing a name to the first game and its
 * summary, and checks the example word and the table of first opponents. Most tests open the
 * tutorial over the profile screen and press buttons by their text, while scripted services give
 * the server's answers. The static first-time flag and the chosen-name flag decide which steps the
 * player meets.
 */
using Worbix.Account;
using Worbix.Gallery;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Words;
using static Worbix.Words.BoardConstants;

namespace Worbix.Tests.Account;

public sealed class OnboardingTests : GameTest
{
    private readonly ScriptedServices _services;

    public OnboardingTests()
    {
        Host.Scenes.Active.Add(new AlertViewManager());
        Open(SampleScreens.All["Profile"]());
        Host.Advance(1);
        _services = new ScriptedServices(Host);
    }

    [Fact]
    public void A_new_player_learns_the_game_takes_a_name_and_plays()
    {
        ViewNavigationManager.FirstTimeUser = true;
        Locator.Get<TutorialController>().OpenView(isFirstTime: true);
        Press("Continue", "Let's play");

        // If the player closes the game now, the next start welcomes them again.
        Assert.True(ViewNavigationManager.FirstTimeUser);
        // The player has no games yet, and the popup for the name is looked up only after this
        // answer has been handled.
        _services.Server.Answer(new UserStatistics { statistics = [] });
        Host.Advance(0.1f);
        Host.Scenes.FindAll<ChangeNamePopupController>().Single().GetInChildren<TextField>()!.Text = "Anouk";
        Press("Save");
        // For a name that is taken, the description carries a JSON list of free names, and each
        // can be pressed as a button.
        _services.Server.Answer(new ServerErrorResponse { message = ServerError.USER_ALREADY_EXIST, description = """["Anouk7","Anouk8"]""" });
        Press("Anouk8");
        _services.Server.Answer(new WorbixSessionUser { userId = 1, username = "Anouk8" });
        Host.Advance(1);
        // The first-time flag falls only once the server has accepted the name, not when the
        // tutorial has been read.
        Assert.Equal(("Anouk8", false), (WxCoreUserWrapper.Default.GetUserNameStripped(), ViewNavigationManager.FirstTimeUser));

        Press("Play");
        Assert.Equal(AbstractGameController.GameMode.Tutorial, AbstractGameController.currentGameMode);
        Assert.NotEmpty(Host.Scenes.FindAll<GameController>());
    }

    [Fact]
    public void A_player_who_registered_with_a_name_goes_on_to_the_first_opponent()
    {
        (ViewNavigationManager.FirstTimeUser, ChangeNamePopupController.IsNameChosen) = (true, true);
        Locator.Get<TutorialController>().OpenView(isFirstTime: true);
        // With a name already chosen, "Play" follows directly and no popup for a name comes
        // between.
        Press("Continue", "Let's play", "Play");
        Assert.Equal(AbstractGameController.GameMode.Tutorial, AbstractGameController.currentGameMode);

        Host.Advance(1.5f);
        // Set before the game ends, because the stored first win takes its score from this result.
        GameResultData.Instance!.totalScore = 1000;
        Host.Scenes.Find<GameController>()!.EndGame();
        Host.Advance(5);
        // If the player closes the game now, the home screen shows this win after the next start.
        Assert.Equal(1000, FirstWin.Read()?.Own);
        Preferences.SetInt("FTUERoundTime", 30);
        // Planted before the game-over view closes, so that an alert and an achievement compete
        // for the screen at the same moment.
        Backend.Achievements.NewlyCompletedAchievements.Add([new Achievement { name = "DABOMB", level = 1, userAchievement = { completed = true } }]);
        Host.Scenes.Find<GameOverController>()!.Close();
        Host.Advance(1);
        // The alert goes first, and the achievement must wait until it has been dismissed.
        Assert.Equal((true, false), (AlertViewManager.Instance!.IsShowingAlert, IsOn<AchievementDetailsController>()));
        AlertViewManager.Instance.DismissCurrentAlert();
        Arrive<AchievementDetailsController>();
        Back();
        var summary = Host.Scenes.Find<StatsController>()!;
        // Both sides of the summary have to be active. The first is the player and the last is the
        // opponent, which the calls below rely on.
        Assert.Equal(2, summary.Object.GetAllInChildren<PlayerDataController>().Count(static side => side.IsActiveAndEnabled));
        // The opponent of the tutorial has no account, so their picture opens no profile.
        summary.Object.GetAllInChildren<PlayerDataController>().Last().ShowOpponentStats();
        Host.Advance(1);
        Assert.True(summary.IsActiveAndEnabled);

        // The summary must show the same texts after the player has visited their own page.
        var result = Texts();
        // The player's own side does open a profile and so hides the summary. Going back must not
        // refill the opponent's side with other texts.
        summary.Object.GetInChildren<PlayerDataController>()!.ShowOpponentStats();
        Host.Advance(1);
        Assert.False(summary.IsActiveAndEnabled);
        Back();
        Assert.Equal(result, Texts());

        string[] Texts() => [.. summary.Object.GetAllInChildren<PlayerDataController>().Last().Object.GetAllInChildren<PlainLabel>().Select(static label => label.Text)];
    }

    [Fact]
    public void A_new_player_sees_nothing_of_the_game_before_the_tutorial()
    {
        // The host from the constructor already shows the profile, so a new one is needed to watch
        // the home screen from its first frame.
        Host.Dispose();
        using var host = new HeadlessHost();
        ViewNavigationManager.FirstTimeUser = true;
        host.Scenes.Active.Add(new Layer()).With(SampleScreens.All["Home"]());
        for (var frame = 0; frame < 30; frame++)
        {
            host.Frame();
            // Checked in each frame, since a home screen that flashes up for a single frame would
            // be missed by one check at the end.
            Assert.All(host.Scenes.FindAll<MainViewController>(), static home => Assert.Equal(0, home.Get<Group>()!.Alpha));
        }
        Assert.Single(host.Scenes.FindAll<TutorialController>());
    }

    [Fact]
    public void A_player_who_knows_the_game_only_reads_the_tutorial()
    {
        Locator.Get<TutorialController>().OpenView(isFirstTime: false);
        Host.Advance(1);
        // Players who try to trace a word on the example's board don't turn the page.
        Host.Drag(new(300, 300), new(-300, 300));
        Host.Advance(1);
        Assert.Equal(0, Host.Scenes.Find<PageRow>()!.Current);
        // Three pages are read to the end. The last button is "Close" here, and neither a name nor
        // a game may follow.
        Press("Continue", "Continue", "Close");
        Assert.Empty(Host.Scenes.FindAll<ChangeNamePopupController>());
        Assert.NotEmpty(Host.Scenes.FindAll<ProfileControllerV2>());
    }

    [Fact]
    public void The_example_is_a_word_of_the_players_language()
    {
        foreach (var language in Enum.GetValues<Language>())
        {
            LocalizationManager.SetUpLocalizer((int)language);
            Open(new TracingExample().Fill());
            var board = Host.Scenes.FindAll<BoardPicture>().Last();
            // The example traces its word over time, so the path is read only after it has had
            // time to reach all five letters.
            Host.Advance(2.5f);
            var word = string.Concat(board.Path.Select(tile => board.Tiles[tile].Letter));
            // The language stands on both sides of the comparison only so that a failure tells
            // which language it was.
            Assert.Equal((language, 5, true), (language, word.Length, Dictionary(language).LookUp(Letters.Lookup(language, word))));
        }

        static Dawg Dictionary(Language language) => Dawg.Read(Assets.Bytes("Dictionaries/" + FileReader.dictionaries[(int)language])!);
    }

    [Fact]
    public void First_opponents_come_from_where_the_player_is()
    {
        var table = Json.Read<FTUELocalisedAvatarData>(
            """{"m_AvatarData":{"Japanese":{},"Swedish":{"m_NameByGender":{"Female":[{"FirstName":"Elsa"},{"FirstName":"Maja","DefaultAvatarId":"1003"}]}}}}""")!;

        // The table has to bear gaps: a name without an avatar id, a gender that is not listed and
        // a language that is missing. A missing gender gives an empty list, not an exception.
        Assert.Equal(["Elsa", "Maja"], table[SystemLanguage.Swedish][FTUEAvatarData.Gender.Female].Select(name => name.FirstName));
        Assert.Equal([false, true], table[SystemLanguage.Swedish][FTUEAvatarData.Gender.Female].Select(name => name.HasAvatarId));
        Assert.Empty(table[SystemLanguage.Swedish][FTUEAvatarData.Gender.Male]);
        Assert.False(table.ContainsKey(SystemLanguage.English));
        // A language without an entry of its own falls back to English.
        Assert.Equal(SystemLanguage.English, FTUELocalisedAvatarData.ExistingOrDefault((SystemLanguage)22));
    }
}
