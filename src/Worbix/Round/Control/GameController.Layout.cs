/*
 * Builds the round's screen once and arranges its parts for the shape of the window. The
 * constructor creates the controls, hangs the controllers for clock, score, board and widgets on
 * them, and then hands Place and ShowZoom to layout helpers as callbacks. Place chooses between an
 * upright, a wide and a nearly square arrangement. There are two separate sets of widgets, one in
 * a row below the board and one in a column beside it, and both have to hear of the round's
 * events. ShowControls runs for every round and brings back what an earlier round may have hidden.
 */
using System.Numerics;
using Worbix.Events;

namespace Worbix.Round;

public sealed partial class GameController
{
    /// <summary>
    /// At full size, the heading would reach from 6 to 486 in a wide window, over the board's left
    /// edge at 468. Scaled, its 480 units take up 396.
    /// </summary>
    private const float ScaleBesideBoard = 0.825f;

    /// <summary>
    /// Holds everything drawn for the round. It is hidden once the result is shown, so ResetGame
    /// has to activate it again.
    /// </summary>
    private readonly Component _content;
    private readonly Area _parts;
    private readonly Card _head = new() { Corner = Metrics.LeadCorner };
    private readonly ClockFace _clock;
    private readonly TournamentIconController _tournamentMark = new();
    private readonly ScoreController _score;
    private readonly Button _done;
    private readonly Button _finish;
    private readonly Button _zoom;
    private readonly Area _boardContainer;
    private readonly Area _campaignLayer;
    private readonly Card _pauseView;
    private readonly WordController _word;
    private readonly BoardController _boardController;
    private readonly TeamPlaySectionController _teams = new();
    private readonly DashboardController _dashboard;
    private readonly WidgetController _widgetControllerLandscape;
    private readonly VerticalWidgetView _column;

    /// <summary>The size of a wide window's layout. If the window is nearly square, the layout has no column to the right of the board.</summary>
    private static Vector2 SizeOnItsSide => OrientationHelper.IsTablet ? new(1500, isTeamPlayMode ? 1140 : 1080) : new(1920, 1080);

    public override TimeController TimeController { get; }

    public override InkGainedController InkGainedController { get; }

    public override WidgetController WidgetController { get; }

    public GameController()
    {
        var picture = new BoardPicture();
        _boardController = picture.Object.Add(new BoardController { gameController = this });
        picture.Object.Add(new BoardInputController());
        _clock = Clock(m_Time);
        TimeController = _clock.Object.Add(new TimeController());
        _clock.Object.Add(new CountdownController { Board = picture });
        var score = Score();
        _score = score.Object.Add(new ScoreController());
        var comments = new CommentController { Target = score };
        // WordFound raises totalScore at once, but this label waits for the comment to reach the
        // score, so the two can differ for a moment.
        comments.Arrived += () => _score.UpdateScoreLabel(Result.totalScore);
        (WidgetController, _dashboard) = CreateDashboard();
        (_widgetControllerLandscape, _column) = CreateColumn();

        // Many fields are assigned inside this expression, so code that uses _done, _finish or
        // _boardContainer has to come after it.
        this.Fill().With(_content = Screen(Area(_parts = Area(
            _head.With(
                Caption(Localize("ROUND_SCORE")).At(42, 20, 260, 40),
                score.At(42, 54, 200, 84),
                InkGainedController = new InkGainedController().AtRight(42, 0, 210, 148),
                _done = Button(Localize("ROUND_DONE"), OnDoneButton)),
            _clock,
            _tournamentMark,
            _boardContainer = Area(
                picture.Fill(),
                _campaignLayer = Area(Praise(Localize("CAMPAIGN_ROUND")).Fill()).AlongBottom(46, -23)),
            _pauseView = Card(
                Heading(Localize("ROUND_PAUSED")).AlongTop(80, 300),
                PrimaryButton(Localize("ROUND_RESUME"), ResumeGameClicked, Icons.Play).AlongTop(152, 440, margin: 240)).Hidden(),
            _dashboard.At(48, 1572, 984, 328),
            _column,
            _teams,
            _finish = Button(clicked: FinishEarly),
            _zoom = IconButton(Icons.ZoomIn, OnBoardScaleButton),
            _word = new WordController(comments)).Fill()).Fill().FitsOnItsSide(static () => SizeOnItsSide)));
        _done.TakesFocus = _finish.TakesFocus = false;
        _done.Object.Add<PracticeDoneController>();
        Object.Add<BoardScaleController>();
        Object.Add(new ResponsiveLayout(Place));
        _boardContainer.Object.Add(new ResponsiveLayout(_ => ShowZoom()));
        Object.Add(new DashboardEventHandler { m_mode = DashboardController.DashboardMode.Game }).AddModeEventListener(_dashboard.SetMode);
    }

    /// <summary>Makes the row of widgets below the board, with room for two of them.</summary>
    private (WidgetController, DashboardController) CreateDashboard()
    {
        // These are other objects than the widgets from CreateColumn. Each set has its own
        // WidgetController, so ResetGame, WordFound and OnTick call both.
        var widgets = BaseWidgetController.CreateAll();
        var (first, second) = (FreePlace(Icons.Speed), FreePlace(Icons.Words));
        var items = Row(Metrics.Gap).With(Array.ConvertAll(widgets, static widget => widget.Sized(480, 240).Hidden())).With(first, second).Fill();
        (items.StretchesAcross, items.Alignment) = (false, Alignment.UpperLeft);
        var bar = Area(items).Fill();
        var dashboard = new DashboardController
        {
            m_dashboardConfigurations = [new(DashboardController.DashboardMode.Game, widgets), new(DashboardController.DashboardMode.Hidden)],
            m_widgetNavBar = bar,
            m_widgetParent = items,
            EmptyHolders = (first, second),
        };
        return (bar.Object.Add(new WidgetController { widgets = widgets }), dashboard.With(bar));
    }

    /// <summary>Makes the column of widgets beside the board, for a wide window.</summary>
    private static (WidgetController, VerticalWidgetView) CreateColumn()
    {
        var widgets = BaseWidgetController.CreateAll();
        var column = Column(Metrics.Gap).With(Array.ConvertAll(widgets, static widget => widget.Sized(480, 240))).Fill();
        var view = new VerticalWidgetView { m_contentRect = column, m_allWidgets = widgets }.With(column);
        view.Box.Scale = new Vector2(ScaleBesideBoard);
        return (view.Object.Add(new WidgetController { widgets = widgets }), view);
    }

    private static Tag Praise(string text)
    {
        var tag = Tag(text, Tone.Gold, Icons.Event);
        tag.Side = SkiaSharp.SKTextAlign.Center;
        return tag;
    }

    private static Card FreePlace(Sprite icon)
    {
        var (picture, note) = (Icon(icon), Note(Localize("WIDGET_FREE_PLACE"), Alignment.Centre));
        picture.Colour = note.Colour = Palette.Text3;
        return Card(picture.Centred(72, 72, y: 28), note.AlongBottom(44, 44, margin: 20)).Sized(480, 240);
    }

    /// <summary>
    /// Also sets the scale, icon and text that the other shape changed, so it can run again after
    /// each change of shape.
    /// </summary>
    private void Place(bool isLandscape)
    {
        _head.Box.Scale = new Vector2(isLandscape ? ScaleBesideBoard : 1);
        // In a wide window, this button has no icon, because the score beside it needs the space for four digits.
        _done.AtRight(28, 22, isLandscape ? 190 : 236, 104).Get<ButtonFace>()!.Icon = isLandscape ? null : Icons.Check;
        // IsTablet is true for nearly square windows. There, the buttons are next to the clock, where only an icon fits.
        var isNarrow = isLandscape && OrientationHelper.IsTablet;
        (_finish.Face.Text, _finish.Face.Icon) = isNarrow ? ("", Icons.Check) : (Localize("ROUND_DONE"), null);
        _word.Place(isLandscape);
        _teams.Place(isLandscape);
        // In a very high window, the free space is split between top and bottom.
        var spare = isLandscape ? 0 : (Host.Current.Screen.Size.Y - Engine.Screen.Reference.Y) / 2;
        // The opposite values move the area without changing its height. If the screen is 400
        // units higher than the reference, everything moves down by 200. In a wide window, 0 takes
        // back an earlier shift.
        _parts.Fill(top: spare, bottom: -spare);
        if (isLandscape)
        {
            // Clock and heading share the centre line x = 246, which is 140 + 212 / 2 and 6 + 480
            // / 2. When you change a width, change the left position too.
            _clock.OnItsSide(140, 40, 212, 212);
            _tournamentMark.OnItsSide(376, 110, 72, 72);
            _head.OnItsSide(6, 272, 480, 148);
            if (OrientationHelper.IsTablet)
            {
                // This layout is 1500 wide and the board ends at 468 + 984 = 1452, so the column
                // goes below the heading, from 576 to 1080.
                _column.OnItsSide(6, 576, 480, 504);
                _finish.OnItsSide(34, 40, 96, 96);
                _zoom.OnItsSide(34, 152, 96, 96);
            }
            else
            {
                _column.OnItsSide(1434, 4, 480, 504);
                _finish.OnItsSide(151, 816, 190, 96);
                _zoom.OnItsSide(198, 936, 96, 96);
            }
            _boardContainer.OnItsSide(468, 48, 984, 984);
            // Has the same rectangle as the board, because Pause hides the board and shows this
            // card in its place. Keep the two equal in both layouts.
            _pauseView.OnItsSide(468, 48, 984, 984);
            return;
        }
        // These positions assume a width of 1080: the board's 984 leave 48 on each side, and the
        // clock's centre is at 434 + 106 = 540.
        _head.At(48, 72, 984, 148);
        _clock.At(434, 40, 212, 212);
        _tournamentMark.At(334, 110, 72, 72);
        _finish.At(48, 428, 190, 96);
        _zoom.AtRight(48, 428, 96, 96);
        _boardContainer.At(48, 540, 984, 984);
        _pauseView.At(48, 540, 984, 984);
    }

    /// <summary>Activates the controls. Some of them hide themselves at once, because the game's mode doesn't need them.</summary>
    private void ShowControls()
    {
        _done.SetActive(true);
        _finish.SetActive(!currentGameMode.Kind.IsTraining);
        // The buttons are reused for each round, so a state left by the last one has to be undone
        // here.
        _done.IsInteractable = _finish.IsInteractable = true;
        InkGainedController.SetActive(true);
        _campaignLayer.SetActive(isCampaignGameMode);
        // An empty place for a widget would puzzle players who have never had one.
        _dashboard.SetActive(FilePersistantManager.HasWidgetSlot(1) || FilePersistantManager.HasWidgetSlot(2));
        _teams.SetupWithGame(Game!);
    }
}
