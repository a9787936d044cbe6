/*
 * Plays team games against a real server, once as a captain who looks for an opponent and once as
 * a member who is removed during a round. Both tests register a guest and buy chips before they
 * open the main scene, then press the buttons that a player would. Weather delays single requests,
 * and Wait lets the game run until a condition holds.
 */
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Tests.Lobby;

/// <summary>Team play from its introduction to the first game, with the same steps as a player.</summary>
public sealed class TeamRoadTests : RealServer
{
    [Fact]
    public void A_new_captain_finds_an_opponent_to_bet_on()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        // These 50 chips pay for the bet of 25 below, which leaves 25 available.
        Wait(Buy("AddOneChip", 50, SkylanceConfig.CurrencyId.Chips));
        LocalizationManager.SetUpLocalizer("en");
        Open(MainScene.Stage());
        Host.Advance(0.5f);

        Host.Scenes.Find<TeamTutorialController>()!.Open();
        Press("Find a team", "Create team");
        Wait(() => Host.Scenes.FindAll<TeamCreateViewController>().Any());
        Host.Scenes.Find<TeamCreateViewController>()!.GetInChildren<TextField>()!.Text = "Wordsmiths";
        // Seven seconds are long enough for the message about a slow server to appear. It must
        // vanish by itself once the answer has come.
        Weather.Plan("createTeam", Fate.Answered, seconds: 7);
        Press("Create team");
        Wait(() => Shows("The game server is slow to answer. You can wait, or come back later."));
        Wait(() => Host.Scenes.FindAll<TeamViewController>().Any());
        Host.Advance(1);
        Assert.False(Shows("The game server is slow to answer. You can wait, or come back later."));
        // The player goes back after one second, while this request still runs. The second press
        // on "Play" must nevertheless lead to the three opponents.
        Weather.Plan("requestTeamGame", Fate.Answered, seconds: 2);
        Press("Play");
        Host.Advance(1);
        Host.Scenes.Find<ViewNavigationManager>()!.Pop();
        Press("Play");
        Wait(() => Host.Scenes.FindAll<TeamMemberCardController>().Count() == 3);

        // The player leaves the team and creates another one. There, the server must offer new opponents.
        Host.Scenes.Find<ViewNavigationManager>()!.PopToRoot();
        Wait(Backend.Teams.LeaveTeam(Backend.Teams.Team!.teamId));
        Wait(Backend.Teams.CreateTeam(new Team { name = "Penfriends" }));
        Host.Advance(1);
        Locator.Get<TeamViewController>().Open();
        Press("Play");
        Wait(() => Host.Scenes.FindAll<TeamMemberCardController>().Count() == 3);
        // Marks the tutorial about boosters as played, so that it doesn't get in the way of the
        // steps that follow.
        FilePersistantManager.SetKeyOnValue("NewTeamplayBoostersTutorialPlayed");
        Press("25", "Play for 25");
        Wait(() => Host.Scenes.FindAll<TeamGameSummaryController>().Any());

        Assert.Equal(25, Backend.Teams.TeamGame!.betAmount);
        Assert.Equal(25, Backend.Commerce.AvailableChips);

        // Before one of these buttons ends the game, a popup says what the player would lose.
        foreach (var ask in (Action[])[Host.Scenes.Find<TeamGameSummaryController>()!.OnResignClicked, Locator.Get<TeamSettingsController>().OnClickLeave])
        {
            Host.Advance(1);
            ask();
            Host.Advance(1);
            Assert.Contains(Host.Scenes.FindAll<Label>(), static label => label.Text.EndsWith("You lose your bet of 25 chips."));
            // Without this, the second question would be checked against the alert that the first
            // one has left open.
            AlertViewManager.Instance!.DismissCurrentAlert();
        }

        Host.Advance(1);
        // The summary can't outlive its game, so it must close when the game is cleared, without a
        // press.
        Backend.Teams.ClearTeamGame();
        Host.Advance(1);
        Assert.Empty(Host.Scenes.FindAll<TeamGameSummaryController>());
    }

    [Fact]
    public void A_player_who_is_removed_from_the_team_during_a_round_is_told_and_finds_no_game_that_waits_for_nobody()
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        Wait(Buy("AddOneChip", 50, SkylanceConfig.CurrencyId.Chips));
        // A second player on the same server, who owns the team that the guest joins.
        var captain = new Neighbour(Clock);
        captain.Register();
        captain.Invite(player);
        Wait(Backend.Games.AddUserExperience(100));
        Wait(Backend.Teams.JoinTeam(Wait(Backend.Games.GetAllGameLists()).Invites.Single().player1User!.teamDetails!.teamId));
        OpenMainScene();
        Host.Advance(1);
        Wait(Backend.Teams.AcceptTeamGame(Wait(Backend.Teams.RequestTeamGame()).games![0], 25));
        FilePersistantManager.SetKeyOnValue("NewTeamplayBoostersTutorialPlayed");
        Locator.Get<TeamViewController>().Open();
        Press("Continue", "Play");
        Arrive<GameController>();
        // The round is already running, so the player loses the team in the middle of it. The 130
        // seconds then let the round run out.
        captain.RemoveFromTeam(player);
        Host.Advance(130);
        // Both must have happened before the test goes on: the round is over, and the game has
        // learned that the player has no team.
        Wait(() => Shows("Click to continue") && Backend.Teams.Team is null);
        Host.Click(Host.Scenes.Find<GameOverController>()!);
        Arrive<StatsController>();
        Press("Continue");

        Wait(() => Host.Scenes.FindAll<Label>().Any(static label => label.Text.StartsWith("You're no longer in the team")));
        AlertViewManager.Instance!.DismissCurrentAlert();
        Wait(IsOn<MainViewController>);
    }
}
