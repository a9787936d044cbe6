/*
 * Checks the widgets beside the board in a wide window of 1280 by 720, and again after the layout
 * has been turned to portrait. The player's choice is stored in two slots, which Reopen writes
 * before it leaves the round and opens a new one. Other tests need no layout: they feed RecentRate
 * or a single widget tick by tick. Thirty ticks make a second.
 */
using Worbix.Round;

namespace Worbix.Tests.Round;

public sealed class WidgetTests() : PracticeRoundTest(1280, 720)
{
    [Fact]
    public void The_two_widgets_that_the_player_chose_are_shown_in_each_layout()
    {
        Assert.Empty(Shown());

        Reopen(GameFeature.WidgetWordCount, GameFeature.WidgetGhostScore);
        Assert.Equal([GameFeature.WidgetWordCount, GameFeature.WidgetGhostScore], Shown());

        Reopen(GameFeature.WidgetSpeedometer1, GameFeature.WidgetGhostScore);
        // The slots come in their order, and each widget only once, even though there is more than
        // one layout that could hold it.
        Assert.Equal([GameFeature.WidgetSpeedometer1, GameFeature.WidgetGhostScore], Shown());

        OrientationHelper.SetAllowedOrientation(doPortrait: true, doLandscape: true);
        Assert.Equal([GameFeature.WidgetSpeedometer1, GameFeature.WidgetGhostScore], Shown());
        // WidgetController is active only in portrait. With both orientations allowed, the wide
        // window keeps its landscape layout.
        Assert.False(Controller.WidgetController.IsActiveAndEnabled);

        OrientationHelper.SetAllowedOrientation(doPortrait: true, doLandscape: false);
        Assert.Equal([GameFeature.WidgetSpeedometer1, GameFeature.WidgetGhostScore], Shown());
        Assert.True(Controller.WidgetController.IsActiveAndEnabled);
    }

    [Fact]
    public void Free_places_for_widgets_are_shown_from_the_first_widget_on()
    {
        OrientationHelper.SetAllowedOrientation(doPortrait: true, doLandscape: false);
        Assert.False(Shows("Room for a widget"));
        Reopen(GameFeature.WidgetWordCount);
        Assert.True(Shows("Room for a widget"));
    }

    /// <summary>
    /// Below 30 ticks there is no rate yet. From then on, 3 words in 180 ticks give 7200 * 3 / 180
    /// = 120, and 40 words would give 1600 but stop at 200.
    /// </summary>
    [Theory]
    [InlineData(29, 3, null)]
    [InlineData(180, 3, 120)]
    [InlineData(180, 40, 200)]
    public void The_speed_is_that_of_the_last_seconds(int tick, int found, int? rate) => Assert.Equal(rate, new RecentRate().At(tick, found));

    [Fact]
    public void Words_older_than_ten_seconds_no_longer_count_for_the_speed()
    {
        var rate = new RecentRate();
        rate.At(150, 5);
        // Only the 300 ticks since the first call count, with 7 - 5 = 2 words in them: 7200 * 2 /
        // 300 = 48.
        Assert.Equal(48, rate.At(450, 7));
    }

    /// <summary>
    /// The times are in milliseconds: 1000 is reached at tick 30 and not at 29, and 1500 at tick
    /// 45. Times that are all zero tell nothing about the moment, so no figure is shown at all.
    /// </summary>
    [Theory]
    [InlineData("1000,1500", 29, "0")]
    [InlineData("1000,1500", 30, "4")]
    [InlineData("1000,1500", 45, "7")]
    [InlineData("0,0", 45, null)]
    [InlineData("0,0", 0, null)]
    public void The_opponents_score_is_that_of_the_same_moment_in_their_round(string times, int ticks, string? score)
    {
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser { userId = 1 });
        Result.currentGameRound = new GameRound { player1Moves = "30165" + "2156", player1MoveTimes = times };
        var widget = Host.Scenes.Active.Add(new PeepingtomWidgetController());
        widget.Begin();
        for (var i = 0; i < ticks; i++)
        {
            widget.Tick();
        }
        Assert.Equal(score, widget.Object.GetAllInChildren<PlainLabel>().FirstOrDefault(static label => label.Style == Styles.Figure)?.Text);
    }

    [Fact]
    public void A_window_that_is_turned_during_the_round_shows_what_has_been_found_so_far()
    {
        Reopen(GameFeature.WidgetWordCount, GameFeature.WidgetGhostScore);
        Trace(0, 1, 6, 5);
        Assert.Equal((1, "1"), (Result.numberOfRightWords, Found()));

        OrientationHelper.SetAllowedOrientation(doPortrait: true, doLandscape: false);
        // The word was found before the turn, so the widget has to take its number from the result
        // and not from words it has seen itself.
        Assert.Equal("1", Found());

        string Found() => Controller.Object.GetAllInChildren<WordcountWidgetController>().Single().Object.GetAllInChildren<PlainLabel>()
            .First(static label => label.Style == Styles.Figure).Text;
    }

    private void Reopen(GameFeature first, GameFeature? second = null)
    {
        FilePersistantManager.SetWidgetSlot1($"{first}");
        // The second slot is written even without a second widget, so that no earlier choice stays
        // in it.
        FilePersistantManager.SetWidgetSlot2($"{second}");
        Find<ViewNavigationManager>().GoOn(Find<ViewNavigationManager>().PopToRoot);
        Host.Advance(0.5f);
        Open();
    }

    private IEnumerable<GameFeature> Shown() =>
        Controller.Object.GetAllInChildren<BaseWidgetController>().Select(static widget => widget.GetFeature());
}
