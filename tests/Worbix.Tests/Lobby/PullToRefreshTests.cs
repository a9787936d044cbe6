/*
 * Checks that a short pull of 120 leaves the list alone, while one of 400 raises PulledToRefresh
 * once and sets the list refreshing.
 */
using System.Numerics;

namespace Worbix.Tests.Lobby;

public sealed class PullToRefreshTests : IDisposable
{
    private readonly HomeScreen _home = new();

    public void Dispose() => _home.Dispose();

    [Theory]
    [InlineData(120, 0)]
    [InlineData(400, 1)]
    public void A_list_asks_for_news_when_it_was_pulled_far_enough(float distance, int refreshes)
    {
        var asked = 0;
        _home.Table.PulledToRefresh += () => asked++;
        _home.Host.Drag(new Vector2(0, 400), new Vector2(0, 400 - distance));
        _home.Host.Advance(0.1f);

        Assert.Equal(refreshes, asked);
        Assert.Equal(refreshes == 1, _home.Table.IsRefreshing);
    }
}
