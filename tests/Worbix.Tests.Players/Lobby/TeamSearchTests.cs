/*
 * Checks how a player finds a team and joins it. The first test hands results straight to the list
 * and reads which names appear. The others let a scripted server answer the requests for a
 * language, a name or a place in a team.
 */
using Worbix.Gallery;
using Worbix.Lobby;
using static Worbix.Words.BoardConstants;

namespace Worbix.Tests.Lobby;

public sealed class TeamSearchTests : GameTest
{
    [Fact]
    public void Only_teams_that_are_open_to_all_are_found()
    {
        Open(SampleScreens.All["Team, finding one"]());
        Host.Advance(1);
        var open = new Team { name = "Open", privacy = 1 };
        // A team without a privacy value counts as closed. It is left out whether it comes in a
        // list or alone.
        var closed = new Team { name = "Closed" };

        Assert.Equal("Open", Find(new TeamResult { teams = [closed, open] }));
        Assert.Equal("Open", Find(new TeamResult { team = open }));
        Assert.Equal("No team found", Find(new TeamResult { team = closed }));
        Assert.Equal("No team found", Find(null));
    }

    [Fact]
    public void Teams_are_found_in_the_language_that_the_screen_names_or_by_name_with_their_own()
    {
        Open(SampleScreens.All["Team, finding one"]());
        Host.Advance(1);
        var services = new ScriptedServices(Host);
        Press("English", "Italian");
        Host.Advance(1);
        Assert.Equal(("listAvailableTeams", (int)Language.Italian), (services.Server.TakeSent(), (int)services.Server.LastBody["gameLanguage"]!));
        Assert.True(Shows("Italian"));

        services.Server.Answer(new TeamResult { teams = [] });
        Host.Scenes.FindAll<TextField>().Single(static field => field.Placeholder == "Find a team").Text = "Vowels";
        Host.Scenes.Find<TeamJoinViewController>()!.OnClickFindTeam();
        Host.Advance(0.5f);
        // The search by name ignores the chosen language: a French team appears although the
        // screen says Italian, and its row names French.
        services.Server.Answer(new TeamResult { teams = [new Team { name = "Vowels", privacy = 1, language = (int)Language.French }] });
        Host.Advance(0.5f);
        Assert.True(Shows("0 of 6 members · French"));

        // Going to German and back asks for Italian teams again. The French team came from the
        // search, so it must not stay in that list.
        Press("Italian", "German");
        Host.Advance(1);
        Press("German", "Italian");
        Host.Advance(1);
        Assert.False(Shows("Vowels"));
    }

    [Fact]
    public void A_team_that_refuses_the_player_can_be_tried_again()
    {
        Open(SampleScreens.All["Team, another one"]());
        Host.Advance(1);
        var services = new ScriptedServices(Host);
        Press("Join this team");
        Assert.Equal("joinTeam", services.Server.TakeSent());

        services.Server.Answer("team is full");
        Host.Advance(0.5f);
        // Once the refusal is closed, the button must work again and send another request.
        Press("OK", "Join this team");
        Assert.Equal("joinTeam", services.Server.TakeSent());
    }

    private string Find(TeamResult? result)
    {
        Host.Scenes.Find<TeamJoinViewController>()!.TeamsListUpdated(result);
        // Joins all matching labels, so a closed team that slipped through would show up beside
        // "Open" and fail the comparison.
        return string.Join(' ', Host.Scenes.FindAll<Label>().Select(label => label.Text).Where(text => text is "Open" or "Closed" or "No team found"));
    }
}
