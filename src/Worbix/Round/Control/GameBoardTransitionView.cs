using System.Collections;
using Worbix.Lobby;
using Worbix.Wire;

namespace Worbix.Round;

/// <summary>Shown while the server looks for an opponent. Then the round opens, but not before the player has had time to read this screen.</summary>
public sealed class GameBoardTransitionView : ViewBase, IInitializeView
{
    private const float Timer = 3.5f;
    private const float KillTimer = 30;

    /// <summary>After this many seconds, a request that hasn't reached the server is sent again.</summary>
    private const float Pause = 1;

    private readonly PlainLabel _loadingText = Title();
    private readonly Avatar _player = new();
    private readonly Tile _unknown = new() { Letter = "?", State = TileState.Resting };
    private readonly Avatar _opponent = new();
    private readonly PlainLabel _playerName = Name(alignment: Alignment.Centre);
    private readonly PlainLabel _opponentName = Name(alignment: Alignment.Centre);

    public GameBoardTransitionView() => this.Fill().With(Screen(
        ScatteredTiles().Centred(0, 0, y: 100),
        _player.Centred(300, 300, -190, 280),
        _unknown.Centred(300, 300, 190, 280),
        _opponent.Centred(300, 300, 190, 280),
        _playerName.Centred(360, 56, -190, 80),
        _opponentName.Centred(360, 56, 190, 80),
        _loadingText.Centred(984, 80, y: -60),
        new Loading(Leave) { Explanation = "" }.Centred(320, 110, y: -190)));

    public void Open() => Views.OpenViewOnClick(GetType());

    public void Initialize()
    {
        StopRoutines();
        _player.Picture = SpriteManager.GetAvatarFromId(WxCoreUserWrapper.Default.GetAvatarId());
        (_playerName.Text, _opponentName.Text) = (WxCoreUserWrapper.Default.GetUserNameStripped(), "");
        ShowOpponent(false);
    }

    protected override void OnCreated()
    {
        Controller.OnShown += () => Run(OpenRound());
        Controller.OnBackPressed += Leave;
    }

    /// <summary>Requests an opponent. Afterwards, the list of games no longer shows that the player is waiting for an opponent.</summary>
    private static async Task<Game> FindOpponent(string requestId)
    {
        try
        {
            return await Backend.Games.RequestRandomOpponent(FilePersistantManager.GetCurrentLanguage(), requestId);
        }
        finally
        {
            MainTableViewContoller.WaitingForRandomOpponent = false;
        }
    }

    /// <summary>False if the server wasn't reached, or hasn't answered yet.</summary>
    private static bool IsAnswered(Task<Game> request) =>
        request.IsCompleted && request.Exception?.InnerException is not SkylanceRequestException { ServerMessage: null };

    private IEnumerator OpenRound()
    {
        var start = Host.Current.Clock.Now;
        // If an answer was lost, the server recognises the next attempt by the id, and finds no second game.
        var requestId = RawRequest.NewId();
        var request = FindOpponent(requestId);
        while (!IsAnswered(request) && Host.Current.Clock.Now <= start + KillTimer)
        {
            _loadingText.Text = Localize(Backend.IsCutOff ? "Connection error" : "GAME_SEARCHING_OPPONENT");
            if (request.IsCompleted)
            {
                yield return Wait.Seconds(Pause);
                request = FindOpponent(requestId);
            }
            yield return null;
        }
        if (!IsAnswered(request))
        {
            GiveUp($"Loading timed out with kill timer: {KillTimer}s\nGame ID: ");
            yield break;
        }
        _loadingText.Text = Localize(request.IsCompletedSuccessfully ? "Loading..." : "Connection error");
        if (request is { IsCompletedSuccessfully: true, Result.Opponent: { } found })
        {
            (_opponent.Picture, _opponentName.Text) = (SpriteManager.GetAvatarFromId(found.avatarId), found.usernameStripped ?? "");
            ShowOpponent(true);
            _opponent.Box.Scale = new System.Numerics.Vector2(0.7f);
            _opponent.Object.ScaleTo(1, Motion.PopupOpen).With(Motion.Spring);
        }
        yield return Wait.Until(() => Host.Current.Clock.Now >= start + Timer);

        if (request.Exception is { InnerException: var error })
        {
            Debug.LogError($"{error}");
            GiveUp($"{error}");
        }
        else if (request.Result is { rounds: null, id: var id })
        {
            GiveUp($"Game rounds is null. Id: {id}");
        }
        else
        {
            Navigation.GoOn(() => Play(request.Result));
        }
    }

    private void ShowOpponent(bool isFound)
    {
        _opponent.SetActive(isFound);
        _unknown.SetActive(!isFound);
    }

    private void Play(Game game)
    {
        if (Locator.Get<GameController>().OpenView(game, AbstractGameController.GameMode.NormalGame))
        {
            Locator.Get<ClassicGameSummaryController>().OpenBelow(game);
        }
        else
        {
            Leave();
        }
    }

    /// <summary>Leaves the search. If the server has already found a game, the home screen shows it.</summary>
    internal void Leave()
    {
        StopRoutines();
        Navigation.GoOn(Navigation.PopToRoot);
    }

    private void GiveUp(string reason)
    {
        CrashlyticsWrapper.LogException(new InvalidOperationException($"{reason}\n{System.Environment.StackTrace}"));
        Leave();
    }
}
