using Worbix.Words;
using static Worbix.Lobby.MainTableViewContoller;

namespace Worbix.Lobby;

/// <summary>A card on the home screen: a game, or a way to start a game.</summary>
public sealed partial class GameCardCellController : BehaviourBase
{
    /// <summary>The height of a row, with the gap to the next row.</summary>
    public const int k_NormalHeaderHeight = (int)(CardHeight + Metrics.Gap);

    /// <summary>The height of the last row in a section, not of a header. This row has a larger gap below it.</summary>
    public const int k_BiggerHeaderHeight = k_NormalHeaderHeight + 8;

    /// <summary>Null if the card starts a game mode. Such a card never uses this field.</summary>
    private Game _game = null!;
    private CellKind _cellKind;

    public enum CellBackground
    {
        Normal,
        Bottom,
        Top,
        Single,
    }

    public event Action<CellKind, Game?>? onCellClicked;

    /// <summary>After this many hours without a move the game is about to be lost.</summary>
    public int LastCallHourThreshold { get; private set; }

    /// <summary>The level that unlocks this way to play. 0 when it is unlocked.</summary>
    public int LockedUntil { get; init; }

    /// <summary>Whether the card starts a game. Other cards show a game, an invitation or a search.</summary>
    internal static bool IsWayToPlay(CellKind kind) => kind is >= CellKind.ChallengeRandomOpponent and not CellKind.DUV;

    /// <param name="game">Null if the card starts a game mode.</param>
    public void SetCell(Game? game, CellKind kind, int lastCallHourThreshold)
    {
        (_game, _cellKind, LastCallHourThreshold) = (game!, kind, lastCallHourThreshold);
        if (_face is null)
        {
            this.With(_face = IsWayToPlay(kind) ? ModeCell() : GameCard());
            SetAsNormal();
            SetTime("");
            _scores.SetActive(false);
            _notifRibbon.Text = LockedUntil > 0 ? Localize("RIBBON_TEXT_LONG", LockedUntil) : "";
            if (kind != CellKind.WaitingRandomOpponent && LockedUntil == 0)
            {
                _face.OnClick(OnClick);
            }
        }
        SetCellData();
    }

    public void SetAsNormal() => Set(CellBackground.Normal);

    public void SetAsTop() => Set(CellBackground.Top);

    public void SetAsBottom() => Set(CellBackground.Bottom);

    public void SetAsSingle() => Set(CellBackground.Single);

    public void OnClick() => onCellClicked?.Invoke(_cellKind, _game);

    public static string GetFinishedGameStateString(Game game)
    {
        var (own, other) = (game.MyScore, game.OpponentScore);
        // If the opponent's time ran out, the player sees the same text as after any other win.
        if (game.IsGameResigned && !(game.ranOut && own > other))
        {
            return Localize(game.ranOut ? "TIME_IS_UP" : own > other ? "MAIN_COMPLETED_GAME_RESIGN_OPPONENT_FORMAT" : "REMATCH_ALERT_TITLE_LOST_RESIGN");
        }
        return Localize(own > other ? "You won! Score: X - X" : own < other ? "You lost! Score: X - X" : "It's a draw! Score: X - X", own, other);
    }

    /// <summary>Makes the row as high as its card and the gap below it. The last row of a section has a larger gap.</summary>
    private void Set(CellBackground background)
    {
        var height = background is CellBackground.Bottom or CellBackground.Single ? k_BiggerHeaderHeight : k_NormalHeaderHeight;
        this.Sized(height: height - CardHeight + _face!.Box.Height);
    }

    private void SetCellData()
    {
        switch (_cellKind)
        {
            case CellKind.YourTurnGames:
                ShowRunningGame(OpponentName, "Ready to play round X");
                ShowRibbon();
                break;
            case CellKind.WaitingGames:
                ShowRunningGame(Localize("Playing with X", OpponentName), "Round X, opponents turn");
                break;
            case CellKind.FinishedGames:
                ShowOpponent();
                SetTexts(Localize("Game with X", OpponentName), GetFinishedGameStateString(_game));
                // If a player has given up, the scores aren't real. They only tell who has won.
                if (!_game.IsGameResigned)
                {
                    ShowScores(_game.MyScore, _game.OpponentScore);
                }
                break;
            case CellKind.PendingInvitation:
                var table = Locator.Get<MainTableViewContoller>();
                SetPicture(SpriteManager.GetPendingAvatar());
                SetTexts(Localize("Pending game invitations"), GameInvitation.Unanswered(table.GetPendingInvites().Count));
                break;
            case CellKind.WaitingRandomOpponent:
                SetPicture(SpriteManager.GetRandomOpponentAvatar());
                // The server finds an opponent at once. So a search only lasts while the server can't be reached.
                SetTexts(
                    Localize("Waiting for random opponent"), Localize(Backend.IsCutOff ? "Connection error" : "Waiting for random opponent, note"));
                break;
            case CellKind.ChallengeRandomOpponent:
                SetPicture(SpriteManager.GetRandomOpponentAvatar());
                SetTexts(Localize("MAIN_RANDOM_OPPONENT_CELL_TITLE_2"), Localize("MAIN_RANDOM_OPPONENT_CELL_SUBTITLE_2"));
                break;
            case CellKind.TournamentPending or CellKind.TournamentActive or CellKind.TournamentFinished:
                ShowTournament();
                break;
            case CellKind.TeamPlayNoTeam or CellKind.TeamPlayHasTeam or CellKind.TeamPlayActiveGame or CellKind.TeamPlayClaimReward:
                ShowTeamPlay();
                break;
            case CellKind.Event:
                SetPicture(SpriteManager.GetEventSprite());
                SetTexts(Localize("FEATURE_EVENTS_NAME"), Localize("FEATURE_EVENTS_SUBTEXT"));
                break;
            case CellKind.DUV:
                SetPicture(SpriteManager.GetDUVIcon());
                SetTexts(Localize("TOURNAMENT_MORE_INFORMATION_BUTTON"), "");
                break;
            default:
                Debug.Log("DEFAULT");
                break;
        }
    }

    private string OpponentName => _game.Opponent?.usernameStripped ?? "";

    private void ShowRunningGame(string title, string state)
    {
        var game = _game;
        ShowOpponent();
        SetTexts(title, Localize(state, game.CurrentRound.round + 1));
        if (game.lastUpdated != -1)
        {
            var hours = (int)Backend.Settings.HoursSinceLastUpdate(game.lastUpdated);
            SetTime(hours switch { < 1 => "", < 48 => Localize("X_HOURS_AGO", hours), _ => Localize("X_DAYS_AGO", hours / 24) });
        }
        // The opponent's score of a round stays hidden until the player has played it, too.
        var told = game.rounds!.FindAll(static round => round.BothDone);
        if (told.Count > 0 || game.CurrentRound.MeDone)
        {
            ShowScores(game.MyScore, told.Count == 0 ? null : told.Sum(static round => round.OpponentScore));
        }
    }

    private void ShowOpponent()
    {
        _avatarImage.SetAvatar(new WxUserWrapper(_game.Opponent ?? new WorbixUser { userId = -1 }), 0, _game.language);
        _flag.Sprite = SpriteManager.GetFlagFromLanguage(_game.language);
        _ownAvatar.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
        _chatNotification.Count = GameHelper.GetNumberOfUnreadChatMessages(_game.chatConversation);
    }

    private void ShowScores(long own, long? other)
    {
        _scores.Show(own, other);
        _scores.SetActive(true);
    }

    /// <summary>Shows that the game is about to be lost, or that it is new. If both are true, only the first is shown.</summary>
    private void ShowRibbon()
    {
        var isLastCall = _game.IsInLastCallMode(LastCallHourThreshold);
        _notifRibbon.Text = (isLastCall ? Localize("LAST_CALL") : _game.IsNew ? Localize("NEW") : "").InCapitals();
        _notifRibbon.Tone = isLastCall ? Tone.Bad : Tone.GoodDeep;
    }

    private void ShowTournament()
    {
        SetPicture(BadgeUtils.GetDivisionBadgeForCell(TournamentHelper.GetMyDivision()).icon);
        SetTexts(Localize("TOURNAMENT_MENU_CELL_TITLE"), _cellKind switch
        {
            CellKind.TournamentActive => Localize(
                "TOURNAMENT_MENU_CELL_DESCRIPTION_ACTIVE", TournamentHelper.GetDailyPlacement() + 1, TournamentHelper.GetWeeklyPlacement() + 1),
            CellKind.TournamentFinished when TournamentHelper.GetMyWeeklyTournamentParticipant()?.reward is not null =>
                $"{Localize("TOURNAMENT_HAS_ENDED")}. {Localize("TOURNAMENT_CLAIM_REWARDS")}",
            _ => "",
        });
        if (_cellKind == CellKind.TournamentActive)
        {
            SetTime(Localize("TOURNAMENT_MENU_CELL_DAY_X", TournamentHelper.GetCurrentDay()));
        }
    }

    private void ShowTeamPlay()
    {
        var look = TeamPlayLook.Of(_cellKind);
        SetPicture(look.Shirt);
        if (OrientationHelper.IsLandscape)
        {
            SetTexts(look.Title, look.Note);
        }
        else
        {
            SetTexts(look.ShortTitle, look.ShortNote);
        }
        SetTime(look.Day);
        _chatNotification.Count = look.UnreadMessages;
    }

    private void SetPicture(Sprite picture)
    {
        _avatarImage.SetSimpleSprite(picture);
        _ownAvatar.SetActive(false);
        _flag.SetActive(false);
    }

    private void SetTexts(string main, string secondary)
    {
        _mainText.DoEmojiText(main);
        _secondaryText.Text = secondary;
    }

    private void SetTime(string text)
    {
        (_lastUpdated.Text, _day.Text) = (text, text);
        _waits.SetActive(text.Length > 0);
    }
}
