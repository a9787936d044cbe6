/*
 * Runs the help browser against a real WorbixServer, whose address StartServer puts into
 * DeploymentSettings.Current. Articles arrive in real time, so tests wait for a text to show
 * instead of counting frames, while tracked events still go through the queue to the scripted
 * server of CentreTest. A test calls StartServer before OpenHelp, and makes loading fail by
 * changing the address or the identity. Dispose takes all of this back.
 */
using Newtonsoft.Json.Linq;
using Worbix.Help;
using Worbix.Server;
using Worbix.Words;

namespace Worbix.Tests.Help;

/// <summary>The help browser with the articles of a real server.</summary>
public sealed class HelpTests : CentreTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("worbix-help-").FullName;
    private WorbixServer? _server;

    /// <summary>
    /// The order matters: the game ends first, then the server it talks to, and the folder goes
    /// last because the server works in it. The settings are shared, so an address left in them
    /// would lead the next test to a server that is gone.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        StopServer();
        (DeploymentSettings.Current.Address, DeploymentSettings.Current.Identity) = (null, null);
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Players_find_an_article_page_by_page_and_rate_it()
    {
        StartServer();
        OpenHelp();
        Press("Playing");
        Press("A round");
        Press("How do I make a word?");
        // The name is the question in lower case with underscores and "article" in front. Its
        // question mark stays.
        Assert.Equal(["article_how_do_i_make_a_word?"], Events.Where(args => args.Type == TovCenterEventType.ToggleOn).Select(args => args.Element));
        Host.Click(Host.Scenes.FindAll<LikeButton>().First());
        Assert.True(Shows("Thank you!"));
        RunQueue();
        Assert.Contains("game/common/registerCustomEventBatch", Requests);

        // From here on nothing can be loaded, so the page behind "Playing" has to come from what
        // was loaded before.
        StopServer();
        TovCenter.HelpCenter.Navigation.Pop();
        TovCenter.HelpCenter.Navigation.Pop();
        Press("Playing");
        Wait(() => Shows("A round"));
        // The first Pop leads back to the titles. The second leaves the last view, which closes
        // the centre.
        TovCenter.HelpCenter.Navigation.Pop();
        TovCenter.HelpCenter.Navigation.Pop();
        Assert.False(TovCenter.IsOpen);
    }

    [Fact]
    public void A_search_shows_what_it_finds_once()
    {
        StartServer();
        OpenHelp();
        Wait(() => Shows("Playing"));
        var search = Host.Scenes.FindAll<SearchElement>().Single();
        Host.Click(search.InputField);
        // The emoji must do no harm: the words are found, and the plain words searched next don't
        // raise the number of attempts above 1.
        Host.Keyboard.Type("delete account😀");
        Host.Keyboard.Press(Key.Enter);
        Wait(() => Shows("How do I delete my account?"));
        search.Text = "delete account";
        search.DoSearch();
        Assert.Equal(1, SearchElement.UsedSearchAttempts);

        TovCenter.HelpCenter.Navigation.Pop();
        Assert.False(Shows("How do I delete my account?"));
        search.Text = "delete account";
        // There is no Wait after this search. Its results have to be there at once, and it may not
        // count as another attempt.
        search.DoSearch();
        Assert.True(Shows("How do I delete my account?"));
        Assert.Equal(1, SearchElement.UsedSearchAttempts);
    }

    [Fact]
    public void A_long_question_is_read_to_its_end()
    {
        StartServer();
        OpenHelp();
        Press("Playing");
        Press("A round");
        Wait(() => Shows("How do I make a word?"));
        var question = Host.Scenes.FindAll<ArticleToggleElement>().First();
        // Put in by hand, so that the test doesn't depend on how long the questions on the server
        // are.
        question.Text = "I play as a guest on a computer of a friend. What happens to my game?";
        Host.Advance(0.1f);
        Assert.False(question.GetInChildren<Label>()!.IsCut);
    }

    [Fact]
    public void Help_that_was_opened_without_a_connection_comes_with_it()
    {
        // Another machine answers at the address of a friend's server.
        StartServer();
        DeploymentSettings.Current.Identity = new string('0', 32);
        OpenHelp();
        Wait(() => Shows("This can't be loaded right now."));
        DeploymentSettings.Current.Identity = null;
        // Nothing is pressed here. Once this time has passed, the page has to have asked again by
        // itself.
        Host.Advance(6);
        Wait(() => Shows("Playing"));
    }

    [Fact]
    public void A_page_that_was_left_while_it_loaded_disturbs_no_other()
    {
        StartServer();
        OpenHelp();
        Press("Playing");
        // Goes back without waiting for the page, so its articles may still arrive while the next
        // page is open.
        TovCenter.HelpCenter.Navigation.Pop();
        Press("Your account");
        Wait(() => Shows("Your data"));
        Assert.False(Shows("A round"));

        TovCenter.HelpCenter.Navigation.Pop();
        DeploymentSettings.Current.Address = "http://127.0.0.1:1/api/";
        // Kept for the comparison below, because a Pop on the titles themselves would close the
        // help centre.
        var titles = TovCenter.HelpCenter.Navigation.CurrentView();
        Press("Levels, coins and teams");
        // The page fails to load. If the help centre hasn't gone back by itself yet, the player does.
        if (TovCenter.HelpCenter.Navigation.CurrentView() != titles)
        {
            TovCenter.HelpCenter.Navigation.Pop();
        }
        // Gives a late failure real time to arrive. It must not take the player away from the
        // titles.
        Wait(Task.Delay(300));
        Assert.True(Shows("Playing"));
    }

    [Fact]
    public void A_page_that_cannot_be_loaded_says_so_and_is_asked_for_again()
    {
        StartServer();
        OpenHelp();
        var address = DeploymentSettings.Current.Address;
        // Nothing is expected to listen at this port, so each request fails.
        DeploymentSettings.Current.Address = "http://127.0.0.1:1/api/";
        Press("Playing");
        Wait(() => Shows("This can't be loaded right now."));
        // No Pop is called: after the message the help centre has to return to the titles by
        // itself.
        Wait(() => Shows("Playing"));

        var search = Host.Scenes.FindAll<SearchElement>().Single();
        Search();
        Wait(() => Shows("This can't be loaded right now."));

        DeploymentSettings.Current.Address = address;
        // These are the same words as in the search that failed, so a failure must not be
        // remembered as a result.
        Search();
        Wait(() => Shows("How do I delete my account?"));
        TovCenter.HelpCenter.Navigation.Pop();
        Press("Playing");
        Wait(() => Shows("A round"));

        void Search()
        {
            // A failed search also returns to the titles by itself, and the next search may only
            // start from there.
            Wait(() => Shows("Playing"));
            search.Text = "delete account";
            search.DoSearch();
        }
    }

    [Fact]
    public void Without_articles_in_their_language_a_player_gets_help_in_english()
    {
        StartServer();
        // Picks a language whose culture no row offers for help. First throws if there is none, so
        // the test can't pass without such a language.
        var other = Enum.GetValues<Language>().First(static language => LanguageInfo.All.All(row => row.Help != CultureName.GetCultureName(language)));
        // The second round starts with whatever the first one left behind and has to end in
        // English too.
        for (var i = 0; i < 2; i++)
        {
            TovCenter.HelpCenter.Open(other);
            TovCenter.HelpCenter.ShowCategories();
            Wait(() => Shows("Playing"));
            Assert.True(Shows("Help"));
            Assert.True(Shows("What is it about?"));
            TovCenter.HelpCenter.Close();
        }
    }

    [Fact]
    public void Every_language_of_the_game_has_every_article()
    {
        var english = Ids("en-us");
        // The first row is left out as the English one. The other codes of a row are tried like
        // its main code, since each of them has to lead to articles.
        foreach (var language in LanguageInfo.All.Skip(1).SelectMany(static row => row.OtherCodes.Append(row.Code)))
        {
            App.Language = language;
            var culture = CultureName.GetCultureName(WorbixTovCenter.GameLanguage);
            // Without this check, a language that falls back to English would be compared with
            // itself and pass.
            Assert.NotEqual("en-us", culture);
            Assert.Equal(english, Ids(culture));
        }

        // Takes each property at any depth whose name ends in a lower-case "id", as text with name
        // and value. The arrays are compared in order, so the articles have to stand in the same
        // order too.
        static string[] Ids(string culture) => [.. JArray.Parse(Assets.Text("Server/Help/" + culture)!).Descendants().OfType<JProperty>()
            .Where(static property => property.Name.EndsWith("id", StringComparison.Ordinal)).Select(static id => $"{id}")];
    }

    private void OpenHelp()
    {
        TovCenter.HelpCenter.Open(Language.EN_US);
        TovCenter.HelpCenter.ShowCategories();
    }

    private void StartServer()
    {
        // Task.Run starts the server away from the context of the test's thread, so waiting here
        // can't block a continuation that needs that thread.
        _server = Task.Run(() => WorbixServer.StartAsync(new WorbixServerOptions { DataFolder = _folder, Deployment = DeploymentSettings.Current }))
            .GetAwaiter().GetResult();
        // Only known once the server has started.
        DeploymentSettings.Current.Address = _server.Address;
    }

    /// <summary>
    /// May be called twice, as when a test stops the server and Dispose does so again: the field is
    /// null by then, and nothing happens.
    /// </summary>
    private void StopServer()
    {
        if (_server is { } server)
        {
            Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        }
        _server = null;
    }
}
