/*
 * Walks through practice rounds the way a player does: from the round to its result, on to the
 * statistics, and back to the screen for a new game. A round is already open when a test begins,
 * so tests can trace tiles or press Done at once. When the time runs out, the result waits for a
 * click, while Done leads to the statistics by itself. GoBack and GoBackAndPlayAgain close this
 * circle and check each screen they reach.
 */
using Worbix.Account;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Shop;

namespace Worbix.Tests.Round;

/// <summary>The way from the start screen through rounds and their results and back. The test only uses the mouse.</summary>
public sealed class PracticeRoadTests : PracticeRoundTest
{
    /// <summary>
    /// Runs the circle twice, so that each way of ending a round also follows the other one.
    /// </summary>
    [Fact]
    public void One_round_follows_another_whether_the_time_runs_out_or_the_player_is_done()
    {
        for (var round = 0; round < 2; round++)
        {
            // These tiles spell PLAN, which the comparison further down confirms.
            Trace(0, 1, 6, 5);
            // The clock runs for 120 seconds. The other 3 leave room for what happens before and
            // after it.
            Host.Advance(120 + 3);
            Assert.True(IsOn<GameOverController>());
            Assert.False(Shows("Saving your round…"));

            Host.Advance(3);
            Host.Click(Find<GameOverController>());
            Host.Advance(1);
            Assert.True(IsOn<StatsController>());
            GoBackAndPlayAgain();

            // The words of the previous round must be gone before the same word is traced again.
            Assert.Empty(Result.allCollectedWords);
            Trace(0, 1, 6, 5);
            Press("Done");
            Host.Advance(2);
            Assert.True(IsOn<StatsController>());
            Assert.Equal(["PLAN"], Result.allCollectedWords);
            GoBackAndPlayAgain();
        }
    }

    [Fact]
    public void A_word_that_was_worth_more_on_another_way_tells_both_points()
    {
        // Makes one tile worth 51 points. TIE is traced without it for 3 points, while the way
        // across it is worth 51 + 2 = 53. The row must show both numbers.
        Result.board!.points[13] = 51;
        Trace(10, 9, 8);
        Press("Done");
        Host.Advance(2);
        Find<StatsController>().SelectAllWords();
        // Scrolls to the word first, because the cells are read from the scene and a row far out
        // of view may have none.
        Find<StatsTableViewController>().tableView.ScrollTo(Result.listAllMoves.FindIndex(static move => move.Word == "TIE"));
        Host.Advance(0.1f);
        var rows = Host.Scenes.FindAll<StatsScrollViewCell>().Select(static row => row.Object.GetAllInChildren<PlainLabel>().Select(static label => label.Text));
        Assert.Contains(["TIE", "+3", "+53"], rows);
    }

    [Fact]
    public void All_words_have_no_swear_words_but_those_that_the_player_has_found()
    {
        // The 16 letters fill the board in order, so tiles 0 to 3 are the first word. Of the three
        // words, one swear word is found and one is not, which leaves 2 in the title.
        string[] letters = [.. "SHITCOCKPLANRTES".Select(static letter => letter.ToString())];
        Controller.GetPracticeBoard(new GameBoard { board = [.. letters], words = ["SHIT", "COCK", "PLAN"] });
        Trace(0, 1, 2, 3);
        Press("Done");
        Host.Advance(2);
        Find<StatsController>().SelectAllWords();
        Host.Frame();
        Assert.Equal("All words (2)", Find<Tabs>().Titles[1]);
        Assert.Equal((true, true, false), (Shows("PLAN"), Shows("SHIT"), Shows("COCK")));
    }

    [Fact]
    public void A_round_that_the_player_ends_early_counts_for_their_records()
    {
        Trace(0, 1, 6, 5);
        Press("Done");
        // PLAN has 4 letters. The record is read right after Done, without waiting for another
        // screen.
        Assert.Equal(4, PrivateUserStatePersistedData.Instance.GetOrCreateNew().Progress.LongestWord);
    }

    /// <summary>
    /// Presses Done at once, and in a second round after 0.4 seconds. The clock must not start
    /// later, behind the statistics.
    /// </summary>
    [Fact]
    public void The_player_may_be_done_before_the_clock_starts()
    {
        Press("Done");
        Host.Advance(2);
        GoBack();
        Open(wait: 0.4f);
        Press("Done");
        Host.Advance(2);
        Assert.True(IsOn<StatsController>());
        Assert.False(Controller.TimeController.isTimeRunning);
    }

    [Fact]
    public void A_language_without_a_dictionary_is_played_in_English()
    {
        // No dictionary belongs to this number. The change comes during a round, so what is
        // checked is the next round, which opens with the new language.
        LocalizationManager.SetLanguage(99);
        Host.Advance(123);
        Host.Advance(3);
        Host.Click(Find<GameOverController>());
        Host.Advance(1);
        GoBackAndPlayAgain();

        Assert.True(Result.allWords.Count > 0);
        Trace(0, 1, 6, 5);
        Assert.Equal(["PLAN"], Result.allCollectedWords);
    }

    /// <summary>
    /// The round in this game has no board. OpenView must show an alert, stay on the statistics,
    /// and leave the mode at practice.
    /// </summary>
    [Fact]
    public void A_game_whose_board_never_arrived_is_not_opened()
    {
        Press("Done");
        Host.Advance(2);
        Controller.OpenView(new Game { rounds = [new GameRound()] }, AbstractGameController.GameMode.NormalGame);
        Host.Advance(1);

        Assert.True(IsOn<StatsController>());
        Assert.True(AlertViewManager.Instance!.IsShowingAlert);
        Assert.True(AbstractGameController.isPracticeMode);
    }

    [Fact]
    public void Nothing_comes_over_a_round_or_ends_it_and_what_wanted_to_waits_for_the_home_screen()
    {
        var navigation = Find<ViewNavigationManager>();
        // Two alerts, an offer, two rewards and an update are requested during the round, followed
        // by two attempts to navigate away. None of them may show until the player is home.
        Find<Ledger>().Explain!(PurchaseNews.IsRefused, static () => true);
        RectViewController.ShowConnectionErrorPopup();
        Find<ModalNavigationController>().CreateCellView(new CellListConfig { title = "Offers" });
        foreach (var amount in (int[])[100, 200])
        {
            Find<InstantiatedViews>().OpenViewOnClick<IReadOnlyList<Reward>, RewardViewData, Action?, string>(
                typeof(RewardView), [new Reward(PurchaseAssistant.ADD_ONE_CHIP, amount)], RewardViewDataUtils.GetRewardViewData("RewardViewDataShop"), null, "");
        }
        Find<ForceUpdate>().ForceUpgradeRequested();
        navigation.Pop();
        navigation.PopToRoot();
        Host.Advance(2);
        Assert.Equal("", Over());
        Assert.True(IsOn<GameController>());

        Press("Done");
        Host.Advance(2);
        Assert.True(IsOn<StatsController>());
        GoBack();
        Assert.Equal("", Over());

        var seen = new List<string>();
        navigation.PopToRoot();
        // Each pass notes what is shown and then closes it. The limit of 6 ends the loop if
        // something refuses to close.
        for (Host.Advance(2); Over() is { Length: > 0 } shown && seen.Count < 6; Host.Advance(2))
        {
            seen.Add(shown);
            Host.Keyboard.Press(Key.Escape);
            Host.Keyboard.Release(Key.Escape);
            Host.Scenes.Find<RewardView>()?.ShowNextReward();
        }
        Assert.Equal(["alert", "alert", "offers", "reward 100", "reward 200", "update"], seen);

        // Joins everything that is visible, so two things at once give a text such as "alert and
        // offers", which the expected list does not have. A reward is told apart by the last three
        // characters of its label, such as 100.
        string Over() => string.Join(" and ", new[]
        {
            AlertViewManager.Instance!.IsShowingAlert ? "alert" : "",
            Find<ModalNavigationController>().IsShowingPopup() ? "offers" : "",
            Shows("There's a new Worbix") ? "update" : "",
            Host.Scenes.Find<RewardView>() is { IsActiveAndEnabled: true } rewards
                ? "reward " + rewards.Object.GetAllInChildren<RichLabel>().Select(static label => label.Text).First(static text => text.Any(char.IsDigit))[^3..] : "",
        }.Where(static shown => shown.Length > 0));
    }

    [Fact]
    public void Whoever_shares_their_best_word_is_told_so_even_if_the_picture_cannot_be_saved()
    {
        Outside.Sharing = new SharingWithoutPicture();
        Trace(0, 1, 6, 5);
        Host.Advance(120 + 3);
        Find<GameOverController>().ShareOnTwitter();
        Wait(() => Shows("Ready to share"));
        Assert.True(IsOn<GameOverController>());
    }

    private void GoBackAndPlayAgain()
    {
        GoBack();
        Open();
        Assert.True(IsOn<GameController>());
    }

    private void GoBack()
    {
        Back();
        Assert.True(IsOn<NewGameController>());
    }

    /// <summary>Gives the picture a name that becomes too long. Otherwise, it would stay in the folder of whoever runs the test.</summary>
    private sealed class SharingWithoutPicture : Sharing
    {
        /// <summary>
        /// The copy fails because of the long name, so the base method is not reached. The player
        /// must still see the message.
        /// </summary>
        public override void Share(string text, string? imagePath = null, string? note = null)
        {
            var picture = Path.ChangeExtension(imagePath!, new string('x', 240));
            File.Copy(imagePath!, picture);
            base.Share(text, picture);
        }
    }
}
