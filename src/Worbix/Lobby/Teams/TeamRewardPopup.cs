using Worbix.Wire;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Lobby;

/// <summary>How the last league has ended: first for all teams, then for the members of the player's own.</summary>
public sealed partial class TeamRewardPopup : BehaviourBase
{
    private const float CountDown = 2;
    private const float ClaimTime = 3;
    private const float Transition = 0.4f;

    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private CommercePrice m_MyReward = new();

    private static CommerceMethodsExtended Commerce => CommerceMethodsExtended.Instance;

    private bool HasReward => m_MyReward.amount > 0;

    public void Open(TeamLeague archivedLeague)
    {
        SetupWithTeamLeague(archivedLeague);
        m_NavigationManager.Push(m_ViewController);
    }

    public void SetupWithTeamLeague(TeamLeague archivedLeague)
    {
        var teams = archivedLeague.teams ?? [];
        DivisionGradient.SetColorToDivision(m_GlowBackground, archivedLeague.division, 0.5f);
        m_LeagueTrophyImage.Sprite = SpriteManager.GetLeagueTrophy(archivedLeague.division);
        _league.Text = TeamPlayHelper.GetDivisionName(archivedLeague.division);
        for (var place = 0; place < m_PodiumCells.Length; place++)
        {
            if (teams.ElementAtOrDefault(place) is { } team)
            {
                m_PodiumCells[place].SetupWithTeam(team);
            }
            else
            {
                m_PodiumCells[place].SetupEmpty();
            }
        }
        m_ScrollContent.Clear();
        m_ScrollContent.ShowRanking(teams);
        m_MemberScrollContent.Clear();
        m_MyReward = new CommercePrice();
        if (TeamPlayHelper.GetMyTeamFromList(teams) is { } own)
        {
            SetupTeam(own, teams.Count);
            TeamPromoteDemotePopup.SetTeamLeague(archivedLeague);
        }
    }

    public void ContinueFromTeamRanking()
    {
        Turn(_ranking, -PageWidth).Then(() => _ranking.SetActive(false));
        _members.SetActive(true);
        _members.Box.Anchored = new(PageWidth, 0);
        Turn(_members, 0);
    }

    public void ClaimPressed()
    {
        m_ClaimButton.IsInteractable = false;
        m_CloseDialogButton.SetActive(false);
        m_EarningAmount.Count(m_MyReward.amount, 0, CountDown);
        m_CoinParticles.Emit(30);
        Invoke(TakeReward, CountDown);
        Invoke(ContinueNoClaim, ClaimTime);
    }

    /// <summary>The league is done with, whatever it gave.</summary>
    public void ContinueNoClaim()
    {
        m_CloseDialogButton.SetActive(false);
        Locator.FindReference<TeamViewController>()!.Open();
        Claim().LogFailure(nameof(TeamRewardPopup));
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
    }

    private static Tween Turn(Component page, float x) => page.Object.MoveAnchored(new(x, 0), Transition).With(Motion.Both);

    /// <summary>The server has the last word on what the player owns now.</summary>
    private static async Task Claim()
    {
        try
        {
            await TeamplayMethodsExtended.Instance.ClaimLeaguePrice();
        }
        finally
        {
            await Commerce.RequestGetBalance(CurrencyId.Coin);
        }
    }

    private void SetupTeam(Team team, int teams)
    {
        m_TeamIcon.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
        m_TeamNameText.DoEmojiText(team.name);
        m_TeamPlacementText.Text = string.Format(Localize("TEAM_REWARD_PLACE_AND_CHIPS"), $"{team.stats?.position}/{teams}", Numbers.Text(team.stats?.score ?? 0));
        m_MyReward = TeamPlayHelper.GetPlayerTeamMemberFromTeam(team).reward ?? new CommercePrice();
        var place = 0;
        foreach (var member in (team.members ?? []).OrderByDescending(static member => member.stats?.score))
        {
            var row = new TeamMemberCellController();
            m_MemberScrollContent.With(row);
            row.SetCellData(++place, member);
        }
    }

    private void OnWillShow()
    {
        _ranking.SetActive(true);
        _members.SetActive(false);
        _ranking.Box.Anchored = _members.Box.Anchored = default;
        m_EarningAmount.Text = Numbers.Text(m_MyReward.amount);
        _reward.SetActive(HasReward);
        m_YouMustContributeLabel.SetActive(!HasReward);
        m_ClaimButton.Object.Parent!.SetActive(HasReward);
        m_ContinueNoClaimButton.Object.Parent!.SetActive(!HasReward);
        m_ClaimButton.IsInteractable = true;
        m_CloseDialogButton.SetActive(true);
    }

    private void TakeReward()
    {
        Commerce.AddToLocalWallet((CurrencyId)m_MyReward.currency, m_MyReward.amount);
        Tracking.TrackCurrencyEarned(
            CurrencyMethods.Coins, (int)m_MyReward.amount, (int)Commerce.AvailableCoins, Object.Name, "Claim coins", "TeamPlay");
    }
}
