/*
 * Shows the player's final weekly place, the results of all participants and the coins he won, and
 * lets him claim them. Open pushes the screen, and the view's events do the rest: OnWillShow fills
 * it, OnShown scrolls the table to the player, and OnHidden empties the table.
 * ClaimTournamentPrice starts the claim and closes the screen.
 */
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>How a tournament ended for the player, and the coins that he can take.</summary>
public sealed class TournamentRewardController : BehaviourBase
{
    private readonly AvatarImage m_AvatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel m_Username = Heading();
    private readonly PlainLabel m_PlaceDaily = Score(alignment: Alignment.Centre);
    private readonly PlainLabel m_TotalPlayers = Note(alignment: Alignment.Centre);
    private readonly PlainLabel m_ClaimAmount = Score(alignment: Alignment.Centre);
    private readonly Picture m_Trophy = new() { KeepsAspect = true };
    private readonly Picture m_CoinPack = new() { KeepsAspect = true };
    private readonly TournamentTableViewController m_TableViewController = new();
    private readonly Button m_ClaimButton;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;

    public TournamentRewardController() => this.With(Screen(
        m_AvatarImage.Centred(180, 180, y: 640),
        m_Trophy.Centred(150, 150, 190, 640),
        m_Username.AlongTop(80, 424, Metrics.Margin),
        m_PlaceDaily.AlongTop(90, 520, Metrics.Margin),
        m_TotalPlayers.AlongTop(44, 610, Metrics.Margin),
        m_TableViewController.AlongTop(TournamentOpponentCell.CardHeight, 700),
        m_CoinPack.AlongTop(360, 1060),
        m_ClaimAmount.AlongTop(90, 1440, Metrics.Margin),
        Foot(m_ClaimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), ClaimTournamentPrice, Icons.Reward))));

    private static TournamentMethodsExtended Service => TournamentMethodsExtended.Instance;

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void ClaimTournamentPrice()
    {
        if (Service.Tournament is { } tournament)
        {
            // The claim isn't awaited: the screen closes at once, and a failure is only logged.
            // The button stays disabled until OnWillShow decides about it again.
            TournamentClaim.Claim(tournament).LogFailure(nameof(TournamentRewardController));
            m_ClaimButton.IsInteractable = false;
        }
        m_NavigationManager.Pop();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        // Runs after OnWillShow has filled the table, because the scrolling depends on the number
        // of cells and on the width of the view.
        m_ViewController.OnShown += () => m_TableViewController.AnimateToPlayer(TournamentHelper.GetWeeklyPlacement());
        m_ViewController.OnHidden += () => m_TableViewController.SetTableViewData([], dailyScore: false);
    }

    private void OnWillShow()
    {
        var place = TournamentHelper.GetWeeklyPlacement();
        m_Username.DoEmojiText(WxCoreUserWrapper.Default.GetUserNameStripped());
        m_AvatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
        // The placement counts from 0, so the best player has 0 and reads 1 here.
        m_PlaceDaily.Text = string.Format(Localize("TOURNAMENT_ROUND_SUMMARY_PLACE_X"), place + 1);
        m_TotalPlayers.Text = string.Format(Localize("TOURNAMENT_PANEL_OF_X_PLAYERS"), TournamentHelper.GetNumberOfParticipants());
        // Shows 0 if the player isn't among the participants or has no reward.
        m_ClaimAmount.Text = Numbers.Text(TournamentHelper.GetMyWeeklyTournamentParticipant()?.reward?.amount ?? 0);
        // The pile shrinks with the place as shown to the player: 9 for places 1 to 3, 7 for 4 to
        // 9, 5 for 10 to 16, and 3 from 17 on.
        m_CoinPack.Sprite = MoneyPile.Coins(place switch { < 3 => 9, < 9 => 7, < 16 => 5, _ => 3 });
        // Only the first three places get a trophy. Its second number is the distance of the
        // player's division from TOURNAMENT_DIVISION_ID100, and never below 0.
        m_Trophy.Sprite = place < 3 ? Awards.Badge(place, Math.Max(0, TournamentHelper.GetMyDivision() - TournamentHelper.TOURNAMENT_DIVISION_ID100)) : null;
        // Without a tournament the button stays enabled, and a press then only closes the screen.
        m_ClaimButton.IsInteractable = Service.Tournament is not { } tournament || !FilePersistantManager.IsTournamentRewardClaimed(tournament.tournamentId);
        m_TableViewController.ResetToStart();
        m_TableViewController.SetTableViewData(Service.WeeklyResults, dailyScore: false);
    }
}
