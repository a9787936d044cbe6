/*
 * Puts the pages in a scrolling row above a button that opens the list of teams. Unlike the
 * screen, which comes and goes, the pages are built once, in the constructor. Scrolling is watched
 * to track when the player reaches the end, once per showing; hiding the screen resets both the
 * position and that flag.
 */
using Worbix.Scenes;

namespace Worbix.Lobby;

/// <summary>Explains team play to a player without a team, and then opens the list of teams.</summary>
public sealed class TeamTutorialController : ScreenBase
{
    /// <summary>When the player has scrolled through this fraction of the pages, they have seen them all.</summary>
    private const float End = 0.9f;

    private readonly ScrollView _scrollRect;
    private readonly ScrollViewSnapper _snapper;
    private readonly PageIndicatorController _dots = new();
    private bool _scrolledToTheEnd;

    public TeamTutorialController()
    {
        _scrollRect = Scroll(Row(0, TeamPlayPages.Create()));
        _scrollRect.Object.Add<ResponsivePagingResolutionScaler>();
        _snapper = _scrollRect.Object.Add(new ScrollViewSnapper { maxSnapAhead = 1 });
        _scrollRect.Scrolled += _ => OnScrollRectValueChanged();
        _dots.Init(TeamPlayPages.Count, _scrollRect.Content!);
        this.With(StillScreen(
            _scrollRect.Fill(top: WorbixHeaderController.Height, bottom: 320),
            new SideFade().Fill(top: WorbixHeaderController.Height, bottom: 320),
            _dots.AlongBottom(60, 236),
            PrimaryButton(Localize("TEAM_JOIN_TITLE"), JoinTeamClicked, Icons.Teams).AlongBottom(152, 48, Metrics.Margin)));
    }

    public void Open() => Navigation.Push(Controller);

    public void OnScrollRectValueChanged()
    {
        // Scrolling raises many events, and the flag lets only the first one beyond the end be
        // tracked. A position of exactly 0.9 does not count yet.
        if (!_scrolledToTheEnd && _scrollRect.NormalisedPosition.X > End)
        {
            _scrolledToTheEnd = true;
            Tracking.TrackTeamPlayScrollToEndOfInstructions();
        }
    }

    public void JoinTeamClicked()
    {
        Tracking.TrackTeamPlayInstructionsClickPlay();
        Locator.Get<TeamJoinViewController>().Open();
    }

    protected override void OnCreated()
    {
        Controller.OnHidden += () =>
        {
            // In this order, a Scrolled event raised during the reset still finds the flag set and
            // is not tracked as another arrival at the end.
            _snapper.ResetScroll();
            _scrolledToTheEnd = false;
        };
    }
}
