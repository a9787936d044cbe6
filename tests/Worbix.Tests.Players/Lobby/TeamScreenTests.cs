/*
 * Checks what the team's screens show and offer: members, invitations, the league, settings and
 * the tutorial. Each test opens a sample screen and lets it settle for 1.5 seconds. Some then
 * change the team's data directly or call a controller, others create ScriptedServices, read the
 * name of the request that was sent and answer it by hand. The results are read from labels and
 * buttons, often after some more time for the answer to arrive.
 */
using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class TeamScreenTests : GameTest
{
    /// <summary>
    /// The player at the screen has the id 1. So with captain 1 both free places offer an
    /// invitation, and with captain 2 they are only named as free.
    /// </summary>
    [Theory]
    [InlineData(1, "Invite")]
    [InlineData(2, "FREE PLACE")]
    public void Only_the_captain_can_fill_the_free_places(int captain, string places)
    {
        Open("Team");
        Backend.Teams.Team!.captainId = captain;
        // The captain was changed directly in the data, so the view has to be filled again.
        Host.Scenes.Find<TeamInfoController>()!.SetPlayerDataTeamView();
        Assert.Equal(2, Count(places));
    }

    [Fact]
    public void A_removed_player_is_gone_wherever_the_team_is_shown()
    {
        Open("Team");
        var team = Backend.Teams.Team!;
        // The second screen gets a team object of its own with a copy of the list. Removing the
        // member from the first list therefore doesn't change the second one.
        Locator.Get<TeamInfoViewController>().Open(new Team { teamId = team.teamId, members = [.. team.members!] }, mustShow: false);
        Host.Advance(1);
        var name = team.members![^1].user!.usernameStripped!;
        Assert.Equal(2, Count(name));

        team.members.RemoveAt(team.members.Count - 1);
        // No time passes between this call and the count, so both screens must have dropped the
        // name when it returns.
        Backend.Teams.RegisterTeamListener(static _ => { });

        Assert.Equal(0, Count(name));
    }

    [Fact]
    public void Each_visit_to_the_opponents_begins_without_a_bet()
    {
        Open("Team");
        var services = new ScriptedServices(Host);
        var chooser = Locator.Get<ChooseOpponentController>();
        chooser.Open();
        Host.Advance(1);
        Assert.Equal("requestTeamGame", services.Server.TakeSent());
        services.Server.Answer(new TeamResult { status = "OK", games = [new TeamGame { id = 5, player2User = new WorbixUser { userId = 9, username = "Otis" } }] });
        Host.Advance(1);
        Assert.True(Shows("Otis"));

        Locator.Get<ViewNavigationManager>().Pop();
        Host.Advance(1);
        // The answer from the first visit has been shown and left. The second visit must ask for a
        // bet again.
        chooser.Open();
        Host.Advance(1);
        Assert.True(Shows("Place your bet"));
    }

    [Fact]
    public void The_league_moves_on_while_one_looks_at_it()
    {
        Open("Team");
        var services = new ScriptedServices(Host);
        Host.Scenes.Find<TeamViewController>()!.LeagueToggleClicked();
        var team = Backend.Teams.Team;
        Backend.Teams.OnLogin(null!);
        // The task isn't awaited, because its answer is only given below. Waiting here would block
        // the test.
        _ = Backend.Teams.ReadLeague(1);
        Host.Advance(0.1f);
        // Only the division is new. The open league view must take over its name without being
        // opened again.
        services.Server.Answer(new TeamResult { status = "OK", team = team, league = new TeamLeague { division = 4, teams = [team!] } });
        Host.Advance(0.1f);
        Assert.True(Shows(LeagueViewController.GetDivisionName(4)));
    }

    [Fact]
    public void The_reward_of_a_league_is_collected_from_the_server()
    {
        Open("Team league, over");
        var services = new ScriptedServices(Host);
        Press("Continue", "Collect");
        Wait(() => services.Server.TakeSent().Contains("claimReward"));
    }

    /// <summary>
    /// The button needs three things: the player, whose id is 1, is the captain, the member is
    /// somebody else, and the actions aren't hidden, as they are for another team.
    /// </summary>
    [Theory]
    [InlineData(1, 2, false, 1)]
    [InlineData(1, 1, false, 0)]
    [InlineData(1, 2, true, 0)]
    [InlineData(3, 2, false, 0)]
    public void The_captain_can_remove_others_but_not_themselves(long captain, long member, bool isOtherTeam, int buttons)
    {
        Open("Team, member");
        Backend.Teams.Team!.captainId = captain;
        Host.Scenes.Find<TeamMemberInfoController>()!.SetupWithTeamMember(
            Backend.Teams.Team!.members!.First(other => other.user!.userId == member), hideMemberActions: isOtherTeam);
        Assert.Equal(buttons, Host.Scenes.FindAll<ButtonFace>().Count(face => face.Text == "Remove"));
    }

    [Theory]
    [InlineData("Remove")]
    [InlineData("Make captain")]
    public void Enter_changes_nothing_that_the_captain_cannot_take_back(string button)
    {
        Open("Team, member");
        var services = new ScriptedServices(Host);
        Press(button);
        Host.Advance(1);
        Assert.True(Shows("Cancel"));
        // Enter must choose the harmless answer: the question closes, and no request goes out.
        Host.Keyboard.Press(Key.Enter);
        Host.Keyboard.Release(Key.Enter);
        Host.Advance(1);
        Assert.False(Shows("Cancel"));
        Assert.Equal("", services.Server.TakeSent());
    }

    /// <summary>
    /// The id of the fourth member decides the case. With 4 they count as a bot, so nobody real
    /// stays behind. With 1004 they count as a person, and the team lives on.
    /// </summary>
    [Theory]
    [InlineData(4, "Without you, the team will be disbanded, and there is no reward for this week.")]
    [InlineData(1004, "Your team will miss you.")]
    public void Who_leaves_only_bots_behind_is_told_that_the_team_ends(long member, string warning)
    {
        Open("Team, settings");
        Backend.Teams.Team!.members![3].user!.userId = member;
        Press("Leave the team");
        Host.Advance(1);
        Assert.True(Shows(warning));
    }

    [Fact]
    public void An_invitation_to_the_team_that_the_server_refuses_can_be_sent_again()
    {
        Open("Team, inviting friends");
        var services = new ScriptedServices(Host);
        Host.Scenes.Find<TeamInviteFriendsController>()!.ShowWorbixFriends([new WorbixUser { userId = 50, username = "Nadia" }], []);
        Host.Click(Host.Scenes.Find<UserCellController>()!.GetInChildren<ButtonFace>()!);
        Host.Advance(0.5f);
        Press("Invite");
        Host.Advance(0.5f);
        Assert.Equal("inviteUser", services.Server.TakeSent());
        // The button changes before the server has answered. The refusal must therefore turn it
        // back, or the player couldn't invite Nadia again.
        Assert.Equal("Invited", Host.Scenes.Find<UserCellController>()!.GetInChildren<ButtonFace>()!.Text);
        services.Server.Answer(ServerError.TEAM_FULL);
        Host.Advance(0.5f);
        Assert.True(Shows("The team is full"));
        Assert.Equal("Invite", Host.Scenes.Find<UserCellController>()!.GetInChildren<ButtonFace>()!.Text);
    }

    [Fact]
    public void A_search_for_a_player_shows_that_it_runs_until_it_says_what_came_of_it()
    {
        Open("Team, inviting friends");
        var services = new ScriptedServices(Host);
        Host.Scenes.Find<TeamInviteFriendsController>()!.ShowWorbixFriends([], []);
        Host.Advance(0.5f);
        var search = Host.Scenes.Find<SearchFieldCellController>()!;
        search.inputField.Text = "Marta";
        search.OnFinishedTyping();
        Host.Advance(0.5f);
        Assert.NotEmpty(Host.Scenes.FindAll<Loading>());
        // An error must end the loading sign just as a result would, or the search would seem to
        // run on.
        services.Server.Answer(ServerError.USER_NOT_FOUND);
        Host.Advance(0.5f);
        Assert.Empty(Host.Scenes.FindAll<Loading>());
        Assert.True(Shows("Nobody found"));
    }

    [Fact]
    public void Others_are_offered_for_the_team_unless_they_are_blocked()
    {
        Open("Team, inviting friends");
        // The blocked players must be known before the lists are shown. Wren, from the first list,
        // stays visible as "Blocked", while Otis, from the second, is left out.
        Backend.Player.corePlayerData.Set(new WorbixSessionUser { userId = 1, username = "Juniper", blockedUsers = [51, 52] });
        Host.Scenes.Find<TeamInviteFriendsController>()!.ShowWorbixFriends(
            [new WorbixUser { userId = 52, username = "Wren" }],
            [new WorbixUser { userId = 50, username = "Nadia" }, new WorbixUser { userId = 51, username = "Otis" }]);
        Host.Advance(0.5f);
        Assert.True(Shows("Nadia"));
        Assert.False(Shows("Otis"));
        Assert.Equal(["Blocked", "Invite"], Host.Scenes.FindAll<UserCellController>().OrderBy(cell => cell.Row).Select(cell => cell.GetInChildren<ButtonFace>()!.Text));
    }

    [Fact]
    public void A_player_who_was_asked_to_join_the_team_can_still_be_asked_for_a_game()
    {
        Open("Team, inviting friends");
        _ = new ScriptedServices(Host);
        var invitation = SampleGames.Game(50, "Nadia", 2, hours: 1);
        // The type makes this an invitation to the team. It counts for the button on this screen,
        // but not as an invitation to a game.
        invitation.type = TeamPlayHelper.TeamInviteType;
        SampleGames.Put(GameListType.REQUESTS, invitation);
        Host.Scenes.Find<TeamInviteFriendsController>()!.ShowWorbixFriends([invitation.player2User!], []);
        Host.Advance(0.5f);
        Assert.Equal("Invited", Host.Scenes.Find<UserCellController>()!.GetInChildren<ButtonFace>()!.Text);
        Assert.False(GameInvitation.AlreadyInvited(50));
    }

    [Theory]
    [InlineData("Team game", 0)]
    [InlineData("Team game, alone", 1)]
    public void Only_a_player_alone_in_a_team_is_told_that_nobody_helps(string screen, int buttons)
    {
        Open(screen);
        Assert.Equal(buttons, Host.Scenes.FindAll<ButtonFace>().Count(face => face.Icon == Icons.Info));
    }

    [Fact]
    public void The_explanation_of_team_play_ends_after_its_last_page()
    {
        Open("Team, explained");
        var pages = Host.Scenes.Find<TeamStaticTutorialViewController>()!;
        // Starting at page 1, the six steps lead to page 7, which must still be open. Only the
        // seventh step closes the explanation.
        for (var page = 1; page < 7; page++)
        {
            pages.NextPage();
            Host.Advance(0.5f);
        }
        Assert.True(pages.IsActiveAndEnabled);
        pages.NextPage();
        Host.Advance(1);
        Assert.False(pages.IsActiveAndEnabled);
    }

    private void Open(string screen)
    {
        Open(SampleScreens.All[screen]());
        Host.Advance(1.5f);
    }

    /// <summary>
    /// Compares whole texts, so a label "Invited" doesn't count as "Invite".
    /// </summary>
    private int Count(string text) => Host.Scenes.FindAll<Label>().Count(label => label.Text == text);
}
