namespace Worbix.Account;

/// <summary>A page of statistics: cells in cards, each card below its title. Without statistics, the page invites the player to play.</summary>
public abstract class StatisticsPage : BehaviourBase
{
    private readonly Area _emptyStatsObject;
    private readonly Area _play;
    private readonly SceneObject _contentParent;

    /// <param name="emptyNote">The key of a second line for a page without statistics. If this is null, there is no second line.</param>
    private protected StatisticsPage(string emptyTitle, string? emptyNote, Action play)
    {
        var scroll = Scroll(Metrics.Gap, new Insets(Metrics.Margin, 12, Metrics.Margin, 80)).Fill();
        _contentParent = scroll.Content!;
        _emptyStatsObject = Area(
            EmptyState(Localize("STATS_EMPTY_TILES"), Localize(emptyTitle), emptyNote is null ? "" : Localize(emptyNote)).AlongTop(208, 60),
            _play = WithOnlookers(PrimaryButton(Localize("Play"), play, Icons.Play), 3).AlongTop(Metrics.ButtonHeight, 680, 200)).Fill();
        this.With(scroll, _emptyStatsObject.Hidden());
    }

    /// <param name="ownStats">True on the player's own page, which has a button to play.</param>
    private protected void ShowEmpty(bool ownStats)
    {
        _emptyStatsObject.SetActive(true);
        _play.SetActive(ownStats);
    }

    private protected void Clear()
    {
        _emptyStatsObject.SetActive(false);
        _contentParent.DestroyChildren();
    }

    private protected void Add(string titleKey, params ReadOnlySpan<Component?> cells)
    {
        _contentParent.AddChild(Section(Localize(titleKey).InCapitals()));
        _contentParent.AddChild(Together(cells));
    }

    /// <summary>Adds a cell that opens the statistics about opponents.</summary>
    private protected void AddOpponents(Action clicked)
    {
        var opponents = new GameStatisticsCellControllerV2();
        opponents.SetLabels(Localize("STATS_LABEL_PREVIOUS_OPPONENTS_STATS"), Localize("STATS_LABEL_VIEW_ALL"));
        opponents.Clicked += clicked;
        Add("STATS_LABEL_PREVIOUS_OPPONENTS", opponents);
    }

    private protected static void OpenOpponents(UserStatistic? statistic)
    {
        if (statistic is not null)
        {
            Locator.Get<GameStatisticsController>().Open(statistic.language);
        }
    }

    private protected static Card Together(params ReadOnlySpan<Component?> cells)
    {
        var card = Card(cells);
        card.Object.Add<Stack>();
        return card;
    }

    private protected static DataCellControllerV2 Data(string titleKey, string data)
    {
        var cell = new DataCellControllerV2();
        cell.SetLabels(Localize(titleKey), data);
        return cell;
    }

    /// <summary>Returns a dash for a ranking of 0, because 0 means that the ranking is unknown.</summary>
    private protected static string Known(long standing) => standing > 0 ? Numbers.Text(standing) : "–";

    private protected static DataCellControllerV2 Data(string titleKey, long data) => Data(titleKey, Numbers.Text(data));

    private protected static WordCellController? Word(string titleKey, string? word, int score = 0)
    {
        if (string.IsNullOrEmpty(word))
        {
            return null;
        }
        var cell = new WordCellController();
        cell.SetWord(Localize(titleKey), word.ToUpperInvariant(), score);
        return cell;
    }
}
