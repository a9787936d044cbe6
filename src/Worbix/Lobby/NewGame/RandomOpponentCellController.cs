using System.Collections;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>
/// The way to a random opponent: ready to look for one, looking, or having found one. What was found is remembered while the
/// player is elsewhere.
/// </summary>
public sealed class RandomOpponentCellController : BehaviourBase
{
    private const long Nothing = -1;

    /// <summary>The search that the server has taken up.</summary>
    private static long m_WaitingForOpponentId = Nothing;

    private static Game? m_RandomOpponentGame;

    private readonly AvatarImage m_AvatarImage = new() { ShowsFlag = true };
    private readonly PlainLabel m_Title = Name();
    private readonly PlainLabel m_Description = Note();
    private readonly Loading m_Spinner = Loading();
    private readonly Button m_Arrow;
    private readonly Slab _face;
    private readonly Button m_Button;
    private GameLists? m_RefreshedGameListOnEnable;

    static RandomOpponentCellController() => Host.Resetting += static () => (m_WaitingForOpponentId, m_RandomOpponentGame) = (Nothing, null);

    public RandomOpponentCellController()
    {
        m_Arrow = RoundButton(Icons.Play, Press, ButtonKind.Primary).Sized(88, 88);
        _face = WideModeCell(m_AvatarImage, m_Title, m_Description, m_Arrow, m_Spinner);
        m_Button = _face.Fill().OnClick(Press).Get<Button>()!;
        this.Sized(height: 160).With(_face);
    }

    /// <summary>With the game that was found, or none when a search shall begin.</summary>
    public event Action<Game?>? onCellClicked;

    public void OnGameListRefreshed(GameLists lists)
    {
        if (IsActiveAndEnabled)
        {
            UpdateFromGameList(lists);
        }
        else
        {
            m_RefreshedGameListOnEnable = lists;
        }
    }

    /// <param name="seconds">Until the row shows that it is looking.</param>
    public void CellClicked(float seconds)
    {
        m_Button.IsInteractable = false;
        Run(ShowSearching(seconds));
        if (m_RandomOpponentGame is not { } game)
        {
            MainTableViewContoller.WaitingForRandomOpponent = true;
            onCellClicked?.Invoke(null);
            return;
        }
        onCellClicked?.Invoke(game);
        (m_WaitingForOpponentId, m_RandomOpponentGame) = (Nothing, null);
        MainTableViewContoller.WaitingForRandomOpponent = false;
    }

    public static void ResetRandomOpponentGame() => m_RandomOpponentGame = null;

    protected override void OnEnabled()
    {
        UpdateFromGameList(m_RefreshedGameListOnEnable);
        m_RefreshedGameListOnEnable = null;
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
            if (m_WaitingForOpponentId > 0 || m_RandomOpponentGame is not null)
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
        // The server's own players have ids below these.
        if (lists.Requests.FindLast(static request => request.Opponent is null or { userId: 0 or -1 }) is not { } request)
        {
            return false;
        }
        m_WaitingForOpponentId = request.id;
        return true;
    }

    /// <summary>The search is over: its game has either the search's own number or is the one that changed last.</summary>
    private void ShowGame(GameLists lists)
    {
        if (m_RandomOpponentGame is null)
        {
            m_RandomOpponentGame = lists.Games.Find(static game => game.id == m_WaitingForOpponentId) ?? lists.Games.MaxBy(static game => game.lastUpdated);
        }
        else
        {
            m_WaitingForOpponentId = Nothing;
        }
        if (m_RandomOpponentGame is { } found)
        {
            ShowFound(found);
        }
        else
        {
            m_WaitingForOpponentId = Nothing;
            ShowReady();
        }
    }

    // ---- the three faces

    private void ShowReady()
    {
        m_AvatarImage.SetSimpleSprite(SpriteManager.GetRandomOpponentAvatar());
        Show(isPressable: true, Localize("NEW_GAME_RANDOM_OPPONENT"), Localize("MAIN_RANDOM_OPPONENT_CELL_SUBTITLE_2"));
    }

    private void ShowSearching()
    {
        m_AvatarImage.SetSimpleSprite(SpriteManager.GetRandomOpponentAvatar());
        Show(isPressable: false, Localize("Waiting for random opponent"), Localize("NEW_GAME_RANDOM_OPPONENT_NOTE"));
    }

    private void ShowFound(Game game)
    {
        var opponent = game.Opponent ?? new WorbixUser { userId = -1 };
        m_AvatarImage.SetAvatar(new WxUserWrapper(opponent), 0, game.language);
        Show(isPressable: true, Localize(opponent.usernameStripped ?? ""), string.Format(Localize("Ready to play round X"), game.CurrentRound.round + 1));
    }

    private void Show(bool isPressable, string title, string description)
    {
        m_Title.DoEmojiText(title);
        m_Description.Text = description;
        m_Button.IsInteractable = isPressable;
        m_Arrow.SetActive(isPressable);
        m_Spinner.SetActive(!isPressable);
    }
}
