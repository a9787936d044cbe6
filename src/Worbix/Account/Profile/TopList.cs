/*
 * Keeps a friends ranking and a global ranking for the current language, and shows one of them in
 * a table. SetupTopListView shows the cached data first, then starts three requests whose answers
 * each replace their own part. Friends and the player's statistics are merged in RankFriends, and
 * every change ends in Refresh, which rebuilds the rows.
 */
namespace Worbix.Account;

/// <summary>The ranking of the player's friends or of all players, for the language in which the player plays.</summary>
public abstract class TopList : BehaviourBase
{
    private protected const string Friends = "RANKING_BUTTON_FRIENDS";
    private protected const string Global = "RANKING_BUTTON_GLOBAL";

    private protected readonly RowTable tableView = new();
    private protected readonly Loading m_spinningLoader = Loading().Centred(320, 110);
    private List<WorbixUser>? _friends;
    /// <summary>
    /// While this is null, the friends ranking leaves the player out.
    /// </summary>
    private UserStatistic? _own;

    /// <summary>The friends and the player, the best first.</summary>
    private List<WorbixUser> _friendsRanking = [];

    private List<RankUser> _globalRanking = [];
    private bool _friendsTopListVisible = true;
    private int _currentLanguage = -1;

    /// <summary>The rows above the players.</summary>
    private protected virtual IEnumerable<CellDescription> Top => [];

    public virtual void SetupTopListView()
    {
        // The field must be set before the calls of Load, which compare their answers with it.
        var language = _currentLanguage = FilePersistantManager.GetCurrentLanguage();
        _friends = Backend.Friends.GetMyWxFriendsFromCache(language)?.users;
        _own = Backend.Statistics.GetPlayerStatsFromCache(language);
        // If the stored ranking is from another language, the list starts empty.
        _globalRanking = Backend.Games.GetCachedGlobalRanking()?.rankingWrapper?.FindAll(user => user.ranking?.language == language) ?? [];
        // Shows the cached global ranking too, because it ends in Refresh; so it has to follow all
        // three cache reads.
        RankFriends();
        Load(Backend.Friends.GetWxFriends(language), answer =>
        {
            _friends = answer.users ?? [];
            RankFriends();
        });
        Load(Backend.Statistics.RequestGetPlayerStats(language), answer =>
        {
            _own = answer;
            RankFriends();
        });
        Load(Backend.Games.FetchGlobalRanking(language), answer =>
        {
            _globalRanking = answer.rankingWrapper ?? [];
            Refresh();
        });
    }

    private protected void Show(bool friends)
    {
        // Choosing the list that is already open changes nothing, so its scroll position stays.
        if (_friendsTopListVisible != friends)
        {
            _friendsTopListVisible = friends;
            Refresh();
            tableView.ScrollTo(0);
        }
    }

    /// <summary>Uses an answer only if the list still shows the language that it was requested for.</summary>
    private void Load<T>(Task<T> request, Action<T> use)
    {
        // Remembers the language at the time of the request. If the list was set up for language 2
        // and then for language 5, a late answer for 2 is dropped.
        var language = _currentLanguage;
        request.Then(answer =>
        {
            if (language == _currentLanguage)
            {
                use(answer);
            }
        });
    }

    private void RankFriends()
    {
        var all = _friends ?? [];
        // Append leaves the friends list itself unchanged, so repeated calls don't add the player
        // twice. The sort is stable: with friends at 1500 and 1400 and the player at 1400, the
        // player comes third.
        _friendsRanking = [.. (_own is null ? all : all.Append(Player(_own))).OrderByDescending(static user => user.ranking)];
        Refresh();
    }

    private void Refresh()
    {
        // Places count from 1 in list order, so players with equal rankings get different places.
        // The global ranking keeps the order in which it was received.
        CellDescription[] players = _friendsTopListVisible
            ? [.. _friendsRanking.Select(static (user, place) => Row(cell => cell.SetCellData(user, place + 1)))]
            : [.. _globalRanking.Select(static (user, place) => Row(cell => cell.SetCellData(user, place + 1)))];
        // Only players count here, so the loader also shows when the table has nothing but the
        // rows of Top.
        m_spinningLoader.SetActive(players.Length == 0);
        tableView.Show([.. Top, .. players]);
    }

    private static CellDescription Row(Action<TopListCellController> fill) =>
        CellDescription.Of(TopListCellController.Height, static () => new TopListCellController(), fill);

    /// <summary>
    /// Gives the player the same type as the friends, so that both can be sorted and drawn alike.
    /// The ranking comes from the statistics, the name and avatar from the local player data.
    /// </summary>
    private static WorbixUser Player(UserStatistic statistic)
    {
        var player = Backend.Player.corePlayerData;
        return new WorbixUser
        {
            userId = statistic.userId,
            username = player.GetUsername(),
            avatarId = player.GetAvatarId(),
            ranking = (int)statistic.ranking,
        };
    }
}
