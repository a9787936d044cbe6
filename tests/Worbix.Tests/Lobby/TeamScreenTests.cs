/*
 * Checks who may do what on the team screens. Each test opens a screen from the gallery by its
 * name, changes the team or the member shown, and counts the captions that appear. The player in
 * these samples is number 1, so a captain with that id means the player himself.
 */
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;

namespace Worbix.Tests.Lobby;

public sealed class TeamScreenTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    private static TeamplayMethodsExtended Teams => TeamplayMethodsExtended.Instance;

    [Theory]
    [InlineData(1, "INVITE")]
    [InlineData(2, "FREE PLACE")]
    public void Only_the_captain_can_fill_the_free_places(int captain, string places)
    {
        Open("Team");
        // The screen was built with the old captain, so it must be set up again to take notice of
        // the change.
        Teams.Team!.captainId = captain;
        _host.Scenes.Find<TeamInfoController>()!.SetPlayerDataTeamView();
        Assert.Equal(2, Count(places));
    }

    [Fact]
    public void Who_is_removed_from_the_team_no_longer_sees_it()
    {
        Open("Team");
        // The stored team goes first, then what the service remembers of it. The new listener then
        // makes the service look again and find no team, upon which the screen closes.
        CoreSessionPlayerPersistedData.Instance.SetTeamDetails(null);
        Teams.OnLogout(clearPersistence: false);
        Teams.RegisterTeamListener(static _ => { });
        _host.Advance(1);
        Assert.Empty(_host.Scenes.FindAll<TeamViewController>());
    }

    /// <summary>
    /// Only the first row offers the button. Member 1 is the captain himself, and in the third row
    /// the actions are hidden because the team is another one.
    /// </summary>
    [Theory]
    [InlineData(2, false, 1)]
    [InlineData(1, false, 0)]
    [InlineData(2, true, 0)]
    public void The_captain_can_remove_others_but_not_himself(long member, bool isOtherTeam, int buttons)
    {
        Open("Team, member");
        _host.Scenes.Find<TeamMemberInfoController>()!.SetupWithTeamMember(
            Teams.Team!.members!.First(other => other.user!.userId == member), hideMemberActions: isOtherTeam);
        Assert.Equal(buttons, _host.Scenes.FindAll<ButtonFace>().Count(face => face.Text == "Remove"));
    }

    private void Open(string screen)
    {
        _host.Scenes.Active.Add(new Layer()).With(Gallery.Screens[screen]());
        // Lets the screen finish opening, so that the tests change and count a settled one.
        _host.Advance(1.5f);
    }

    private int Count(string text) => _host.Scenes.FindAll<Label>().Count(label => label.Text == text);
}
