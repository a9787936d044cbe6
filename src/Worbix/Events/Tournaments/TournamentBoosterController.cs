using Worbix.Round;
using Worbix.Shop;

namespace Worbix.Events;

/// <summary>The last screen before a round of the tournament. The player chooses boosters, and pays.</summary>
public sealed class TournamentBoosterController : ScreenBase
{
    private const BoosterPlacement Placement = BoosterPlacement.Tournament;
    private const string TutorialKey = "tournamentBoostersTutorialPlayed";

    private readonly TieredBoosterButton[] _boosters = TieredBoosterButton.CreateAll(Placement);
    private readonly PlayButton _play;
    private readonly Picture _badge = new() { KeepsAspect = true };

    public TournamentBoosterController() => this.With(StillScreen(
        _badge.AlongTop(400, 300).WideLeft(top: 480, height: 400),
        Heading(Localize("TOURNAMENT_ROUND_TITLE")).AlongTop(80, 740, Metrics.Margin).WideLeft(top: 920, height: 80, margin: Metrics.Margin),
        Paragraph(Localize("TOURNAMENT_RULE_ROUNDS"), Alignment.UpperCentre).AlongTop(110, 830, 110).WideLeft(top: 1010, height: 110, margin: 110),
        Area(
            Name(Localize("EVENT_BOOSTERS")).At(56, 0, 860, 96),
            RoundButton(Icons.Help, ShowNewBoosterTutorial).AtRight(Metrics.Margin, 0, 88, 88),
            Row(Metrics.Gap, _boosters).AlongTop(396, 110, Metrics.Margin),
            QuietButton(Localize("TOURNAMENT_ABOUT_BOOSTERS"), OpenAboutBoostersPopup).AlongTop(96, 530, 240)).AlongTop(626, 1010).WideRight(top: 490, height: 626))
        .WithEdges((_play = new PlayButton(Play)).AlongBottom(152, 48, Metrics.Margin).WideLeft()));

    private TieredBoosterManager BoosterManager => field ??= Locator.Get<TieredBoosterManager>();

    public void Open()
    {
        _play.Button.Takes = TakenClicks.Single;
        Navigation.Push(Controller);
    }

    /// <summary>Buys a ticket, then starts the round. If the player leaves the screen in between, the ticket is good for a later round.</summary>
    public void Play()
    {
        if (!TournamentTicket.Check(Locator.Get<ModalNavigationController>()))
        {
            return;
        }
        _play.Button.WaitFor(TournamentTicket.Buy())
            .Then(WhileHere<PurchaseResult>(result => TryParticipateOnTournament(result == PurchaseResult.Success)));
    }

    /// <param name="isAllowed">True if the ticket is paid, or there is none to pay.</param>
    public void TryParticipateOnTournament(bool isAllowed)
    {
        if (!isAllowed)
        {
            Debug.LogError("Product purchase failed!");
            return;
        }
        // After the round, this screen's price stands where the player has just pressed "Continue".
        _play.Button.Takes = TakenClicks.Careful;
        Locator.Get<GameController>().OpenView(
            new Game { language = FilePersistantManager.GetCurrentLanguage(), rounds = [new GameRound()] }, AbstractGameController.GameMode.TournamentMode, () =>
            {
                TournamentTicket.Use();
                ConsumeTieredBooster();
            });
        Tracking.TrackPlayTournamentRound(TournamentHelper.GetMyDivision(), TournamentHelper.GetCurrentDay());
    }

    /// <summary>Takes the player's boosters of all types, and passes them to the next round.</summary>
    public void ConsumeTieredBooster()
    {
        foreach (var button in _boosters.Where(static button => button.IsActiveAndEnabled))
        {
            BoosterManager.ConsumeBoosters(Placement, button.m_BoosterType, null, null);
        }
        BoosterManager.SaveToCloud();
    }

    public void ShowNewBoosterTutorial() => Views.OpenModalOnClick(BoostersTutorialPopup.Tournament);

    public void OpenAboutBoostersPopup() => Views.OpenModalOnClick(nameof(AboutBoostersPopup));

    public void Pop() => Navigation.Pop();

    protected override void OnCreated()
    {
        ShowAndFollow(Show);
        Controller.OnShown += ExplainOnce;
    }

    private void Show()
    {
        _badge.Sprite = BadgeUtils.GetDivisionBadge(TournamentHelper.GetMyDivision()).icon;
        _play.Cost = TournamentTicket.Cost;
        if (TournamentHelper.IsTournamentFinished() || TournamentHelper.IsTournamentProcessing())
        {
            Navigation.Pop(Controller);
        }
    }

    private void ExplainOnce()
    {
        if (Backend.States.IntroduceOnce(TutorialKey))
        {
            ShowNewBoosterTutorial();
        }
    }
}
