/*
 * Checks how the team screens treat a server's answer, using screens built by Gallery and shown in
 * a HeadlessHost. The search test hands results straight to TeamsListUpdated through Find and
 * reads the labels back. The join test answers through ScriptedServices and moves time by hand
 * between the steps.
 */
using Worbix.Developer;
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Tests.Round;
using Worbix.Wire.Games;

namespace Worbix.Tests.Lobby;

public sealed class TeamSearchTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Only_teams_that_are_open_to_all_are_found()
    {
        _host.Scenes.Active.Add(new Layer()).With(Gallery.Screens["Team, finding one"]());
        _host.Advance(1);
        var open = new Team { name = "Open", privacy = 1 };
        var closed = new Team { name = "Closed" };

        Assert.Equal("Open", Find(new TeamResult { teams = [closed, open] }));
        Assert.Equal("Open", Find(new TeamResult { team = open }));
        Assert.Equal("No team found", Find(new TeamResult { team = closed }));
        Assert.Equal("No team found", Find(null));
    }

    [Fact]
    public void A_team_that_refuses_the_player_can_be_tried_again()
    {
        _host.Scenes.Active.Add(new Layer()).With(Gallery.Screens["Team, another one"]());
        _host.Advance(1);
        var services = new ScriptedServices(_host);
        var popup = _host.Scenes.Find<TeamInfoViewController>()!;
        // The second press and the closing come while the first request is unanswered. The single
        // joinTeam below shows that they send no further request.
        popup.JoinTeam();
        popup.JoinTeam();
        popup.ClosePopup();
        services.Advance(0.5f);
        Assert.Equal("joinTeam", services.Server.TakeSent());

        services.Server.Answer("team is full");
        services.Advance(0.5f);
        Worbix.Ui.AlertViewManager.Instance!.DismissCurrentAlert();
        services.Advance(0.5f);
        popup.JoinTeam();
        services.Advance(0.1f);
        Assert.Equal("joinTeam", services.Server.TakeSent());
    }

    private string Find(TeamResult? result)
    {
        _host.Scenes.Find<TeamJoinViewController>()!.TeamsListUpdated(result);
        // The texts of all matching labels are joined, so a wrong extra row fails too: with both
        // teams on screen the result would hold both names.
        return string.Join(' ', _host.Scenes.FindAll<Label>().Select(label => label.Text).Where(text => text is "Open" or "Closed" or "No team found"));
    }
}
