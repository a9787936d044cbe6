using System.Numerics;
using Worbix.Scenes;
using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Where the player bets chips on a game against a member of another team, and picks the opponent from a pile of cards.</summary>
public sealed class ChooseOpponentController : BehaviourBase
{
    private const string Tag = nameof(ChooseOpponentController);
    private const int Cards = 3;

    /// <summary>The cards' bars fill once they lie on the table.</summary>
    private const float BarDelay = 0.4f;
    private const float Fall = 0.3f;
    private const float Turn = 0.2f;

    /// <summary>Degrees between one card of the pile and the next.</summary>
    private const float Fan = 3;

    private readonly Slab[] _pile = new Slab[Cards];
    private readonly TeamMemberCardController[] m_OpponentCards = new TeamMemberCardController[Cards];
    private readonly Loading m_Spinner = Loading();
    private readonly RichLabel m_YouWinAmountText = new() { Style = Styles.Heading, Alignment = Alignment.Centre, Colour = Palette.Text };
    private readonly BettingGroup m_BettingGroup = new();
    private readonly Button m_PlayButton;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;

    /// <summary>The same opponents are offered until one is accepted.</summary>
    private TeamResult? m_TeamResult;
    private int m_BetAmount;
    private int m_GameIndex;

    public ChooseOpponentController()
    {
        var table = Area();
        for (var i = 0; i < Cards; i++)
        {
            _pile[i] = new Slab { Corner = Metrics.PopupCorner, TakesPointer = true };
            table.With(_pile[i].With(m_OpponentCards[i] = new TeamMemberCardController().Fill()).Centred(TeamMemberCardController.Width, TeamMemberCardController.Height));
            if (i > 0)
            {
                _pile[i].Object.Add(new SwipableCardController { onDiscarded = OnCardSwipedAway });
            }
        }
        m_BettingGroup.bettingAmountSelected = OnBettingAmountSelected;
        this.With(Screen(
            Section(Localize("TEAMPLAY_YOUR_BET").InCapitals()).AlongTop(52, 1264, Metrics.Margin),
            new ChipCounter().AtRight(Metrics.Margin, 1252, 264, 72),
            m_BettingGroup.AlongTop(180, 1352, Metrics.Margin),
            m_YouWinAmountText.AlongTop(80, 1130, Metrics.Margin),
            Foot(m_PlayButton = PrimaryButton(Localize("Play"), OnPlayButtonClicked, Icons.Play)),
            table.With(m_Spinner.Centred(320, 110)).AlongTop(860, 230)));
    }

    private static TeamplayMethodsExtended Service => TeamplayMethodsExtended.Instance;

    private TeamGame? Candidate => m_TeamResult?.games?.ElementAtOrDefault(m_GameIndex);

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void OnPlayButtonClicked()
    {
        if (Candidate is { } game)
        {
            Accept(game).LogFailure(Tag);
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnWillShow += m_BettingGroup.OnWillShow;
        m_ViewController.OnShown += OnShown;
        m_ViewController.OnWillHide += m_BettingGroup.OnWillHide;
    }

    private void OnWillShow()
    {
        m_BetAmount = 0;
        Wait();
        m_YouWinAmountText.Text = Localize("TEAMPLAY_CHOOSE_OPPONENT_PLACE_BET");
        foreach (var card in _pile)
        {
            card.Object.KillTweens();
            (card.Box.Rotation, card.Box.Anchored) = (0, Vector2.Zero);
            card.SetActive(false);
        }
    }

    private void Wait()
    {
        m_PlayButton.IsInteractable = false;
        m_BettingGroup.DisableButtons();
        m_Spinner.SetActive(true);
    }

    private void OnShown()
    {
        if (m_TeamResult is { } known)
        {
            RequestTeamGameDone(known);
        }
        else
        {
            RequestTeamGame().LogFailure(Tag);
        }
    }

    private async Task RequestTeamGame()
    {
        var request = Service.RequestTeamGame();
        if (await request.OrConnectionError())
        {
            RequestTeamGameDone(await request);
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
        m_Spinner.SetActive(false);
        m_BettingGroup.EnableButtons();
        m_TeamResult = result;
        m_GameIndex = Math.Min(games.Count, Cards) - 1;
        for (var i = 0; i <= m_GameIndex; i++)
        {
            Deal(_pile[i].Object, (i - m_GameIndex) * Fan);
            m_OpponentCards[i].SetupWithTeamGame(games[i], BarDelay);
        }
        ShowWin();
    }

    /// <summary>The card falls onto the pile, and turns a little when it lies there.</summary>
    private static void Deal(SceneObject card, float angle)
    {
        (card.Box.Scale, card.Box.Rotation) = (new Vector2(2), -angle);
        card.SetActive(true);
        card.ScaleTo(1, Fall);
        card.RotateTo(angle, Turn).After(Turn);
    }

    private void OnBettingAmountSelected(int amount)
    {
        m_BetAmount = amount;
        ShowWin();
    }

    private void OnCardSwipedAway(SceneObject card)
    {
        m_GameIndex = Math.Max(0, Array.FindIndex(_pile, other => other.Object == card) - 1);
        ShowWin();
    }

    private void ShowWin()
    {
        if (m_BetAmount > 0 && Candidate is { } game)
        {
            m_YouWinAmountText.Text = $"{Localize("TEAMPLAY_CHOOSE_OPPONENT_YOU_WIN")} {Numbers.Text(new Winnings(game.odds, m_BetAmount).Total)} <sprite=6>";
            m_PlayButton.IsInteractable = true;
        }
    }

    private async Task Accept(TeamGame game)
    {
        Wait();
        for (var i = 0; i < game.rounds?.Count; i++)
        {
            game.rounds[i].round = i;
        }
        Tracking.TrackTeamPlayBetClickPlay(m_BetAmount, m_GameIndex + 1);
        await Service.AcceptTeamGame(game, m_BetAmount).OrConnectionError();
        // A refused offer may no longer stand; those that do are offered again.
        m_TeamResult = null;
        if (Service.TeamGame is null)
        {
            Close();
        }
        else if (m_NavigationManager.IsActiveView(m_ViewController))
        {
            Locator.FindReference<TeamGameSummaryController>()!.Open();
        }
    }

    private void Close()
    {
        if (m_NavigationManager.IsActiveView(m_ViewController))
        {
            m_NavigationManager.Pop();
        }
    }
}
