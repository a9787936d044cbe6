/*
 * Shows the player's weekly place, prize and leaderboard, and lets the prize be claimed. The
 * constructor lays out the parts, and OnCreated ties them to the controller's events: before each
 * showing everything is refilled from TournamentHelper and Backend.Tournaments, once shown the
 * table scrolls to the player's card, and hiding empties it. Claiming starts the request and
 * leaves the screen without awaiting an answer.
 */
namespace Worbix.Events;

/// <summary>The player's result in a tournament, and the coins that they can collect.</summary>
public sealed class TournamentRewardController : ScreenBase
{
    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel _username = Heading();
    private readonly PlainLabel _placeDaily = Score(alignment: Alignment.Centre);
    private readonly PlainLabel _totalPlayers = Note(alignment: Alignment.Centre);
    private readonly PlainLabel _claimAmount = Score(alignment: Alignment.Centre);
    private readonly Picture _trophy = new() { KeepsAspect = true };
    private readonly Picture _coinPack = new() { KeepsAspect = true };
    private readonly TournamentTableViewController _tableViewController = new();
    private readonly Button _claimButton;

    public TournamentRewardController() => this.With(Screen(
        _avatarImage.At(450, 230, 180, 180).WideLeft(),
        _trophy.At(655, 245, 150, 150).WideLeft(),
        _username.AlongTop(80, 424, Metrics.Margin).WideLeft(),
        _placeDaily.AlongTop(90, 520, Metrics.Margin).WideLeft(),
        _totalPlayers.AlongTop(44, 610, Metrics.Margin).WideLeft(),
        _tableViewController.AlongTop(TournamentOpponentCell.CardHeight, 700).WideAcross(top: 840, height: TournamentOpponentCell.CardHeight),
        _coinPack.AlongTop(360, 1060).WideRight(top: 230, height: 360),
        _claimAmount.AlongTop(90, 1440, Metrics.Margin).WideRight(top: 610, height: 90, margin: Metrics.Margin),
        Foot(_claimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), ClaimTournamentPrice, Icons.Reward))));

    public void Open() => Navigation.Push(Controller);

    public void ClaimTournamentPrice()
    {
        if (Backend.Tournaments.Tournament is { } tournament)
        {
            TournamentClaim.Claim(tournament).LogFailure();
            // Blocks a second press while the screen is leaving; OnWillShow decides anew from the
            // stored claim.
            _claimButton.IsInteractable = false;
        }
        // Stands outside the condition, so the button closes the screen even when there is no
        // tournament.
        Navigation.Pop();
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        // Relies on the cards that OnWillShow has made by then, as the scroll is worked out from
        // their count.
        Controller.OnShown += () => _tableViewController.AnimateToPlayer(TournamentHelper.GetWeeklyPlacement());
        Controller.OnHidden += () => _tableViewController.SetTableViewData([], dailyScore: false);
    }

    private void OnWillShow()
    {
        var place = TournamentHelper.GetWeeklyPlacement();
        _username.DoEmojiText(WxCoreUserWrapper.Default.GetUserNameStripped());
        _avatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
        _placeDaily.Text = Localize("TOURNAMENT_ROUND_SUMMARY_PLACE_X", place + 1);
        _totalPlayers.Text = Localize("TOURNAMENT_PANEL_OF_X_PLAYERS", TournamentHelper.GetNumberOfParticipants());
        _claimAmount.Text = Numbers.Text(TournamentHelper.GetMyWeeklyTournamentParticipant()?.reward?.amount ?? 0);
        // Places count from 0: 0 to 2 give 9, 3 to 8 give 7, 9 to 15 give 5, and later ones 3.
        _coinPack.Sprite = MoneyPile.Coins(place switch { < 3 => 9, < 9 => 7, < 16 => 5, _ => 3 });
        // The division is taken relative to TOURNAMENT_DIVISION_ID100 and held at 0 below it. From
        // place 3 on, null clears a badge left by an earlier showing.
        _trophy.Sprite = place < 3 ? Awards.Badge(place, Math.Max(0, TournamentHelper.GetMyDivision() - TournamentHelper.TOURNAMENT_DIVISION_ID100)) : null;
        // Without a tournament the button stays usable, and then merely closes the screen.
        _claimButton.IsInteractable = Backend.Tournaments.Tournament is not { } tournament || !FilePersistantManager.IsTournamentRewardClaimed(tournament.tournamentId);
        _tableViewController.ResetToStart();
        _tableViewController.SetTableViewData(Backend.Tournaments.WeeklyResults, dailyScore: false);
    }
}
