using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Look;
using Worbix.Services;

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

    private string Find(TeamResult? result)
    {
        _host.Scenes.Find<TeamJoinViewController>()!.TeamsListUpdated(result);
        return string.Join(' ', _host.Scenes.FindAll<Label>().Select(label => label.Text).Where(text => text is "Open" or "Closed" or "No team found"));
    }
}
