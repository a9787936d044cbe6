/*
 * Checks the screen where a new game is chosen: which ways to play it offers at a level or with a
 * team, and how the row for a random opponent follows a search. Ways reads the visible list from
 * top to bottom, Face the text on the search row. The search tests feed OnGameListRefreshed one
 * refresh after another, and the row remembers its search between them.
 */
using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class NewGameTests() : HomeTest("New game")
{
    /// <summary>
    /// A row that contains a section is replaced by its children, so that the heading and the ways
    /// below it follow each other as in "LATER, Events, Team play". What has neither a heading nor
    /// a label in the name style drops out.
    /// </summary>
    private string Ways => string.Join(", ", Find<LockableController>().Object.Children
        .Where(row => row.IsActive)
        .SelectMany(row => row.GetInChildren<Section>() is null ? [row] : row.Children)
        .Select(row => row.GetInChildren<Section>()?.Text ?? row.GetAllInChildren<PlainLabel>().FirstOrDefault(label => label.Style == Styles.Name)?.Text)
        .OfType<string>());

    private RandomOpponentCellController Search => Find<RandomOpponentCellController>();

    private string Face => Search.GetInChildren<PlainLabel>()!.Text;

    /// <summary>
    /// Level 2 opens team play and level 3 events, and the way that has just opened moves to the
    /// top. Without locked ways, LATER disappears.
    /// </summary>
    [Theory]
    [InlineData(1, "Random opponent, Friends, Practice, LATER, Events, Team play")]
    [InlineData(2, "Team play, Random opponent, Friends, Practice, LATER, Events")]
    [InlineData(3, "Events, Team play, Random opponent, Friends, Practice")]
    public void Ways_to_play_open_with_the_players_level(int level, string ways)
    {
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = level });
        Backend.Player.OnUpdateUserProgress();
        Assert.Equal(ways, Ways);
    }

    [Fact]
    public void A_player_who_has_left_a_team_no_longer_sees_its_place()
    {
        Follow(new TeamDetails { teamId = 7 });
        Assert.False(Shows("Win together"));
        Follow(null);
        Assert.True(Shows("Win together"));

        // The team changes while the screen is off, so switching it on again must read the team
        // anew. Null means no team.
        void Follow(TeamDetails? team)
        {
            var screen = Find<NewGameController>();
            screen.SetActive(false);
            CoreSessionPlayerPersistedData.Instance.SetTeamDetails(team);
            screen.SetActive(true);
        }
    }

    [Fact]
    public void A_player_who_invites_friends_that_cant_come_is_asked_to_let_them_in()
    {
        ServerState.LetFriendsIn = static _ => Task.CompletedTask;
        Press("Invite");
        Assert.True(Shows("Let friends play here?"));
    }

    [Fact]
    public void A_search_is_shown_until_its_game_is_there()
    {
        Game? opened = null;
        Search.onCellClicked += game => opened = game;
        List<Game> games = [Game(4, minute: 9), Game(5, minute: 1)];

        Search.OnGameListRefreshed(Lists([Request(5, -1)], games));
        Assert.Equal("Looking for an opponent…", Face);

        // Request 5 is gone, so its search has found game 5, even though game 4 changed later.
        // Request 6 has the opponent -30 instead of -1 and doesn't count as a search.
        Search.OnGameListRefreshed(Lists([Request(6, -30)], games));
        Assert.Equal("5", Face);
        Search.CellClicked(0);
        Assert.Same(games[1], opened);

        // The found game was opened, so the row is free for another search.
        Search.OnGameListRefreshed(Lists([], games));
        Assert.Equal("Random opponent", Face);
    }

    [Fact]
    public void A_search_whose_game_has_another_number_has_found_the_game_that_changed_last()
    {
        Search.OnGameListRefreshed(Lists([Request(7, 0), Request(8, -1)], []));
        // The search had number 8, which no game carries. Game 5 has the latest change, 9 against
        // 1, and is taken.
        Search.OnGameListRefreshed(Lists([], [Game(4, minute: 1), Game(5, minute: 9)]));
        Assert.Equal("5", Face);
    }

    /// <summary>
    /// The lists are told apart by their place alone: requests come first, current games third.
    /// </summary>
    private static GameLists Lists(List<Game> requests, List<Game> games) => new([requests, [], games, []]);

    private static Game Request(long id, long opponent) => new() { id = id, player2User = new WorbixUser { userId = opponent } };

    /// <summary>
    /// The minute only serves to order the changes; a higher one is later.
    /// </summary>
    private static Game Game(long id, int minute)
    {
        var game = SampleGames.Game(id, $"{id}", 1, hours: 0);
        game.lastUpdated = minute;
        return game;
    }
}
