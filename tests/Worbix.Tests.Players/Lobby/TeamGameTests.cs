/*
 * Follows a team game through its screens: choosing an opponent and a bet, starting a round with
 * boosters, collecting the winnings and learning of a new division. Most tests open a sample
 * screen for a given number of seconds, act on its controllers or buttons, and compare texts,
 * popups or the purse.
 */
using Worbix.Gallery;
using Worbix.Lobby;
using Worbix.Round;

namespace Worbix.Tests.Lobby;

public sealed class TeamGameTests : GameTest
{
    /// <summary>
    /// The player gets half of the total, but at least the bet. Of 140 chips, half would be 70,
    /// less than the bet of 100, so the team gets only 40. Of 75, the odd chip goes to the player.
    /// In floating point, 2.3 * 100 is slightly less than 230, so simply cutting off the fraction
    /// would give 229.
    /// </summary>
    [Theory]
    [InlineData(1.4, 100, 140, 40, 100)]
    [InlineData(3.0, 100, 300, 150, 150)]
    [InlineData(2.5, 25, 62, 31, 31)]
    [InlineData(2.3, 100, 230, 115, 115)]
    [InlineData(3.0, 25, 75, 37, 38)]
    public void Winnings_are_shared_and_the_wager_comes_back(double odds, int bet, int total, int forTeam, int forPlayer)
    {
        var winnings = new Winnings(odds, bet);
        Assert.Equal((total, forTeam, forPlayer), (winnings.Total, winnings.ForTeam, winnings.ForPlayer));
    }

    [Fact]
    public void A_bet_needs_its_chips()
    {
        Open("Team game, opponents", 2);
        var bets = Host.Scenes.Find<BettingGroup>()!;
        Assert.Equal("For you and your team: 14", Win);

        bets.OnBettingPressed(2);
        Assert.Equal("For you and your team: 70", Win);

        // With 60 chips, the next press is refused, and the text keeps the win of the bet before.
        Chips.SetAmount(60);
        bets.OnBettingPressed(3);
        Assert.Equal("For you and your team: 70", Win);
    }

    /// <summary>
    /// A win of 14 belongs to the first opponent, so 110 to the right leaves that card in place,
    /// while 130 to the left uncovers the one with 18.
    /// </summary>
    [Theory]
    [InlineData(110, "For you and your team: 14")]
    [InlineData(-130, "For you and your team: 18")]
    public void A_card_that_is_pushed_far_enough_uncovers_the_next_opponent(float way, string win)
    {
        Open("Team game, opponents", 2);
        var card = Host.Scenes.FindAll<SwipableCardController>().Last();
        var middle = card.Box.WorldCentre;
        Host.Drag(middle, middle + new System.Numerics.Vector2(way, 0));
        Host.Advance(1);
        Assert.Equal(win, Win);
    }

    [Fact]
    public void Collecting_shows_what_the_purse_holds_already()
    {
        Open("Team game, won", 8);
        Assert.Equal(120, Chips.GetAmount());
        var collect = Find("Collect");
        Host.Click(collect);
        Host.Click(collect);
        // A press beside the popup closes only the popup.
        PressBlindly(Find("Continue"));
        Host.Advance(4);

        Assert.Equal(120, Chips.GetAmount());
        Assert.True(IsOn<TeamGameSummaryController>());

        Button Find(string text) => Host.Scenes.FindAll<Button>().Single(button => button.Get<ButtonFace>()?.Text == text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_leaves_a_finished_game_before_they_have_seen_its_result(bool withBackKey)
    {
        // After 0.7 seconds the popup with the result isn't there yet. Neither the back key nor a
        // press on the button may leave the game in this gap.
        Open("Team game, won", 0.7f);
        Assert.Empty(Host.Scenes.FindAll<TeamGameWonPopup>());
        var goOn = FindButton("Continue")!;
        if (withBackKey)
        {
            Back();
        }
        else
        {
            Press("Continue");
        }
        PressBlindly(goOn);
        Host.Advance(0.8f);
        Assert.Single(Host.Scenes.FindAll<TeamGameWonPopup>());
        PressBlindly(goOn);
        Host.Advance(0.5f);
        Assert.Empty(Host.Scenes.FindAll<TeamGameWonPopup>());
    }

    [Fact]
    public void Boosters_go_into_the_next_round_and_are_used_up()
    {
        Open("Team game", 2);
        var keeper = Host.Scenes.Find<TieredBoosterManager>()!;
        keeper.UpdateCurrentBoosters(BoosterPlacement.TeamPlay, BoosterSubtype.TimeExtension_L1 | BoosterSubtype.ExtraWords_L0);
        var summary = Host.Scenes.Find<TeamGameSummaryController>()!;
        // The first attempt ends in an alert and not in a round, so it must not use up the
        // boosters.
        summary.Play();
        Assert.NotEqual(BoosterSubtype.None, keeper.GetCurrentBoosters(BoosterPlacement.TeamPlay));
        AlertViewManager.Instance!.DismissCurrentAlert();
        Host.Advance(0.5f);

        summary.Game!.CurrentRound.board = new GameBoard { board = [.. Enumerable.Repeat("E", 16)], bonus = [.. Enumerable.Repeat("", 16)], words = [] };
        summary.Play();
        Assert.Equal(BoosterSubtype.None, keeper.GetCurrentBoosters(BoosterPlacement.TeamPlay));
        Assert.NotEmpty(Host.Scenes.Find<GameController>()!.boosters.OfType<TimeTieredBooster>());
    }

    [Theory]
    [InlineData(1, "Congratulations!")]
    [InlineData(2, null)]
    [InlineData(3, "Tough week")]
    public void A_new_division_is_told_when_the_league_is_over(int before, string? title)
    {
        Open("Team", 1);
        var popup = Host.Scenes.Find<TeamPromoteDemotePopup>()!;
        // Coming from division 1 is a rise and coming from 3 a fall, so higher numbers are better.
        // From 2 nothing has changed, and no title appears.
        popup.SetupWithTeamLeague(new TeamLeague { teams = [new Team { teamId = 3, division = before }] });
        popup.Open();
        Host.Advance(1);
        Assert.Equal(title, Host.Scenes.FindAll<Label>().Select(label => label.Text).FirstOrDefault(text => text is "Congratulations!" or "Tough week"));
        Assert.False(popup.ShouldShowPopup());
    }

    private static WalletPersistedData Chips => Backend.Commerce.GetPersistedWalletData(SkylanceConfig.CurrencyId.Chips)!;

    /// <summary>
    /// Exactly one label may begin with these words, or Single throws. The tag of the chip symbol
    /// is cut out, so the tests compare only words and number.
    /// </summary>
    private string Win => Host.Scenes.FindAll<Label>().Single(label => label.Text.StartsWith("For you and your team")).Text.Replace(" <sprite=6>", "");

    private void Open(string screen, float seconds)
    {
        Open(SampleScreens.All[screen]());
        Host.Advance(seconds);
    }
}
