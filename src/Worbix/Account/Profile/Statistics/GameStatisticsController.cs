namespace Worbix.Account;

/// <summary>The opponents that the player has had in one language, and how those games ended.</summary>
public sealed class GameStatisticsController : ScreenBase
{
    private readonly RowTable _table = new();
    private readonly Loading _spinningLoader = Loading().Centred(320, 110);
    private readonly Component _empty;
    private int _language;

    public GameStatisticsController() => this.With(Screen(
        _table.Fill(top: 192),
        _spinningLoader,
        _empty = EmptyState(Localize("GAMES_NONE_TILES"), Localize("OPPONENTS_NONE_TITLE"), Localize("OPPONENTS_NONE_NOTE")).AlongTop(208, 600)));

    public void Open(int languageId)
    {
        _language = languageId;
        Navigation.Push(Controller);
    }

    protected override void OnCreated() => Controller.OnWillShow += Show;

    private void Show()
    {
        var known = Backend.Statistics.GetOpponentStatsListFromCache(_language, type: 0);
        ShowList(IsOld(known) ? null : known);
        Load(_language, known).LogFailure();
    }

    /// <summary>True if the list is out of date, because the profile's statistics already contain more games.</summary>
    private bool IsOld(OpponentStatsList? list) =>
        Backend.Statistics.GetPlayerStatsFromCache(_language)?.matchesPlayed > list?.opponentStatistics?.Sum(static opponent => opponent.matchesPlayed);

    /// <summary>Requests the newest list from the server. If the screen already shows a list, the new list appears at the next visit.</summary>
    /// <param name="known">The list that is stored on this device. It is shown if the server doesn't answer and the screen has no list yet.</param>
    private async Task Load(int language, OpponentStatsList? known)
    {
        try
        {
            known = await Backend.Statistics.GetOpponentStatsList(language);
        }
        finally
        {
            if (_spinningLoader.Object.IsActive && language == _language)
            {
                ShowList(known);
            }
        }
    }

    private void ShowList(OpponentStatsList? list)
    {
        var opponents = list?.opponentStatistics ?? [];
        _spinningLoader.SetActive(list is null);
        _empty.SetActive(list is not null && opponents.Count == 0);
        _table.Show(CellDescription.Section("Wins - Draws - Losses", opponents.Select(static opponent =>
            CellDescription.Of(UserStatisticsCell.Height, static () => new UserStatisticsCell(), cell => cell.SetCellData(opponent)))));
    }
}
