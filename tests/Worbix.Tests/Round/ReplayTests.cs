/*
 * Plays a recorded game back and checks that each word shows up on its board at the right time and
 * that the replay closes itself.
 */
using Worbix.Gallery;
using Worbix.Round;

namespace Worbix.Tests.Round;

public sealed class ReplayTests : GameTest
{
    [Fact]
    public void Words_appear_when_they_were_found_and_the_end_leads_back()
    {
        Open(SampleScreens.All["Replay"]());
        Host.Advance(1);
        var replay = Host.Scenes.Find<ReplayController>()!;
        var boards = replay.Object.GetAllInChildren<BoardController>().ToArray();
        Assert.Equal("00", Words());

        // The clock counts down from 120. The opponent finds a word at 117.1, and the player at 117.
        WaitUntil(117.05f);
        Assert.Equal("01", Words());
        WaitUntil(116.9f);
        Assert.Equal("11", Words());

        Host.Advance(118);
        Assert.False(replay.IsActiveAndEnabled);

        // One digit for each board, 1 while a word is drawn on it.
        string Words() => string.Concat(boards.Select(board => board.Picture.Path.Count > 0 ? 1 : 0));
    }

    private void WaitUntil(float timeLeft)
    {
        // Goes frame by frame, to stop between two words 0.1 seconds apart.
        while (TimeController.Timer > timeLeft)
        {
            Host.Frame();
        }
    }
}
