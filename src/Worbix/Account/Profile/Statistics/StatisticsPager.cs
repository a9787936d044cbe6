namespace Worbix.Account;

/// <summary>A page for each language that a player has played in, the most played first. The open page's language is shown above the pages.</summary>
internal sealed class StatisticsPager : BehaviourBase
{
    private const float LeastDots = 260;

    private readonly LanguageLine _language = new();
    private readonly PageRow _pages = new PageRow().Fill(top: 76);

    public StatisticsPager()
    {
        _pages.Reached += page =>
        {
            ShowLanguageOf(page);
            Reached?.Invoke(page);
        };
        this.With(
            _language.Fill(),
            _pages.Dots.AtRight(Metrics.Margin, 10, LeastDots, 56),
            _pages);
    }

    /// <summary>Raised with the number of the page that is now in view.</summary>
    public event Action<int>? Reached;

    /// <summary>The statistics in the order of their pages.</summary>
    public IReadOnlyList<UserStatistic> Shown { get; private set; } = [];

    /// <summary>Shows new statistics, and keeps the open page.</summary>
    /// <param name="statistics">Null while nothing is known.</param>
    public void Show(UserStatistics? statistics, Func<UserStatistic, Component> page)
    {
        var seen = Shown.ElementAtOrDefault(_pages.Current);
        Shown = [.. (statistics?.statistics ?? []).OrderByDescending(static statistic => statistic.matchesPlayed)];
        _pages.Show([.. Shown.Select(page)]);
        // A player of many languages has more dots than fit into the usual width.
        _pages.Dots.AtRight(Metrics.Margin, 10, MathF.Max(LeastDots, _pages.Dots.Length), 56);
        var place = Shown.Index().FirstOrDefault(next => (next.Item.userId, next.Item.language, next.Item.type) == (seen?.userId, seen?.language, seen?.type)).Index;
        _pages.JumpTo(place);
        ShowLanguageOf(place);
    }

    /// <summary>Shows a single page, which is about all languages.</summary>
    public void ShowTogether(Component page)
    {
        Shown = [];
        _pages.Show([page]);
        _language.ShowAll();
    }

    public void ShowLanguageOf(int page)
    {
        if (Shown.ElementAtOrDefault(page) is { } statistic)
        {
            _language.Show(statistic.language);
        }
    }

    public void Clear()
    {
        Shown = [];
        _pages.Clear();
    }
}
