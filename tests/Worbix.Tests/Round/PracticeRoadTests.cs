using Worbix.Round;
using Worbix.Ui;

namespace Worbix.Tests.Round;

public sealed class PracticeRoadTests : IDisposable
{
    private readonly PracticeRound _round = new();

    public void Dispose() => _round.Dispose();

    [Fact]
    public void When_the_time_is_over_the_result_opens()
    {
        _round.Trace(0, 1, 6, 5);
        _round.Host.Advance(120 + 3.5f);

        Assert.True(_round.Find<ViewNavigationManager>().IsActiveView(_round.Find<GameOverController>().Get<RectViewController>()));
    }
}
