using Worbix.Look;
using static Worbix.Engine.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Round;

public sealed partial class GameController
{
    private readonly Component _content;
    private readonly ScoreController _score;
    private readonly Button _done;
    private readonly Button _zoom;
    private readonly Area _boardContainer;
    private readonly Card _pauseView;
    private readonly WordcountWidgetController _wordcount;
    private readonly WordController _word;
    private readonly BoardController _boardController;
    private readonly TeamPlaySectionController _teams = new();

    public override TimeController TimeController { get; }

    public override InkGainedController InkGainedController { get; }

    public override WidgetController WidgetController { get; }

    public GameController()
    {
        var picture = new BoardPicture();
        _boardController = picture.Object.Add(new BoardController { gameController = this });
        picture.Object.Add(new BoardInputController());
        var clock = Clock(m_Time);
        TimeController = clock.Object.Add(new TimeController());
        clock.Object.Add(new CountdownController { Board = picture });
        var score = Score();
        _score = score.Object.Add(new ScoreController());
        var comments = new CommentController { Target = score };
        comments.Arrived += () => _score.UpdateScoreLabel(Result.totalScore);

        this.Fill().With(_content = Screen(
            new Card { Corner = Metrics.LeadCorner }.At(48, 72, 984, 148).With(
                Caption(Localize("ROUND_SCORE")).At(42, 20, 260, 40),
                score.At(42, 54, 200, 84),
                InkGainedController = new InkGainedController().AtRight(42, 0, 210, 148),
                _done = Button(Localize("ROUND_DONE"), OnDoneButton, Icons.Check).AtRight(28, 22, 236, 104)),
            clock.At(434, 40, 212, 212),
            _boardContainer = Area(picture.Fill()).At(48, 540, 984, 984),
            _pauseView = Card(
                Heading(Localize("ROUND_PAUSED")).AlongTop(80, 300),
                PrimaryButton(Localize("ROUND_RESUME"), ResumeGameClicked, Icons.Play).AlongTop(152, 440, margin: 240)).At(48, 540, 984, 984).Hidden(),
            (_wordcount = new WordcountWidgetController()).At(48, 1572, 480, 240),
            new SpeedometerWidgetController().At(552, 1572, 480, 240),
            _teams.At(48, 1828, 984, 72),
            _word = new WordController(comments).At(48, 273, 984, 247),
            _zoom = IconButton(Icons.ZoomIn, OnBoardScaleButton).AtRight(48, 428, 96, 96)));
        WidgetController = Object.Add(new WidgetController { widgets = [.. this.Object.GetAllInChildren<BaseWidgetController>(includeInactive: true)] });
    }

    /// <summary>Practice earns no chips, and ends when the player likes.</summary>
    private void ShowControls()
    {
        var isForFun = isPracticeMode || isTutorialMode;
        _done.SetActive(isForFun);
        _done.IsInteractable = true;
        InkGainedController.SetActive(!isForFun);
        _teams.SetupWithGame(Game!);
    }
}
