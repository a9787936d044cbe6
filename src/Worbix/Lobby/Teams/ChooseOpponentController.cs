/*
 * Leads the player from the offered games to an accepted one. OnWillShow resets the screen,
 * OnShown requests the offers, and RequestTeamGameDone deals the cards. From then on, swipes
 * change _gameIndex and the betting group changes _betAmount, and ShowWin combines both into the
 * possible win and unlocks the play button. That button passes the current Candidate to Accept,
 * which opens the summary.
 */
using System.Numerics;
using Worbix.Events;
using Worbix.Scenes;

namespace Worbix.Lobby;

/// <summary>The screen where the player bets chips on a game against a member of another team, and picks the opponent from a pile of cards.</summary>
public sealed class ChooseOpponentController : ScreenBase
{
    private const int Cards = 3;

    /// <summary>After this many seconds, the cards lie on the table, and the bars on them begin to fill.</summary>
    private const float BarDelay = 0.4f;
    private const float Fall = 0.3f;
    private const float Turn = 0.2f;

    /// <summary>The angle between one card of the pile and the next, in degrees.</summary>
    private const float Fan = 3;

    private readonly Slab[] _pile = new Slab[Cards];
    private readonly TeamMemberCardController[] _opponentCards = new TeamMemberCardController[Cards];
    private readonly Loading _spinner = Loading();
    private readonly RichLabel _youWinAmountText = new() { Style = Styles.Heading, Alignment = Alignment.Centre, Colour = Palette.Text };
    private readonly BettingGroup _bettingGroup = new();
    private readonly InfoPopupButton _info = new() { message = "TEAM_TUTORIAL_WIN" };
    private readonly PlayButton _play;

    /// <summary>The possible opponents that the cards show. Null until the server has sent them.</summary>
    private TeamResult? _teamResult;
    private int _betAmount;
    /// <summary>
    /// The index of the top card in _pile and also of its game in the result. It starts at the last
    /// dealt card and falls towards 0 as cards are swiped away.
    /// </summary>
    private int _gameIndex;

    public ChooseOpponentController()
    {
        var table = Area();
        for (var i = 0; i < Cards; i++)
        {
            _pile[i] = new Slab { Corner = Metrics.PopupCorner, TakesPointer = true };
            table.With(_pile[i].With(_opponentCards[i] = new TeamMemberCardController().Fill()).Centred(TeamMemberCardController.Width, TeamMemberCardController.Height));
            // The bottom card can't be swiped away, so one opponent is left to play against.
            if (i > 0)
            {
                _pile[i].Object.Add(new SwipableCardController { onDiscarded = OnCardSwipedAway });
            }
        }
        _bettingGroup.bettingAmountSelected = OnBettingAmountSelected;
        _play = new PlayButton(OnPlayButtonClicked);
        _play.Button.Takes = TakenClicks.Careful;
        this.With(StillScreen(
            Area(
                _youWinAmountText.AlongTop(80, 0, Metrics.Margin),
                Section(Localize("TEAMPLAY_YOUR_BET").InCapitals()).AlongTop(52, 134, Metrics.Margin),
                new ChipCounter().AtRight(Metrics.Margin, 122, 264, 72),
                _info.AtRight(Metrics.Margin + 288, 122, 72, 76),
                _bettingGroup.AlongTop(180, 222, Metrics.Margin)).AlongTop(402, 1130).WideLeft(top: 540, height: 402),
            table.With(_spinner.Centred(320, 110)).AlongTop(860, 230).WideRight(top: 400, height: 860))
            .WithEdges(Foot(_play).WideLeft()));
    }

    private TeamGame? Candidate => _teamResult?.games?.ElementAtOrDefault(_gameIndex);

    public void Open() => Navigation.Push(Controller);

    public void OnPlayButtonClicked()
    {
        if (Candidate is { } game)
        {
            Accept(game).LogFailure();
        }
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        // Must be added after this screen's own handler. That one sets the bet to 0, and then the
        // group may choose the smallest bet, which sets it to 10. In the other order, the reset
        // would wipe out the bet while its button still looked chosen.
        Controller.OnWillShow += _bettingGroup.OnWillShow;
        Controller.OnShown += OnShown;
        Controller.OnWillHide += _bettingGroup.OnWillHide;
    }

    private void OnWillShow()
    {
        _betAmount = 0;
        _play.Button.IsInteractable = false;
        _bettingGroup.DisableButtons();
        _spinner.SetActive(true);
        _youWinAmountText.Text = Localize("TEAMPLAY_CHOOSE_OPPONENT_PLACE_BET");
        _teamResult = null;
        foreach (var card in _pile)
        {
            // Stops movements left from the last visit, which would otherwise go on changing the
            // card after the reset.
            card.Object.KillTweens();
            (card.Box.Rotation, card.Box.Anchored) = (0, Vector2.Zero);
            card.SetActive(false);
        }
    }

    private void OnShown() => Offer().LogFailure();

    private async Task Offer()
    {
        var isHere = Stay();
        var offers = Backend.Teams.RequestTeamGame();
        // WhenAny doesn't throw if the request fails. The failure is dealt with only by
        // OrConnectionError, after the check that the screen is still in use.
        await Task.WhenAny(offers);
        if (!isHere())
        {
            return;
        }
        if (await offers.OrConnectionError())
        {
            RequestTeamGameDone(await offers);
        }
        else
        {
            Close();
        }
    }

    public void RequestTeamGameDone(TeamResult result)
    {
        if (result.games is not { Count: > 0 } games)
        {
            return;
        }
        _spinner.SetActive(false);
        _bettingGroup.EnableButtons();
        _teamResult = result;
        // With five games, three cards are dealt and the index is 2. With one game, it is 0.
        _gameIndex = Math.Min(games.Count, Cards) - 1;
        for (var i = 0; i <= _gameIndex; i++)
        {
            // Three cards get the angles -6, -3 and 0 degrees, so the top card lies straight.
            Deal(_pile[i].Object, (i - _gameIndex) * Fan);
            _opponentCards[i].SetupWithTeamGame(games[i], BarDelay);
        }
        ShowWin();
    }

    /// <summary>The card falls onto the pile, and turns a little when it lies there.</summary>
    private static void Deal(SceneObject card, float angle)
    {
        (card.Box.Scale, card.Box.Rotation) = (new Vector2(2), -angle);
        card.SetActive(true);
        card.ScaleTo(1, Fall);
        // The turn starts after 0.2 seconds and takes another 0.2, so it ends at 0.4 seconds, just
        // when the bars begin to fill.
        card.RotateTo(angle, Turn).After(Turn);
    }

    private void OnBettingAmountSelected(int amount)
    {
        _betAmount = _play.Cost = amount;
        ShowWin();
    }

    private void OnCardSwipedAway(SceneObject card)
    {
        // When card 2 is swiped away, card 1 becomes the candidate. Max keeps the index from
        // falling below 0.
        _gameIndex = Math.Max(0, Array.FindIndex(_pile, other => other.Object == card) - 1);
        ShowWin();
    }

    private void ShowWin()
    {
        // The bet and the offers can arrive in either order. The smallest bet is usually chosen
        // before the server answers, so that call does nothing, and the one in RequestTeamGameDone
        // shows the win. A player without a bet finds the play button locked until they choose
        // one.
        if (_betAmount > 0 && Candidate is { } game)
        {
            _youWinAmountText.Text = $"{Localize("TEAMPLAY_CHOOSE_OPPONENT_YOU_WIN")} {Numbers.Text(new Winnings(game.odds, _betAmount).Total)} <sprite=6>";
            _play.Button.IsInteractable = true;
        }
    }

    private async Task Accept(TeamGame game)
    {
        var isHere = Stay();
        // Keeps the bet on the screen the same as the one that is sent while the request runs.
        _bettingGroup.DisableButtons();
        // Numbers the rounds from 0 in list order before the game is sent. If rounds is null, the
        // comparison is false and the loop is skipped.
        for (var i = 0; i < game.rounds?.Count; i++)
        {
            game.rounds[i].round = i;
        }
        Tracking.TrackTeamPlayBetClickPlay(_betAmount, _gameIndex + 1);
        await _play.Button.WaitFor(Backend.Teams.AcceptTeamGame(game, _betAmount).OrConnectionError());
        // The outcome is read from the stored team game, not from the awaited call. Without one,
        // the screen closes. With one, the summary opens only if isHere still holds after the
        // wait.
        if (Backend.Teams.TeamGame is null)
        {
            Close();
        }
        else if (isHere())
        {
            Locator.Get<TeamGameSummaryController>().Open();
        }
    }

    private void Close() => Navigation.Pop(Controller);
}
