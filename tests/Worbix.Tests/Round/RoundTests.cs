using System.Numerics;
using Worbix.Engine;
using Worbix.Round;
using Worbix.Ui;

namespace Worbix.Tests.Round;

public sealed class RoundTests : IDisposable
{
    private readonly PracticeRound _round = new();

    public void Dispose() => _round.Dispose();

    [Fact]
    public void A_traced_word_counts_once_and_a_wrong_one_only_as_an_attempt()
    {
        _round.Trace(0, 1, 6, 5);
        Assert.Equal(["PLAN"], _round.Result.allCollectedWords);

        _round.Trace(0, 1, 6, 5);
        _round.Trace(3, 7, 11, 15);
        Assert.Equal((1, 1, 4), (_round.Result.numberOfRightWords, _round.Result.numberOfWrongWords, _round.Result.totalScore));
    }

    [Fact]
    public void A_tile_lights_up_in_the_frame_in_which_the_finger_reaches_it()
    {
        _round.Press(_round.Centre(5));
        Assert.Equal([5], _round.Picture.Path);
        _round.Move(_round.Centre(6));
        Assert.Equal([5, 6], _round.Picture.Path);
    }

    [Fact]
    public void Tiles_of_a_word_are_neighbours_and_used_once()
    {
        _round.Press(_round.Centre(0));
        _round.Move(_round.Centre(5));
        _round.Move(_round.Centre(0));
        Assert.Equal([0, 5], _round.Picture.Path);
        _round.Move(_round.Centre(5));
        _round.Move(_round.Centre(10));
        Assert.Equal([0, 5, 10], _round.Picture.Path);
        Assert.Equal(34, _round.Result.swipeDistance);
    }

    [Fact]
    public void A_swift_swipe_misses_no_tile()
    {
        _round.Press(_round.Centre(0));
        _round.Move(_round.Centre(3));
        Assert.Equal([0, 1], _round.Picture.Path);
        _round.Host.Advance(0.04f);
        Assert.Equal([0, 1, 2, 3], _round.Picture.Path);

        // Down and up again between two frames.
        var pointer = _round.Host.Pointer;
        pointer.Release(Pixel(3));
        _round.Host.Frame();
        pointer.Press(Pixel(12));
        pointer.Move(Pixel(13));
        pointer.Move(Pixel(9));
        pointer.Release(Pixel(5));
        _round.Host.Frame();
        Assert.Equal([12, 13, 9, 5], _round.Picture.Path);
    }

    [Fact]
    public void Letting_go_beside_the_board_is_no_attempt()
    {
        _round.Press(new Vector2(0, -900));
        _round.Release(new Vector2(0, -900));
        Assert.Equal(0, _round.Result.numberOfWrongWords);
    }

    [Fact]
    public void Nothing_is_traced_through_a_popup()
    {
        _round.Find<InstantiatedViews>().OpenModalOnClick(BoostersTutorialPopup.Tournament);
        _round.Host.Advance(0.5f);
        _round.Press(_round.Centre(0));
        _round.Move(_round.Centre(1));
        Assert.Empty(_round.Picture.Path);
    }

    [Fact]
    public void A_word_still_being_traced_counts_when_the_time_is_over()
    {
        _round.Host.Advance(117);
        _round.Press(_round.Centre(0));
        foreach (var tile in (int[])[1, 6, 5])
        {
            _round.Move(_round.Centre(tile));
        }
        Assert.Empty(_round.Result.allCollectedWords);

        _round.Host.Advance(3);
        Assert.Equal(["PLAN"], _round.Result.allCollectedWords);
        Assert.True(_round.Result.allWords.Count > 100);

        _round.Release(_round.Centre(5));
        Assert.Equal(0, _round.Result.numberOfWrongWords);
    }

    [Fact]
    public void Words_in_quick_succession_earn_experience_with_the_next_one()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        _round.Trace(0, 1, 6, 5);
        _round.Trace(0, 1, 6, 5, 8, 13);
        Assert.Equal(2, _round.Result.GetXPGained());

        _round.Host.Advance(5);
        _round.Trace(1, 2, 6, 5);
        _round.Trace(10, 6, 5);
        Assert.Equal(["PLAN", "PLANET", "LOAN", "TAN"], _round.Result.listMoves.Select(move => move.Word));
        Assert.Equal(2 + 5, _round.Result.GetXPGained());
    }

    [Fact]
    public void A_team_member_plays_on_when_the_time_is_over_and_then_the_round_ends()
    {
        GameController.AddBooster(new ExtraWordsTieredBooster(TieredBoosterSettings.Level1, [new(), new() { minMoves = 7, maxMoves = 12, moveMulti = 11 }]));
        _round.Host.Advance(119.5f);
        Assert.Equal(1, _round.Result.numberOfRightWords + _round.Result.numberOfWrongWords);

        _round.Host.Advance(12);
        Assert.InRange(_round.Result.numberOfRightWords, 2, 12);
        Assert.Empty(_round.Controller.boosters);
        Assert.True(_round.Find<ViewNavigationManager>().IsActiveView(_round.Find<GameOverController>().Get<RectViewController>()));
    }

    [Fact]
    public void A_smaller_board_is_traced_like_a_large_one()
    {
        _round.Controller.OnBoardScaleButton();
        _round.Host.Advance(0.5f);
        _round.Press(_round.Picture.Box.WorldCentre + new Vector2(-177, 177));
        _round.Move(_round.Picture.Box.WorldCentre + new Vector2(-59, 177));
        Assert.Equal([0, 1], _round.Picture.Path);

        _round.Controller.OnBoardScaleButton();
        _round.Controller.OnBoardScaleButton();
        Assert.Equal((2, 1), (_round.Controller.GetReadableBoardScale(), _round.Controller.GetBoardScale()));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1600, 900)]
    [InlineData(1024, 768)]
    public void A_window_resized_during_the_round_is_filled_by_the_board(int width, int height)
    {
        _round.Host.Screen.Orientations = ScreenOrientations.Both;
        _round.Host.Resize(width, height);
        _round.Host.Advance(0.1f);
        Assert.InRange((Pixel(12).Y - Pixel(0).Y) / Math.Min(width, height), 0.6f, 0.75f);

        _round.Trace(0, 1, 6, 5);
        Assert.Equal(["PLAN"], _round.Result.allCollectedWords);
    }

    [Fact]
    public void A_resize_adds_no_tile_to_a_word()
    {
        _round.Host.Screen.Orientations = ScreenOrientations.Both;
        _round.Press(_round.Centre(3));
        Assert.Equal([3], _round.Picture.Path);
        _round.Host.Resize(1600, 900);
        _round.Host.Advance(0.1f);
        _round.Move(_round.Centre(12));
        Assert.Equal([3], _round.Picture.Path);
    }

    private Vector2 Pixel(int tile) => _round.Host.Screen.WorldToPixel(_round.Centre(tile));
}
