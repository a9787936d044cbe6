using Worbix.Ads;
using Worbix.Ads.CrossPromo;
using Worbix.Events;

namespace Worbix.Lobby;

public sealed partial class MainTableViewContoller
{
    private const float FootHeight = 350;
    private const float HeaderHeight = 80;
    private const float BannerHeight = 150;

    /// <summary>The room for the player's name, above the left column of a wide window.</summary>
    private const float WideTop = 156;
    private const float WideFoot = 208;

    /// <summary>Room above the first row for the ring that marks the focus.</summary>
    private const float FocusRing = 16;

    private readonly PullToRefreshController _pullToRefreshController;
    private readonly Stack _parentContent = Column(0);

    /// <summary>In a wide window, this column contains the ways to play, beside the games.</summary>
    private readonly Stack _leftContent = Column(0);

    private readonly CrossPromotion _crossPromotion;
    private bool _isWide;
    private Stack? _modes;

    /// <summary>The number of rows that are already up to date, while the list is being updated.</summary>
    private int _rows;

    /// <summary>The column that the next row is added to.</summary>
    private Stack _column;

    public MainTableViewContoller()
    {
        var scroll = Scroll(_column = _parentContent);
        // The last row already has a gap below it, so this padding is smaller.
        _leftContent.Padding = new Insets(0, FocusRing, 0, EndFade.Height - Metrics.Gap);
        _pullToRefreshController = scroll.Object.Add<PullToRefreshController>();
        this.With(
            Area(Scroll(_leftContent).Fill(), new EndFade().AlongBottom(EndFade.Height)).WideLeft(top: WideTop - FocusRing, bottom: WideFoot).WideOnly(),
            scroll.Fill(top: -FocusRing).WideRight(top: -FocusRing).ReachesItsFoot());
        _crossPromotion = Object.Add<CrossPromotion>();
        Object.Add(new ResponsiveLayout(Arrange));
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

    /// <summary>Makes the row that recommends other games. If null, there is no such row.</summary>
    public Template<CrossPromotionButton>? m_CrossPromotionButtonPrefab { get; init; }

    public CrossPromoHelper? m_CrossPromoHelper { get; init; }

    public event Action? PulledToRefresh
    {
        add => _pullToRefreshController.pullToRefreshActivated += value;
        remove => _pullToRefreshController.pullToRefreshActivated -= value;
    }

    /// <summary>True if the server has sent the player's games. Until then, an empty list doesn't mean that the player has no games.</summary>
    public bool IsLoaded { get; set; }

    public bool IsRefreshing => _pullToRefreshController.IsRefreshing;

    /// <summary>The first row, made before all others. It is hidden above the upper edge until the list is pulled down.</summary>
    public void CreatePullToRefreshCell()
    {
        _pullToRefreshController.pullToRefreshCell = new PullToRefreshCell();
        _parentContent.With(_pullToRefreshController.pullToRefreshCell);
    }

    public void EndRefresh() => _pullToRefreshController.ResetRefresh();

    private void Arrange(bool isWide)
    {
        _parentContent.Padding = new Insets(0, FocusRing - PullToRefreshCell.originalHeight, 0, isWide ? Metrics.Margin : FootHeight);
        if (_isWide == isWide)
        {
            return;
        }
        _isWide = isWide;
        if (_cells.Count > 0)
        {
            RemoveRows(0);
            ShowRows();
        }
    }

    /// <summary>The vertical position of each visible row in the list. The key is the row's name, so no two rows may have the same name.</summary>
    private Dictionary<string, float> GetPlaces()
    {
        var places = new Dictionary<string, float>();
        foreach (var row in _parentContent.Object.Children.Where(static row => row.IsActive))
        {
            places[row.Name] = row.Box.Anchored.Y + row.Box.PictureShift.Y;
        }
        return places;
    }

    /// <summary>Moves the rows slowly from their old places to the new ones, so that the player sees what has changed.</summary>
    private void MoveRowsFrom(Dictionary<string, float> places)
    {
        if (!IsActiveAndEnabled)
        {
            return;
        }
        Host.Current.Layout.RunNow(_parentContent.Object);
        foreach (var row in _parentContent.Object.Children)
        {
            if (places.TryGetValue(row.Name, out var before) && MathF.Abs(before - row.Box.Anchored.Y) > Metrics.Gap)
            {
                row.MovePictureFrom(before - row.Box.Anchored.Y);
            }
        }
    }

    /// <summary>Scrolls to the top, where a new game is shown.</summary>
    public void ShowTop() => _pullToRefreshController.Get<ScrollView>()!.NormalisedPosition = new(0, 1);

    private void AddVisits()
    {
        _column = _parentContent;
        foreach (var visit in ServerChoice.Visits)
        {
            Next(CellKind.Header, visit.Folder, () => new VisitCell(visit));
        }
    }

    /// <param name="finishedGames">All finished games. Those against rivals in a campaign aren't shown.</param>
    private void SetupCellList(List<Game> finishedGames)
    {
        var playsCampaign = false;
        _column = _isWide ? _leftContent : _parentContent;
        foreach (var campaign in CampaignManager.Campaigns.Where(static campaign => campaign.CanPlay || campaign.IsSoldEarly))
        {
            var card = Next(CellKind.CampaignStarted, campaign.Id, () => campaign.PrefabConfig.StartedCellPrefab.Create(_column));
            card.Initialize(campaign);
            playsCampaign |= card.HasGames;
        }
        _column = _parentContent;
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

        var hasGames = _cells.Take(_rows).Any(static cell => cell.cellKind is >= CellKind.YourTurnGames and <= CellKind.WaitingRandomOpponent);
        if (hasGames)
        {
            FirstWin.Forget();
        }
        if (!IsLoaded && !hasGames)
        {
            Next(CellKind.VersionNumber, "loading", static () => Middle(Kit.Loading()));
        }
        else if (!hasGames && !playsCampaign)
        {
            // Below a promotion there is no room for portraits, because the main button would cover them.
            var isRoomy = _isWide || !_cells.Exists(static cell => cell is { cellKind: CellKind.CrossPromotion, cell.IsActive: true });
            Next(CellKind.NoGames, isRoomy, () => NoGames(isRoomy));
        }
        else
        {
            Next(CellKind.VersionNumber, "room", () => Space());
        }
        foreach (var campaign in CampaignManager.Campaigns.Where(static campaign => campaign.ShouldAnnounce() && !campaign.CanPlay))
        {
            Next(CellKind.CampaignAnnounce, campaign.Id, static () => new CampaignAnnounceCell()).Initialize(campaign);
        }
        Next(CellKind.VersionNumber, null, static () => Kit.Caption($"{App.ProductName} {App.Version}", Alignment.Centre).Sized(height: 96));
        if (Locator.Get<AdsManager>().BannerShown)
        {
            Next(CellKind.Footer, null, static () => Space(BannerHeight));
        }
    }

    /// <summary>Players on the first level also read how to go on, and how a whole game is played.</summary>
    private static Stack NoGames(bool isRoomy)
    {
        var isNew = WxCoreUserWrapper.Default.GetLevel() == 1;
        return Middle(
            FirstWin.Read()?.Show(isRoomy)
                ?? Kit.EmptyState(Localize("GAMES_NONE_TILES"), Localize("GAMES_NONE_TITLE"), isNew ? "" : Localize("GAMES_NONE_NOTE")),
            isNew ? Paragraph($"{FirstWin.WhatIsNext} {Localize("TUTORIAL_ROUNDS_NOTE")}", Alignment.UpperCentre) : null);
    }

    private static Stack Middle(params Component?[] parts)
    {
        var place = Column(0, parts);
        (place.Alignment, place.Padding) = (Alignment.Centre, new Insets(Metrics.Margin));
        return place.Grow();
    }

    private void AddWaysToPlay()
    {
        _column = _isWide ? _leftContent : _parentContent;
        if (Backend.Player.GetUserId() != 0)
        {
            AddHeader("MAIN_VIEW_GAME_MODES");
            _modes = Next(CellKind.Header, "ways to play", () =>
            {
                var modes = _isWide ? Column(0) : Row(12);
                (modes.Padding, modes.Alignment) = (new Insets(Metrics.Margin, 0), Alignment.UpperLeft);
                return modes;
            });
            AddCard(CellKind.ChallengeRandomOpponent);
            AddFeature(GameFeature.TeamPlay, TeamPlayHelper.GetTeamplayCellState());
            AddFeature(GameFeature.Tournaments, CellKind.Event);
        }
        if (m_CrossPromotionButtonPrefab is not null)
        {
            var promotion = Next(CellKind.CrossPromotion, null, () =>
            {
                var promotion = m_CrossPromotionButtonPrefab.Create(_column);
                promotion.Initialize(m_CrossPromoHelper);
                return promotion;
            });
            promotion.DisableIfNoCampaignsAvailable();
            if (!promotion.Object.IsActive)
            {
                CreateCrossPromotionCells();
            }
        }
        if (Backend.Settings.IsOn("EnableDUV"))
        {
            AddHeader("PLAYING FOR THE PLANET");
            AddCard(CellKind.DUV);
        }
        _column = _parentContent;
    }

    /// <summary>Adds the card of a feature. If the feature is locked, the card shows the level that unlocks it.</summary>
    private void AddFeature(GameFeature feature, CellKind kind) =>
        AddCard(kind, lockedUntil: Backend.Features.IsFeatureAvailable(feature) ? 0 : Backend.Features.GetLevelForFeature(feature));

    private void CreateCrossPromotionCells()
    {
        foreach (var config in _crossPromotion.AvailableConfigs)
        {
            Next(CellKind.CrossPromotion, config.GameName, static () => new CrossPromotionCell()).Initialize(config);
        }
    }

    private void AddWaitingGames()
    {
        if (_waitingGames.Count == 0 && _pendingInvites.Count == 0 && !WaitingForRandomOpponent)
        {
            return;
        }
        AddHeader("Waiting for opponent", _waitingGames.Count + _pendingInvites.Count + (WaitingForRandomOpponent ? 1 : 0));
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
        Next(CellKind.Header, title, () =>
        {
            var header = new HeaderCellController().Sized(height: HeaderHeight);
            header.SetTitle(title, null, hasClearAllGames: clear is not null);
            header.clearAllGamesButton.Clicked += clear;
            return header;
        }).Count = count > 0 ? count : null;
    }

    private void AddCard(CellKind kind, Game? game = null, int lockedUntil = 0)
    {
        var isWayToPlay = GameCardCellController.IsWayToPlay(kind);
        Next(kind, game?.id ?? lockedUntil, NewCard, isWayToPlay ? _modes : _column).SetCell(game, kind, LastCallHourThreshold);

        GameCardCellController NewCard()
        {
            var card = new GameCardCellController { LockedUntil = lockedUntil };
            card.onCellClicked += OnCellClick;
            return isWayToPlay ? card.Grow() : card;
        }
    }

    /// <summary>Returns the next row, from the top down. If the existing row no longer matches, it and all rows after it are made again.</summary>
    /// <param name="key">Distinguishes the row from others of the same kind, also in its name.</param>
    /// <param name="column">The column that a new row is added to. Null for the column that is being filled.</param>
    private T Next<T>(CellKind kind, object? key, Func<T> create, Stack? column = null)
        where T : Component
    {
        if (_rows == _cells.Count || _cells[_rows].cellKind != kind || !Equals(_cells[_rows].Key, key))
        {
            RemoveRows(_rows);
            var row = create().Named($"{kind} {key}");
            (column ?? _column).With(row);
            _cells.Add(new MainViewCellDescription(row.Object, kind, key));
        }
        return _cells[_rows++].cell.Get<T>()!;
    }

    private void RemoveRows(int first)
    {
        // Removes the last row first, because later rows may be inside earlier rows.
        for (var row = _cells.Count - 1; row >= first; row--)
        {
            _cells[row].cell.DestroyNow();
            _cells.RemoveAt(row);
        }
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

    private readonly record struct MainViewCellDescription(SceneObject cell, CellKind cellKind, object? Key);
}
