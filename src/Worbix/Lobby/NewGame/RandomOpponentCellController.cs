using System.Collections;

namespace Worbix.Lobby;

/// <summary>
/// The row that leads to a game with a random opponent: ready to search, searching, or with the game found. That game is remembered while the
/// player is on other screens.
/// </summary>
public sealed class RandomOpponentCellController : BehaviourBase
{
    private const long Nothing = -1;

    /// <summary>The id that the server has given to the search.</summary>
    private static long _waitingForOpponentId = Nothing;

    private static Game? _randomOpponentGame;

    private readonly AvatarImage _avatarImage = new() { ShowsFlag = true };
    private readonly PlainLabel _title = Name();
    private readonly PlainLabel _description = Note();
    private readonly Loading _spinner = SilentLoading();
    private readonly Button _arrow;
    private readonly Slab _face;
    private readonly Button _button;
    private GameLists? _refreshedGameListOnEnable;

    static RandomOpponentCellController() => Host.Resetting += static () => (_waitingForOpponentId, _randomOpponentGame) = (Nothing, null);

    public RandomOpponentCellController()
    {
        _arrow = RoundButton(Icons.Play, Press, ButtonKind.Primary).Sized(88, 88);
        _face = WideModeCell(_avatarImage, _title, _description, _arrow, _spinner);
        _button = _face.Fill().OnClick(Press).Get<Button>()!;
        this.Sized(height: 160).With(_face);
    }

    /// <summary>Raised when the row is pressed: with the game that was found, or with null to begin a search.</summary>
    public event Action<Game?>? onCellClicked;

    public void OnGameListRefreshed(GameLists lists)
    {
        if (IsActiveAndEnabled)
        {
            UpdateFromGameList(lists);
        }
        else
        {
            _refreshedGameListOnEnable = lists;
        }
    }

    /// <param name="seconds">The delay before the row shows that a search is running.</param>
    public void CellClicked(float seconds)
    {
        _button.IsInteractable = false;
        Run(ShowSearching(seconds));
        if (_randomOpponentGame is not { } game)
        {
            MainTableViewContoller.WaitingForRandomOpponent = true;
            onCellClicked?.Invoke(null);
            return;
        }
        onCellClicked?.Invoke(game);
        (_waitingForOpponentId, _randomOpponentGame) = (Nothing, null);
        MainTableViewContoller.WaitingForRandomOpponent = false;
    }

    public static void ResetRandomOpponentGame() => _randomOpponentGame = null;

    protected override void OnEnabled()
    {
        UpdateFromGameList(_refreshedGameListOnEnable);
        _refreshedGameListOnEnable = null;
    }

    private void Press() => CellClicked(0.2f);

    private IEnumerator ShowSearching(float seconds)
    {
        yield return Wait.Seconds(seconds);
        ShowSearching();
    }

    private void UpdateFromGameList(GameLists? lists)
    {
        if (lists is not null)
        {
            if (TryFindRequest(lists))
            {
                ShowSearching();
                return;
            }
            if (_waitingForOpponentId > 0 || _randomOpponentGame is not null)
            {
                ShowGame(lists);
                return;
            }
        }
        if (MainTableViewContoller.WaitingForRandomOpponent)
        {
            ShowSearching();
        }
        else
        {
            ShowReady();
        }
    }

    private static bool TryFindRequest(GameLists lists)
    {
        // The ids 0 and -1 mean that no opponent was found yet. Bots have ids below -1.
        if (lists.Requests.FindLast(static request => request.Opponent is null or { userId: 0 or -1 }) is not { } request)
        {
            return false;
        }
        _waitingForOpponentId = request.id;
        return true;
    }

    /// <summary>Shows the game that the search has found. It usually has the search's id. Otherwise, it is the game that changed last.</summary>
    private void ShowGame(GameLists lists)
    {
        if (_randomOpponentGame is null)
        {
            _randomOpponentGame = lists.Games.Find(static game => game.id == _waitingForOpponentId) ?? lists.Games.MaxBy(static game => game.lastUpdated);
        }
        else
        {
            _waitingForOpponentId = Nothing;
        }
        if (_randomOpponentGame is { } found)
        {
            ShowFound(found);
        }
        else
        {
            _waitingForOpponentId = Nothing;
            ShowReady();
        }
    }

    // ---- the three states

    private void ShowReady()
    {
        _avatarImage.SetSimpleSprite(SpriteManager.GetRandomOpponentAvatar());
        Show(isPressable: true, Localize("NEW_GAME_RANDOM_OPPONENT"), Localize("MAIN_RANDOM_OPPONENT_CELL_SUBTITLE_2"));
    }

    private void ShowSearching()
    {
        _avatarImage.SetSimpleSprite(SpriteManager.GetRandomOpponentAvatar());
        Show(isPressable: false, Localize("Waiting for random opponent"), Localize("NEW_GAME_RANDOM_OPPONENT_NOTE"));
    }

    private void ShowFound(Game game)
    {
        var opponent = game.Opponent ?? new WorbixUser { userId = -1 };
        _avatarImage.SetAvatar(new WxUserWrapper(opponent), 0, game.language);
        Show(isPressable: true, opponent.usernameStripped ?? "", Localize("Ready to play round X", game.CurrentRound.round + 1));
    }

    private void Show(bool isPressable, string title, string description)
    {
        _title.DoEmojiText(title);
        _description.Text = description;
        _button.IsInteractable = isPressable;
        _arrow.SetActive(isPressable);
        _spinner.SetActive(!isPressable);
    }
}
