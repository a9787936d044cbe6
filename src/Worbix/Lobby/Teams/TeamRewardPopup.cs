/*
 * Leads the player from the ranking of an ended league to their own team and its reward. Open
 * fills both pages and pushes the popup, and OnWillShow resets what an earlier visit has changed.
 * After the ranking, the player either presses the claim button, which plays an animation and
 * credits the coins locally, or continues without a reward. Both ways end in ContinueNoClaim,
 * which opens the team screen and sends the claim to the server. The reward found during setup is
 * kept in _myReward and decides which controls appear.
 */
using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>The result of the last league: first for all teams, then for the members of the player's team.</summary>
public sealed partial class TeamRewardPopup : ScreenBase
{
    private const float CountDown = 2;
    /// <summary>
    /// Has to stay longer than CountDown, so that the coins are credited locally before the popup
    /// moves on and the claim is sent.
    /// </summary>
    private const float ClaimTime = 3;
    private const float Transition = 0.4f;

    /// <summary>
    /// An amount of 0 means that there is no reward.
    /// </summary>
    private CommercePrice _myReward = new();

    private bool HasReward => _myReward.amount > 0;

    public void Open(TeamLeague archivedLeague)
    {
        SetupWithTeamLeague(archivedLeague);
        Navigation.Push(Controller);
    }

    public void SetupWithTeamLeague(TeamLeague archivedLeague)
    {
        var teams = archivedLeague.teams ?? [];
        DivisionGradient.SetColorToDivision(_glowBackground, archivedLeague.division, 0.5f);
        _leagueTrophyImage.Sprite = SpriteManager.GetLeagueTrophy(archivedLeague.division);
        _league.Text = TeamPlayHelper.GetDivisionName(archivedLeague.division);
        // Takes the teams in the order of the list, so the best must come first. With fewer than
        // three teams, the remaining steps are hidden.
        for (var place = 0; place < _podiumCells.Length; place++)
        {
            if (teams.ElementAtOrDefault(place) is { } team)
            {
                _podiumCells[place].SetupWithTeam(team);
            }
            else
            {
                _podiumCells[place].SetupEmpty();
            }
        }
        // The popup is used again for later leagues, and without clearing, the new rows would be
        // added below the old ones.
        _scrollContent.Clear();
        _scrollContent.ShowRanking(teams);
        _memberScrollContent.Clear();
        // Reset before the search, so that a league without the player's team doesn't keep the
        // reward of an earlier one.
        _myReward = new CommercePrice();
        if (TeamPlayHelper.GetMyTeamFromList(teams) is { } own)
        {
            SetupTeam(own, teams.Count);
            // Only prepares the message about a new division and doesn't show it.
            TeamPromoteDemotePopup.SetTeamLeague(archivedLeague);
        }
    }

    public void ContinueFromTeamRanking()
    {
        // Hidden only after the animation, or the page would vanish instead of sliding out to the
        // left.
        Turn(_ranking, -PageWidth).Then(() => _ranking.SetActive(false));
        _members.SetActive(true);
        // Starts one page width to the right, so that both pages move left side by side.
        _members.Box.Anchored = new(PageWidth, 0);
        Turn(_members, 0);
    }

    public void ClaimPressed()
    {
        // The steps below take three seconds. Meanwhile a second press would credit the coins
        // twice, and closing would interrupt the sequence.
        _claimButton.IsInteractable = false;
        _closeDialogButton.SetActive(false);
        _earningAmount.Count(_myReward.amount, 0, CountDown);
        _coinParticles.Emit(30);
        // The coins are credited after 2 seconds, when the amount has counted down to 0, and the
        // popup moves on after 3.
        Invoke(TakeReward, CountDown);
        Invoke(ContinueNoClaim, ClaimTime);
    }

    /// <summary>Also called if the player doesn't claim the reward. It is claimed anyway, or the server would send the result again.</summary>
    public void ContinueNoClaim()
    {
        _closeDialogButton.SetActive(false);
        Locator.Get<TeamViewController>().Open();
        // Not awaited, so the team screen opens without waiting for the server. A failure is
        // logged, not shown to the player.
        Claim(_myReward).LogFailure();
    }

    protected override void OnCreated() => Controller.OnWillShow += OnWillShow;

    private static float PageWidth => Host.Current.Screen.Size.X;

    private static Tween Turn(Component page, float x) => page.Object.MoveAnchored(new(x, 0), Transition).With(Motion.Both);

    /// <summary>Collects the reward, unless the player has left the team, and so has already got it. Then updates the coins.</summary>
    private static async Task Claim(CommercePrice reward)
    {
        try
        {
            if (TeamPlayHelper.IsInTeam())
            {
                await Backend.Teams.ClaimLeaguePrice();
            }
        }
        finally
        {
            // Runs even if the claim fails, so the balance is requested again after the coins that
            // TakeReward may have added locally.
            await Backend.Commerce.RequestGetBalance(CurrencyId.Coin);
        }
    }

    private void SetupTeam(Team team, int teams)
    {
        _teamIcon.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
        _teamNameText.DoEmojiText(team.name);
        _teamPlacementText.Text = Localize("TEAM_REWARD_PLACE_AND_CHIPS", $"{team.stats?.position}/{teams}", Numbers.Text(team.stats?.score ?? 0));
        _myReward = TeamPlayHelper.GetPlayerTeamMemberFromTeam(team).reward ?? new CommercePrice();
        var place = 0;
        // Members without a score come last. Equal scores keep the order of the list and still get
        // different places: 50, 50 and 30 become 1, 2 and 3.
        foreach (var member in (team.members ?? []).OrderByDescending(static member => member.stats?.score))
        {
            var row = new TeamMemberCellController();
            _memberScrollContent.With(row);
            row.SetCellData(++place, member);
        }
    }

    /// <summary>
    /// Restores the first page, the positions and the buttons, because an earlier visit may have
    /// ended on the members' page with the claim button disabled.
    /// </summary>
    private void OnWillShow()
    {
        _ranking.SetActive(true);
        _members.SetActive(false);
        _ranking.Box.Anchored = _members.Box.Anchored = default;
        _earningAmount.Text = Numbers.Text(_myReward.amount);
        _reward.SetActive(HasReward);
        _youMustContributeLabel.SetActive(!HasReward);
        // Hides the whole foot around the button, not just the button. The parent exists because
        // the constructor has put both buttons into one.
        _claimButton.Object.Parent!.SetActive(HasReward);
        _continueNoClaimButton.Object.Parent!.SetActive(!HasReward);
        _claimButton.IsInteractable = true;
        _closeDialogButton.SetActive(true);
    }

    private void TakeReward()
    {
        // Changes only the local wallet, so the coins appear at once. The request to the server
        // follows in ContinueNoClaim.
        Backend.Commerce.AddToLocalWallet((CurrencyId)_myReward.currency, _myReward.amount);
        Tracking.TrackCurrencyEarned(
            CurrencyMethods.Coins, (int)_myReward.amount, (int)Backend.Commerce.AvailableCoins, Object.Name, "Claim coins", "TeamPlay");
    }
}
