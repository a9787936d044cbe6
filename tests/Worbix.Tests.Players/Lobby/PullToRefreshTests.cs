/*
 * Drags a list by different distances and checks that only a pull that is far enough asks for
 * news, and does so once.
 */
using System.Numerics;

namespace Worbix.Tests.Lobby;

public sealed class PullToRefreshTests() : HomeTest(screen: null)
{
    [Theory]
    [InlineData("Home", 120, 0)]
    [InlineData("Home", 400, 1)]
    [InlineData("Home, first time", 400, 1)] // All of this list is visible.
    public void A_list_asks_for_news_when_it_was_pulled_far_enough(string screen, float distance, int refreshes)
    {
        Open(screen);
        var asked = 0;
        Table.PulledToRefresh += () => asked++;
        Host.Drag(new Vector2(0, 400), new Vector2(0, 400 - distance));
        Host.Advance(0.1f);

        Assert.Equal(refreshes, asked);
        // The list must stay marked as refreshing, because nothing here ends the refresh.
        Assert.Equal(refreshes == 1, Table.IsRefreshing);
    }
}
