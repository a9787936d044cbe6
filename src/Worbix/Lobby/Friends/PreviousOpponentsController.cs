using Worbix.Words;

namespace Worbix.Lobby;

/// <summary>Everybody whom the player has met on boards of the current language.</summary>
public sealed class PreviousOpponentsController : BehaviourBase, IFriendsTab
{
    private readonly RowTable _table = new();

    /// <summary>The opponents by their ids, in the order in which they were first listed.</summary>
    private readonly OrderedDictionary<long, WorbixUser> _opponents = [];

    public PreviousOpponentsController() => this.With(_table.Fill());

    public void Initialize()
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        _opponents.Clear();
        _table.Show([CellDescription.Awaited]);
        OpponentStatsListReceived(Backend.Statistics.GetOpponentStatsListFromCache(language, 0));
        Backend.Statistics.GetOpponentStatsList(language).Then(OpponentStatsListReceived);
    }

    /// <summary>Called for the list on the device, and then for the server's list. An opponent who is in both lists is shown once.</summary>
    private void OpponentStatsListReceived(OpponentStatsList? list)
    {
        if (list is null)
        {
            return;
        }
        foreach (var opponent in (list.opponentStatistics ?? []).Select(static statistic => statistic.opponent).OfType<WorbixUser>())
        {
            if (opponent.userId > 0)
            {
                _opponents[opponent.userId] = opponent;
            }
        }
        _table.Show(_opponents.Count > 0 ? _opponents.Values.Select(Row) : [Nobody()]);
    }

    private CellDescription Row(WorbixUser player) => CellDescription.Of(
        player,
        cell => cell.SetCellPreviousOpponent(
            new WxUserWrapper(player), GameInvitation.AlreadyInvited(player.userId), UserCellController.IsUserBlocked(player.userId)),
        () => GameInvitation.InvitePlayerToGame(player.userId, player.usernameStripped));

    /// <summary>The row for an empty list. It names the language, because the player may have had opponents in other languages.</summary>
    private static CellDescription Nobody()
    {
        var language = Localize(BoardConstants.GetLanguageKeyForIndex(FilePersistantManager.GetCurrentLanguage()));
        return CellDescription.Nobody("GAMES_NONE_TILES", $"{Localize("OPPONENTS_NONE_TITLE")} · {language}", "OPPONENTS_NONE_NOTE");
    }
}
