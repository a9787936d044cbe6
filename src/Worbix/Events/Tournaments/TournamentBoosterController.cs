using Worbix.Round;
using Worbix.Shop;
using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>The last stop before a round of the tournament: the player chooses boosters, and pays.</summary>
public sealed class TournamentBoosterController : BehaviourBase
{
    private const BoosterPlacement m_Placement = BoosterPlacement.Tournament;
    private const string TutorialKey = "tournamentBoostersTutorialPlayed";

    private readonly TieredBoosterButton m_TimeBoosterBtn = Booster(BoosterType.TimeExtension);
    private readonly TieredBoosterButton m_BonusTileBoosterBtn = Booster(BoosterType.BonusTile);
    private readonly TieredBoosterButton m_ExtraWordsBoosterBtn = Booster(BoosterType.ExtraWords);
    private readonly PlayButton _play;
    private readonly Picture _badge = new() { KeepsAspect = true };
    private GameController m_GameController = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private ModalNavigationController _popups = null!;
    private TieredBoosterManager m_BoosterManager = null!;

    public TournamentBoosterController() => this.With(Screen(
        _badge.AlongTop(400, 300),
        Heading(Localize("TOURNAMENT_ROUND_TITLE")).AlongTop(80, 740, Metrics.Margin),
        Paragraph(Localize("TOURNAMENT_RULE_ROUNDS"), Alignment.UpperCentre).AlongTop(110, 830, 110),
        Name(Localize("EVENT_BOOSTERS")).Fill(56, 1010, 160, 814),
        RoundButton(Icons.Help, ShowNewBoosterTutorial).AtRight(Metrics.Margin, 1010, 88, 88),
        Row(Metrics.Gap, m_TimeBoosterBtn, m_BonusTileBoosterBtn, m_ExtraWordsBoosterBtn).AlongTop(396, 1120, Metrics.Margin),
        QuietButton(Localize("TOURNAMENT_ABOUT_BOOSTERS"), OpenAboutBoostersPopup).AlongTop(96, 1540, 240),
        (_play = new PlayButton(Play)).AlongBottom(152, 48, Metrics.Margin)));

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void Play()
    {
        if (m_NavigationManager.IsRunningAction || !TournamentTicket.Check(_popups))
        {
            return;
        }
        if (!TournamentTicket.IsDue)
        {
            TryParticipateOnTournament(true);
            return;
        }
        m_NavigationManager.LockNavigation(true);
        Locator.LocateFirst(out PurchaseAssistant assistant);
        assistant.AddPurchaseOrder(TournamentTicket.ProductName, PurchaseReason.TournamentAccess, Complete, isLocalOnly: false).Purchase();

        void Complete(PurchaseResult result)
        {
            m_NavigationManager.LockNavigation(false);
            TryParticipateOnTournament(result == PurchaseResult.Success);
        }
    }

    /// <param name="isAllowed">The ticket is paid, or there is none to pay.</param>
    public void TryParticipateOnTournament(bool isAllowed)
    {
        if (!isAllowed)
        {
            Debug.LogError("Product purchase failed!");
            return;
        }
        ConsumeTieredBooster();
        m_GameController.OpenView(
            new Game { language = FilePersistantManager.GetCurrentLanguage(), rounds = [new GameRound()] }, AbstractGameController.GameMode.TournamentMode);
        Tracking.TrackPlayTournamentRound(TournamentHelper.GetMyDivision(), TournamentHelper.GetCurrentDay());
    }

    /// <summary>Takes all that the player has into the next round.</summary>
    public void ConsumeTieredBooster()
    {
        foreach (var button in new[] { m_TimeBoosterBtn, m_BonusTileBoosterBtn, m_ExtraWordsBoosterBtn })
        {
            if (button.IsActiveAndEnabled)
            {
                m_BoosterManager.ConsumeBoosters(m_Placement, button.m_BoosterType, null, null);
            }
        }
        m_BoosterManager.SaveToCloud();
    }

    public void ShowNewBoosterTutorial() => m_InstantiatedViews.OpenModalOnClick(BoostersTutorialPopup.Tournament);

    public void OpenAboutBoostersPopup() => m_InstantiatedViews.OpenModalOnClick(nameof(AboutBoostersPopup));

    public void Pop() => m_NavigationManager.Pop();

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_GameController);
        Locator.LocateFirst(out m_InstantiatedViews);
        Locator.LocateFirst(out m_BoosterManager);
        Locator.LocateFirst(out _popups);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += Show;
        m_ViewController.OnShown += ExplainOnce;
    }

    private void Show()
    {
        _badge.Sprite = BadgeUtils.GetDivisionBadge(TournamentHelper.GetMyDivision()).icon;
        _play.Cost = TournamentTicket.Cost;
    }

    private void ExplainOnce()
    {
        if (!FilePersistantManager.IsKeyOnValue(TutorialKey))
        {
            FilePersistantManager.SetKeyOnValue(TutorialKey);
            ShowNewBoosterTutorial();
        }
    }

    private static TieredBoosterButton Booster(BoosterType type) => new() { m_BoosterType = type, m_Placement = m_Placement };
}
