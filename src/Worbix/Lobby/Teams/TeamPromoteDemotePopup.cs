using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Tells once that the team plays in another division than in its last league.</summary>
public sealed class TeamPromoteDemotePopup : BehaviourBase
{
    /// <summary>Patterns a second.</summary>
    private const float targetBackgroundScrollSpeed = 0.12f;
    private const float Acceleration = 3;

    private readonly Gradient leagueBackgroundGradient = new() { Corner = Metrics.CardCorner };
    private readonly TeamplayTiledBackground _pattern = new() { textureScale = 260 };
    private readonly Picture leagueLogoImage = new();
    private readonly Picture leagueTrophyImage = new();
    private readonly PlainLabel congratulationText = Heading();
    private readonly PlainLabel returnText = Note(alignment: Alignment.Centre);
    private readonly PlainLabel titleText = Title();
    private readonly PlainLabel motivationText = Note(alignment: Alignment.Centre);
    private RectViewController s_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private bool m_DidPromoteDemote;
    private float m_BackgroundScrollSpeed;

    public TeamPromoteDemotePopup() => this.With(
        Scrim(CloseDialog),
        Popup(
            leagueBackgroundGradient.Sized(height: 420).With(
                _pattern.Fill(16, 16, 16, 16),
                Plate(Palette.Surface).Centred(340, 340),
                leagueTrophyImage.Centred(220, 220, 0, 26),
                leagueLogoImage.Centred(130, 130, 0, -120)),
            congratulationText.Sized(height: 76),
            returnText.Sized(height: 48),
            titleText.Sized(height: 68),
            motivationText.Sized(height: 48),
            Buttons(PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), CloseDialog))));

    /// <param name="archivedLeague">The league that has ended.</param>
    public static void SetTeamLeague(TeamLeague archivedLeague) => Locator.FindReference<TeamPromoteDemotePopup>()?.SetupWithTeamLeague(archivedLeague);

    /// <summary>Only when there is something to tell.</summary>
    public void Open()
    {
        if (m_DidPromoteDemote)
        {
            m_NavigationManager.Push(s_ViewController);
        }
    }

    public bool ShouldShowPopup() => m_DidPromoteDemote;

    public void CloseDialog() => m_NavigationManager.Pop();

    public void SetupWithTeamLeague(TeamLeague archivedLeague)
    {
        if (TeamplayMethodsExtended.Instance.Team is not { } team || TeamPlayHelper.GetMyTeamFromList(archivedLeague.teams ?? []) is not { } before)
        {
            return;
        }
        m_DidPromoteDemote = team.division != before.division;
        DivisionGradient.SetGradientToDivision(leagueBackgroundGradient, team.division);
        leagueLogoImage.Sprite = SpriteManager.GetLeagueLogo(team.division);
        leagueTrophyImage.Sprite = SpriteManager.GetLeagueTrophy(team.division);
        titleText.Text = TeamPlayHelper.GetDivisionName(team.division);
        (congratulationText.Text, returnText.Text, motivationText.Text) = before.division < team.division
            ? (Localize("TEAM_PROMOTE_TITLE"), Localize("TEAM_PROMOTE_SUB_TITLE"), Localize("TEAM_PROMOTE_BLURB"))
            : (Localize("TEAM_DEMOTE_TITLE"), Localize("TEAM_DEMOTE_SUB_TITLE"), Localize("TEAM_DEMOTE_BLURB"));
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        s_ViewController = Get<RectViewController>()!;
        s_ViewController.OnWillShow += () => m_BackgroundScrollSpeed = 0;
        s_ViewController.OnShown += () => m_DidPromoteDemote = false;
    }

    protected override void OnUpdate()
    {
        var seconds = Host.Current.Clock.Delta;
        m_BackgroundScrollSpeed = float.Lerp(m_BackgroundScrollSpeed, targetBackgroundScrollSpeed, Math.Clamp(seconds * Acceleration, 0, 1));
        _pattern.Drift(m_BackgroundScrollSpeed * seconds);
    }
}
