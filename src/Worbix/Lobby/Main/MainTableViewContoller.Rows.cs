using Worbix.Account;
using Worbix.Events;
using Worbix.Shop.CrossPromo;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Engine.Ui;

namespace Worbix.Lobby;

public sealed partial class MainTableViewContoller
{
    private const float FootHeight = 350;
    private const float HeaderHeight = 80;
    private const float BannerHeight = 150;

    private readonly PullToRefreshController _pullToRefreshController;
    private readonly Stack _parentContent = Column(0);
    private readonly CrossPromotion _crossPromotion;
    private Stack? _modes;

    public MainTableViewContoller()
    {
        _parentContent.Padding = new Insets(0, -PullToRefreshCell.originalHeight, 0, FootHeight);
        var scroll = Scroll(_parentContent);
        _pullToRefreshController = scroll.Object.Add<PullToRefreshController>();
        this.With(scroll.Fill());
        _crossPromotion = Object.Add<CrossPromotion>();
    }

    public enum CellKind
    {
        Header,
        CrossPromotion,
        CampaignBotGame,
        CampaignAnnounce,
        CampaignStarted,
        CampaignBottom,
        YourTurnGames,
        WaitingGames,
        FinishedGames,
        PendingInvitation,
        WaitingRandomOpponent,
        ChallengeRandomOpponent,
        TournamentPending,
        TournamentActive,
        TournamentFinished,
        Footer,
        TeamPlayNoTeam,
        TeamPlayHasTeam,
        TeamPlayActiveGame,
        TeamPlayClaimReward,
        PullToRefresh,
        Event,
        DUV,
        VersionNumber,
        NoGames,
    }

    /// <summary>Another game to play. The list has no such row without it.</summary>
    public Template<CrossPromotionButton>? m_CrossPromotionButtonPrefab { get; init; }

    public CrossPromoHelper? m_CrossPromoHelper { get; init; }

    public event Action? PulledToRefresh
    {
        add => _pullToRefreshController.pullToRefreshActivated += value;
        remove => _pullToRefreshController.pullToRefreshActivated -= value;
    }

    /// <summary>Neither games nor ways to start one.</summary>
    public bool IsEmpty => _cells.TrueForAll(static cell => cell.cellKind == CellKind.VersionNumber);

    /// <summary>The server has named the player's games. Until then nobody can say that there are none.</summary>
    public bool IsLoaded { get; set; }

    public bool IsRefreshing => _pullToRefreshController.IsRefreshing;

    /// <summary>The first row, made before all others. It lies above the upper edge until the list is pulled down.</summary>
    public void CreatePullToRefreshCell()
    {
        _pullToRefreshController.pullToRefreshCell = new PullToRefreshCell();
        _parentContent.With(_pullToRefreshController.pullToRefreshCell);
    }

    public void EndRefresh() => _pullToRefreshController.ResetRefresh();

    private void SetupCellList(List<Game> finishedGames)
    {
        foreach (var campaign in _campaignManager.Campaigns.Where(static campaign => campaign.ShouldAnnounce() || campaign.Active()))
        {
            var cell = campaign.PrefabConfig.StartedCellPrefab.Create(_parentContent);
            _cells.Add(new MainViewCellDescription(cell.Object, CellKind.CampaignStarted));
            cell.Initialize(campaign);
        }
        if (_yourTurnGames.Count > 0)
        {
            AddHeader("YOUR TURN", _yourTurnGames.Count);
            _yourTurnGames.ForEach(game => AddCard(CellKind.YourTurnGames, game));
        }
        AddWaysToPlay();
        AddWaitingGames();

        var completed = finishedGames.FindAll(game => !IsBotGame(game));
        if (completed.Count > 0)
        {
            AddHeader("Completed Games", clear: OnClearAllGamesClicked);
            completed.ForEach(game => AddCard(CellKind.FinishedGames, game));
        }

        if (IsLoaded && !_cells.Exists(static cell => cell.cellKind is >= CellKind.YourTurnGames and <= CellKind.WaitingRandomOpponent))
        {
            Add(Area(Kit.EmptyState(Localize("GAMES_NONE_TILES"), Localize("GAMES_NONE_TITLE"), Localize("GAMES_NONE_NOTE")).AlongTop(208, 64)).Sized(height: 300), CellKind.NoGames);
        }
        Add(Kit.Caption($"{App.ProductName} {App.Version}", Alignment.Centre).Sized(height: 96), CellKind.VersionNumber);
        if (_adsManager.BannerShown)
        {
            Add(Space(BannerHeight), CellKind.Footer);
        }
    }

    private void AddWaysToPlay()
    {
        var hasPlayer = CoreSessionPlayerPersistedData.Instance.GetUserId() != 0;
        var hasTeamPlay = TeamPlayHelper.IsTeamPlayEnabledAndUnlocked();
        var hasEvents = GameConfigurationMethodsExtended.Instance.IsFeatureAvailable(GameFeature.Tournaments);
        if (hasPlayer || hasTeamPlay || hasEvents)
        {
            AddHeader("MAIN_VIEW_GAME_MODES");
            _modes = Row(12);
            _modes.Padding = new Insets(Metrics.Margin, 0);
            _modes.Alignment = Alignment.UpperLeft;
            _parentContent.With(_modes);
        }
        if (hasPlayer)
        {
            AddCard(CellKind.ChallengeRandomOpponent);
        }
        if (hasTeamPlay)
        {
            AddCard(TeamPlayHelper.GetTeamplayCellState());
        }
        if (hasEvents)
        {
            AddCard(CellKind.Event);
        }
        if (m_CrossPromotionButtonPrefab?.Create(_parentContent) is { } promotion)
        {
            _cells.Add(new MainViewCellDescription(promotion.Object, CellKind.CrossPromotion));
            promotion.Initialize(m_CrossPromoHelper);
            if (!promotion.Object.IsActive)
            {
                CreateCrossPromotionCells();
            }
        }
        if (CommonMethodsExtended.Instance.GetSetting("EnableDUV", bool.Parse, false))
        {
            AddHeader("PLAYING FOR THE PLANET");
            AddCard(CellKind.DUV);
        }
    }

    private void CreateCrossPromotionCells()
    {
        foreach (var config in _crossPromotion.AvailableConfigs)
        {
            var cell = new CrossPromotionCell();
            Add(cell, CellKind.CrossPromotion);
            cell.Initialize(config);
        }
    }

    private void AddWaitingGames()
    {
        if (_waitingGames.Count == 0 && _pendingInvites.Count == 0 && !WaitingForRandomOpponent)
        {
            return;
        }
        AddHeader("Waiting for opponent", _waitingGames.Count);
        if (WaitingForRandomOpponent)
        {
            AddCard(CellKind.WaitingRandomOpponent);
        }
        if (_pendingInvites.Count > 0)
        {
            AddCard(CellKind.PendingInvitation);
        }
        _waitingGames.ForEach(game => AddCard(CellKind.WaitingGames, game));
    }

    private void AddHeader(string title, int count = 0, Action? clear = null)
    {
        var header = new HeaderCellController { Count = count > 0 ? count : null }.Sized(height: HeaderHeight);
        header.SetTitle(title, null, hasClearAllGames: clear is not null);
        header.clearAllGamesButton.Clicked += clear;
        Add(header, CellKind.Header);
    }

    private void AddCard(CellKind kind, Game? game = null)
    {
        var card = new GameCardCellController();
        card.SetCell(game, kind, LastCallHourThreshold);
        card.onCellClicked += OnCellClick;
        if (card.IsWayToPlay)
        {
            _modes!.With(card.Grow());
            _cells.Add(new MainViewCellDescription(card.Object, kind));
        }
        else
        {
            Add(card, kind);
        }
    }

    private void Add(Component cell, CellKind kind)
    {
        _parentContent.With(cell);
        _cells.Add(new MainViewCellDescription(cell.Object, kind));
    }

    private void ClearCells()
    {
        _cells.ForEach(static cell => cell.cell.DestroyNow());
        _cells.Clear();
        _modes?.Object.DestroyNow();
        _modes = null;
    }

    private void SetCellBackgrounds()
    {
        for (var row = 0; row < _cells.Count; row++)
        {
            if (_cells[row].cell.Get<GameCardCellController>() is not { } card)
            {
                continue;
            }
            if (IsBottomCell(row))
            {
                card.SetAsBottom();
            }
            else
            {
                card.SetAsNormal();
            }
        }
    }

    private bool IsBottomCell(int row) => row < _cells.Count - 1
        && _cells[row + 1].cellKind is CellKind.Header or CellKind.Footer or CellKind.CrossPromotion or CellKind.VersionNumber;

    private readonly record struct MainViewCellDescription(SceneObject cell, CellKind cellKind);
}
