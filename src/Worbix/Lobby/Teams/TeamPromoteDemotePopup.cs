/*
 * Compares the team's present division with the one in the ended league and prepares a message of
 * promotion or demotion. SetupWithTeamLeague fills the popup and records whether the division
 * changed, and it has to run before Open or ShouldShowPopup, which read that record. Once the
 * popup has been shown, the record is cleared. While it is visible, OnUpdate moves the background
 * pattern, which gathers speed from rest.
 */
namespace Worbix.Lobby;

/// <summary>Tells the player that the team has moved to another division since its last league.</summary>
public sealed class TeamPromoteDemotePopup : ScreenBase
{
    /// <summary>The speed of the moving background, in repetitions of its pattern per second.</summary>
    private const float TargetBackgroundScrollSpeed = 0.12f;
    /// <summary>
    /// The share of the remaining difference in speed that is made up per second, before the limit
    /// in OnUpdate.
    /// </summary>
    private const float Acceleration = 3;

    private readonly Gradient _leagueBackgroundGradient = new() { Corner = Metrics.CardCorner };
    private readonly TeamplayTiledBackground _pattern = new() { textureScale = 260 };
    private readonly Picture _leagueLogoImage = new();
    private readonly Picture _leagueTrophyImage = new();
    private readonly PlainLabel _congratulationText = Heading();
    private readonly PlainLabel _returnText = Note(alignment: Alignment.Centre);
    private readonly PlainLabel _titleText = Title();
    private readonly PlainLabel _motivationText = Note(alignment: Alignment.Centre);
    private readonly Confetti _confetti = new Confetti().Fill();
    /// <summary>
    /// True from a setup that finds a change until the popup has been shown, so one setup announces
    /// the change only once.
    /// </summary>
    private bool _didPromoteDemote;
    private float _backgroundScrollSpeed;

    public TeamPromoteDemotePopup() => this.With(
        ResultScrim(CloseDialog),
        Popup(
            _leagueBackgroundGradient.Sized(height: 420).With(
                _pattern.Fill(16, 16, 16, 16),
                new Picture { Sprite = Characters.Peeking(0) }.At(8, 180, 240, 240),
                new Picture { Sprite = Characters.Peeking(8) }.At(544, 180, 240, 240),
                Plate(Palette.Surface).Centred(340, 340),
                _leagueTrophyImage.Centred(220, 220, 0, 26),
                _leagueLogoImage.Centred(130, 130, 0, -120)),
            _congratulationText.Sized(height: 76),
            _returnText.Sized(height: 48),
            _titleText.Sized(height: 68),
            _motivationText.Sized(height: 48),
            Buttons(PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), CloseDialog))),
        _confetti);

    /// <param name="archivedLeague">The league that has ended.</param>
    public static void SetTeamLeague(TeamLeague archivedLeague) => Locator.FindReference<TeamPromoteDemotePopup>()?.SetupWithTeamLeague(archivedLeague);

    /// <summary>Does nothing when the team has stayed in its division.</summary>
    public void Open()
    {
        if (_didPromoteDemote)
        {
            Navigation.Push(Controller);
        }
    }

    public bool ShouldShowPopup() => _didPromoteDemote;

    public void CloseDialog() => Navigation.Pop();

    public void SetupWithTeamLeague(TeamLeague archivedLeague)
    {
        // Without a present team, or if the team isn't in the ended league, there is nothing to
        // compare. The popup and its record then stay as they were.
        if (Backend.Teams.Team is not { } team || TeamPlayHelper.GetMyTeamFromList(archivedLeague.teams ?? []) is not { } before)
        {
            return;
        }
        _didPromoteDemote = team.division != before.division;
        DivisionGradient.SetGradientToDivision(_leagueBackgroundGradient, team.division);
        _leagueLogoImage.Sprite = SpriteManager.GetLeagueLogo(team.division);
        _leagueTrophyImage.Sprite = SpriteManager.GetLeagueTrophy(team.division);
        _titleText.Text = TeamPlayHelper.GetDivisionName(team.division);
        // A larger number is the better division, so going from 2 to 3 is a promotion. An
        // unchanged division also gives false and gets the texts of a demotion, but Open doesn't
        // show the popup then.
        var isPromoted = before.division < team.division;
        _confetti.SetActive(isPromoted);
        (_congratulationText.Text, _returnText.Text, _motivationText.Text) = isPromoted
            ? (Localize("TEAM_PROMOTE_TITLE"), Localize("TEAM_PROMOTE_SUB_TITLE"), Localize("TEAM_PROMOTE_BLURB"))
            : (Localize("TEAM_DEMOTE_TITLE"), Localize("TEAM_DEMOTE_SUB_TITLE"), Localize("TEAM_DEMOTE_BLURB"));
    }

    protected override void OnCreated()
    {
        // Uses the same corner as the gradient, so that the moving pattern is cut off along the
        // rounded edge.
        _leagueBackgroundGradient.Object.Add(new Clip { Corner = Metrics.CardCorner });
        // Lets the background start from rest each time the popup appears.
        Controller.OnWillShow += () => _backgroundScrollSpeed = 0;
        // Cleared only after showing, because Open still needs the value to decide whether to push
        // the popup.
        Controller.OnShown += () => _didPromoteDemote = false;
    }

    protected override void OnUpdate()
    {
        var seconds = Host.Current.Clock.Delta;
        // Closes part of the gap to the target in each frame, so the speed rises quickly at first
        // and then levels off. A frame of 0.02 seconds closes 6 percent: from 0 to 0.0072. The
        // clamp keeps a frame longer than a third of a second from overshooting the target.
        _backgroundScrollSpeed = float.Lerp(_backgroundScrollSpeed, TargetBackgroundScrollSpeed, Math.Clamp(seconds * Acceleration, 0, 1));
        _pattern.Drift(_backgroundScrollSpeed * seconds);
    }
}
