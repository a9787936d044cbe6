/*
 * Checks the form that changes a team, with a scripted server in place of a real one. Each test
 * begins with Edit, which opens the form, stores it in _form and types a name. The test then saves
 * or closes, lets time pass and looks at the texts on the screen.
 */
using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class TeamFormTests : GameTest
{
    private TeamCreateViewController _form = null!;

    private static Team Team => Backend.Teams.Team!;

    [Fact]
    public void A_name_that_another_team_has_changes_nothing_and_another_one_can_be_typed_at_once()
    {
        var services = Edit("Paper Tigers");
        Press("Save");
        Host.Advance(0.1f);
        services.Server.Answer("invalid teamname");
        Host.Advance(0.5f);

        Assert.True(Shows("Name taken"));
        Assert.Equal("Inkwells", Team.name);

        Press("OK");
        Host.Advance(0.5f);
        // No field is clicked before typing, so the form itself must give the name field the
        // focus, with the refused name replaced and not extended.
        Host.Keyboard.Type("Tigers");
        Host.Frame();
        Assert.Equal("Tigers", _form.GetInChildren<TextField>()!.Text);
    }

    [Fact]
    public void A_name_of_two_letters_is_not_even_sent()
    {
        // The space at the end makes three characters, but it doesn't count towards the length.
        var services = Edit("Ox ");
        _form.OnClickCreateTeam();
        Host.Advance(0.5f);
        Assert.True(Shows("Name too short"));
        Assert.Equal("", services.Server.TakeSent());
    }

    [Theory]
    [InlineData("Inkwells", false)]
    [InlineData("Outwells", true)]
    public void Changes_are_not_lost_without_a_question(string name, bool isAsked)
    {
        Edit(name);
        _form.OnClickClose();
        Host.Advance(1);
        Assert.Equal(isAsked, Shows("Save your changes?"));
        Assert.Equal(isAsked, _form.IsActiveAndEnabled);
    }

    [Fact]
    public void A_silent_server_holds_nobody_in_the_form()
    {
        Edit("Outwells");
        _form.OnClickCreateTeam();
        // No answer is scripted, so the request is still open when the player closes the form.
        Host.Advance(6);
        Assert.True(Shows("The game server is slow to answer. You can wait, or come back later."));
        _form.OnClickClose();
        Host.Advance(1);
        Assert.False(_form.IsActiveAndEnabled);
    }

    private ScriptedServices Edit(string name)
    {
        Open(SampleScreens.All["Team, changing it"]());
        Host.Advance(1);
        Assert.True(Shows("Edit team"));
        _form = Host.Scenes.Find<TeamCreateViewController>()!;
        _form.GetInChildren<TextField>()!.Text = name;
        return new ScriptedServices(Host);
    }
}
