/*
 * Plays practice rounds through the pointer and checks what reaches the result, the picture and
 * the views. Tiles are numbered row by row, four to a row, so 0, 1, 6, 5 spells PLAN. Most input
 * goes through helpers that take points of the world, while some tests hand pixels straight to
 * Host.Pointer to put several events into one frame. Time passes only when a test asks for frames,
 * and a round lasts about two minutes, which is why late events start from Advance(117).
 */
using System.Numerics;
using SkiaSharp;
using Worbix.Round;

namespace Worbix.Tests.Round;

public sealed class RoundTests : PracticeRoundTest
{
    [Fact]
    public void A_traced_word_counts_once_and_a_wrong_one_only_as_an_attempt()
    {
        Trace(0, 1, 6, 5);
        Assert.Equal(["PLAN"], Result.allCollectedWords);

        // Neither PLAN again nor TIE by way of the other T changes a count. Only the last trace,
        // which spells no word, is a wrong one, so 2 right, 1 wrong and 7 points remain.
        Trace(0, 1, 6, 5);
        // The board has two tiles with T, so that TIE can be traced in two ways.
        Trace(10, 9, 8);
        Trace(13, 9, 8);
        Trace(3, 7, 11, 15);
        Assert.Equal((2, 1, 7), (Result.numberOfRightWords, Result.numberOfWrongWords, Result.totalScore));
    }

    [Fact]
    public void Who_clicks_letter_by_letter_reads_how_to_trace_a_word()
    {
        var word = Controller.GetInChildren<WordController>()!;
        // A single tile is taken for a click and answered with advice; from two tiles on, the
        // trace is judged as a word.
        Trace(0);
        Assert.True(word.IsShowing("Keep dragging"));
        Trace(0, 4);
        Assert.True(word.IsShowing("Not a word"));
    }

    [Fact]
    public void Only_the_second_of_two_attempts_in_a_row_closes_the_window_during_a_round_that_counts()
    {
        // The practice round may be closed at the first attempt, so the mode has to change before
        // the two attempts can be tested.
        Assert.True(Controller.MayClose());
        Host.MayClose = Controller.MayClose;
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        Assert.False(Closes());
        // Playing on between the attempts makes the first one lapse, so the next attempt is
        // refused again and only the one right after it closes the window.
        Trace(0, 1, 6, 5);
        Assert.False(Closes());
        Assert.True(Closes());

        bool Closes()
        {
            Host.Close();
            return Host.IsQuitting;
        }
    }

    [Fact]
    public void Points_won_right_after_others_take_off_at_their_full_size()
    {
        Trace(0, 1, 6, 5);
        Trace(7, 6, 10);
        Host.Advance(0.42f);
        var points = Controller.GetInChildren<CommentController>()!.GetInChildren<Tag>()!;
        // The tag must carry the 3 points of RAT at a scale of exactly one, with nothing left over
        // from the points for PLAN just before.
        Assert.Equal(("+3", Vector2.One), (points.Text, points.Box.Scale));
    }

    [Fact]
    public void A_tile_lights_up_in_the_frame_in_which_the_finger_reaches_it()
    {
        Press(Centre(5));
        // The path is read without advancing the time any further, so a tile that lit up a frame
        // late would fail here.
        Assert.Equal([5], Picture.Path);
        Move(Centre(6));
        Assert.Equal([5, 6], Picture.Path);
    }

    [Fact]
    public void Tiles_of_a_word_are_neighbours_and_used_once()
    {
        Press(Centre(0));
        Move(Centre(5));
        // Going back to a tile already in the path neither adds it again nor takes tile 5 away,
        // and the word can go on from 5.
        Move(Centre(0));
        Assert.Equal([0, 5], Picture.Path);
        Move(Centre(5));
        Move(Centre(10));
        Assert.Equal([0, 5, 10], Picture.Path);
        Assert.Equal(34, Result.swipeDistance);
    }

    [Fact]
    public void A_swift_swipe_misses_no_tile()
    {
        Press(Centre(0));
        // The pointer jumps over tiles 1 and 2 in one event. The path catches up along the line
        // over the next frames instead of leaving a gap.
        Move(Centre(3));
        Assert.Equal([0, 1], Picture.Path);
        Host.Advance(0.04f);
        Assert.Equal([0, 1, 2, 3], Picture.Path);

        // The mouse button goes down and up again between two frames.
        var pointer = Host.Pointer;
        pointer.Release(Pixel(3));
        Host.Frame();
        // The whole swipe waits in the pointer until the next frame. Tile 5 is reached only by the
        // release, so the place of letting go counts too.
        pointer.Press(Pixel(12));
        pointer.Move(Pixel(13));
        pointer.Move(Pixel(9));
        pointer.Release(Pixel(5));
        Host.Frame();
        Assert.Equal([12, 13, 9, 5], Picture.Path);
    }

    [Fact]
    public void Letting_go_beside_the_board_is_no_attempt()
    {
        // This point lies off the board, so the path is empty when the finger lifts, and an empty
        // path must not count as a wrong word.
        Press(new Vector2(0, -900));
        Release(new Vector2(0, -900));
        Assert.Equal(0, Result.numberOfWrongWords);
    }

    [Fact]
    public void While_the_player_only_looks_the_picture_changes_ten_times_a_second()
    {
        var pictures = 0;
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        // Three seconds let the opening movements end, as they would ask for more pictures than a
        // round at rest.
        Host.Advance(3);
        // 120 frames are two seconds, so about 20 pictures are due; the range leaves room for
        // where the count begins.
        for (var frame = 0; frame < 120; frame++)
        {
            if (Host.Renderer.NeedsDrawing)
            {
                Host.Renderer.Draw(surface.Canvas);
                pictures++;
            }
            Host.Frame();
        }
        Assert.InRange(pictures, 19, 22);
    }

    [Fact]
    public void Nothing_is_traced_through_a_popup()
    {
        Find<ViewNavigationManager>().GoOn(() => Find<InstantiatedViews>().OpenModalOnClick(BoostersTutorialPopup.Tournament));
        // The popup needs time to open before it can be expected to keep the press from the board.
        Host.Advance(0.5f);
        Press(Centre(0));
        Move(Centre(1));
        Assert.Empty(Picture.Path);
    }

    [Fact]
    public void Words_traced_while_the_computer_hesitates_count_even_at_the_end_of_the_round()
    {
        Swipe(0, 1, 6, 5);
        Swipe(10, 9, 8);
        // Both swipes are already waiting when this single long frame comes, and each must be told
        // apart as a word of its own.
        Host.Frame(0.25f);
        Host.Frame();
        Assert.Equal(["PLAN", "TIE"], Result.allCollectedWords);

        Host.Advance(117);
        Swipe(7, 6, 10);
        // Five seconds from 117 on reach past the end of the round within one frame, so the
        // waiting swipe has to be handled before the time is found to be over.
        Host.Frame(5);
        Assert.Equal(["PLAN", "TIE", "RAT"], Result.allCollectedWords);

        void Swipe(params int[] tiles)
        {
            Host.Pointer.Press(Pixel(tiles[0]));
            foreach (var tile in tiles)
            {
                Host.Pointer.Move(Pixel(tile));
            }
            Host.Pointer.Release(Pixel(tiles[^1]));
        }
    }

    /// <summary>
    /// The end comes either during the Advance(3) that follows a normal frame, or inside one frame
    /// of five seconds.
    /// </summary>
    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(5)]
    public void A_word_still_being_traced_counts_when_the_time_is_over(float lastFrame)
    {
        Host.Advance(117);
        Press(Centre(0));
        foreach (var tile in (int[])[1, 6, 5])
        {
            Host.Pointer.Move(Pixel(tile));
        }
        Assert.Empty(Result.allCollectedWords);

        Host.Frame(lastFrame);
        Host.Advance(3);
        Assert.Equal(["PLAN"], Result.allCollectedWords);
        // The words of the board must be there too once the round is over.
        Assert.True(Result.allWords.Count > 100);

        // The finger lifts only after the end. The word has been counted already, so this must not
        // become a wrong attempt.
        Release(Centre(5));
        Assert.Equal(0, Result.numberOfWrongWords);
    }

    [Fact]
    public void Words_in_quick_succession_earn_experience_with_the_next_one()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        Trace(0, 1, 6, 5);
        Trace(0, 1, 6, 5, 8, 13);
        // The total is 2 after PLANET, 7 after TAN and 12 after RAT: the last 5 for the quick pair
        // LOAN and TAN arrive with the word that follows.
        Assert.Equal(2, Result.GetXPGained());

        Host.Advance(5);
        Trace(1, 2, 6, 5);
        Trace(10, 6, 5);
        Assert.Equal(["PLAN", "PLANET", "LOAN", "TAN"], Result.listMoves.Select(move => move.Word));
        Assert.Equal(2 + 5, Result.GetXPGained());

        // LOAN and TAN were found in the same five seconds, and nothing in the next five.
        Host.Advance(10);
        Trace(7, 6, 10);
        Assert.Equal(2 + 5 + 5, Result.GetXPGained());
    }

    [Fact]
    public void A_team_member_plays_on_when_the_time_is_over_and_then_the_round_ends()
    {
        GameController.AddBooster(new ExtraWordsTieredBooster(TieredBoosterSettings.Level1, [new(), new() { minMoves = 7, maxMoves = 12, moveMulti = 11 }]));
        Host.Advance(119.5f);
        // Until shortly before the end the team member has hardly begun, so at most one word may
        // be there.
        Assert.InRange(Result.numberOfRightWords, 0, 1);

        Host.Advance(12);
        Assert.InRange(Result.numberOfRightWords, 2, 12);
        // Words of the helper are right words, yet they leave the player's accuracy, longest word
        // and best word score at nothing.
        Assert.Equal((0, Result.numberOfRightWords, 0), (Result.numberOfWrongWords, Result.helpersWords, Result.GetAccuracy()));
        var round = GameOverController.CreateGameRoundResult();
        Assert.Equal((0, null, 0, false), (Result.longestWordLength, round.LongestWord, round.BestWordScore, round.HasBestOfBoard));
        // The moves must not share a moment, although nobody traced them.
        Assert.Distinct(Result.listMoves.Select(static move => move.TimeOffset));
        Assert.Empty(Controller.boosters);
        Assert.True(Find<ViewNavigationManager>().IsActiveView(Find<GameOverController>().Get<RectViewController>()));
        Assert.True(Shows(Result.listMoves.MaxBy(static move => move.TotalScore)!.Word));
    }

    [Fact]
    public void A_careless_team_member_does_not_shorten_a_word_to_a_swear_word()
    {
        string[] letters = [.. "COCKTNAYEITDHTGE".Select(static letter => letter.ToString())];
        // COCKY without its last letter is COCK, which is on the list of words and would therefore
        // count if the helper entered it. With an accuracy of 0 the helper is bound to slip, and
        // still no move may appear.
        Controller.GetPracticeBoard(new GameBoard { board = [.. letters], words = ["COCKY", "COCK"] });
        GameController.AddBooster(new ExtraWordsTieredBooster(TieredBoosterSettings.Level1, [new(), new() { minMoves = 7, maxMoves = 12, moveMulti = 11 }])
        {
            SelectedTeamMember = new() { memberStatistics = new UserStatistic { speed = 1, accuracy = 0 } },
        });
        Host.Advance(131);
        Assert.Empty(Result.listMoves);
    }

    [Fact]
    public void A_smaller_board_is_traced_like_a_large_one()
    {
        Controller.OnBoardScaleButton();
        Host.Advance(0.5f);
        // On the smaller board neighbouring centres are 118 apart, from -177 to -59, so the points
        // are given by hand instead of taken from Centre.
        Press(Picture.Box.WorldCentre + new Vector2(-177, 177));
        Move(Picture.Box.WorldCentre + new Vector2(-59, 177));
        Assert.Equal([0, 1], Picture.Path);

        Controller.OnBoardScaleButton();
        Controller.OnBoardScaleButton();
        Assert.Equal((2, 1), (Controller.GetReadableBoardScale(), Controller.GetBoardScale()));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1600, 900)]
    [InlineData(1024, 768)]
    public void A_window_resized_during_the_round_is_filled_by_the_board(int width, int height)
    {
        // Both orientations are allowed first, because two of the three sizes are wider than they
        // are tall.
        Host.Screen.Orientations = ScreenOrientations.Both;
        Host.Resize(width, height);
        Host.Advance(0.1f);
        // From tile 0 to tile 12 there are three of the four rows. A share of 0.6 to 0.75 thus
        // means that the board takes 0.8 to 1 of the shorter side.
        Assert.InRange((Pixel(12).Y - Pixel(0).Y) / Math.Min(width, height), 0.6f, 0.75f);

        Trace(0, 1, 6, 5);
        Assert.Equal(["PLAN"], Result.allCollectedWords);
    }

    [Fact]
    public void A_resize_adds_no_tile_to_a_word()
    {
        Host.Screen.Orientations = ScreenOrientations.Both;
        Press(Centre(3));
        Assert.Equal([3], Picture.Path);
        Host.Resize(1600, 900);
        Host.Advance(0.1f);
        // The line from 3 to 12 crosses 6 and 9, which a swift swipe would collect. After a resize
        // the old finger position means nothing, so the path has to stay at 3.
        Move(Centre(12));
        Assert.Equal([3], Picture.Path);
    }

    /// <summary>
    /// Worked out at each call, so that it follows the window after a resize.
    /// </summary>
    private Vector2 Pixel(int tile) => Host.Screen.WorldToPixel(Centre(tile));
}
