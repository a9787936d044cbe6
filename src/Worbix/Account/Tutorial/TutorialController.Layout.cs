using static Worbix.Client.LocalizationManager;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public sealed partial class TutorialController
{
    private readonly PageRow _pages = new PageRow().Fill(top: 160, bottom: 330);
    private readonly Button _next;
    private readonly Button _back;
    private Component[] _shown = [];
    private int _page;

    public TutorialController()
    {
        _pages.Reached += SnapFinished;
        this.With(Screen(
            _pages,
            new SideFade().Fill(top: 160, bottom: 330).WideOnly(),
            (_back = IconButton(Icons.Back, CloseTutorial)).At(48, 60, 96, 96),
            _pages.Dots.AlongBottom(56, 240),
            (_next = PrimaryButton(clicked: NextPage)).AlongBottom(152, 48, Metrics.Margin)));
    }

    public void SnapFinished(int page)
    {
        _page = page;
        _next.Face.Text = Localize(page < _shown.Length - 1 ? "TUTORIAL_BUTTON_CONTINUE" : _topic == TutorialTopic.Levels ? "TUTORIAL_BUTTON_CLOSE" : "TUTORIAL_PLAY");
    }

    private void ShowPages()
    {
        _pages.Show(_shown = _topic == TutorialTopic.Levels ? Levels() : HowToPlay());
        SnapFinished(0);
    }

    private static Component[] HowToPlay() =>
    [
        Page(Localize("TUTORIAL_TRACE"), Localize("TUTORIAL_TRACE_NOTE"), new TracingExample().Centred(760, 760)),
        Page(Localize("TUTORIAL_BONUS"), Localize("TUTORIAL_BONUS_NOTE"), Column(36,
            Bonus('D', "TUTORIAL_DOUBLE_LETTER"), Bonus('T', "TUTORIAL_TRIPLE_LETTER"),
            Bonus('V', "TUTORIAL_DOUBLE_WORD"), Bonus('W', "TUTORIAL_TRIPLE_WORD")).Centred(760, 640)),
        Page(Localize("TUTORIAL_TIME"), Localize("TUTORIAL_TIME_NOTE"), Clock(120).Centred(520, 520)),
        Page(Localize("TUTORIAL_ROUNDS"), Localize("TUTORIAL_ROUNDS_NOTE"), Row(40, Avatar(0, 4).Sized(300, 300), Avatar(3, 4).Sized(300, 300)).Centred(640, 300)),
    ];

    private static Component[] Levels() =>
    [
        Page(Localize("TUTORIAL_LEVELS"), Localize("TUTORIAL_LEVELS_NOTE"), new LevelRing { Level = 5, Progress = 0.7f }.Centred(440, 440)),
        Page(Localize("TUTORIAL_COINS"), Localize("TUTORIAL_COINS_NOTE"), new Coin().Centred(400, 400)),
        Page(Localize("TUTORIAL_CHIPS"), Localize("TUTORIAL_CHIPS_NOTE"), new Chip().Centred(400, 400)),
    ];

    private static Area Page(string title, string note, Component picture) => Area(
        Area(picture).Fill(bottom: 330),
        Heading(title).AlongBottom(80, 220, Metrics.Margin),
        Paragraph(note, Alignment.UpperCentre).AlongBottom(200, 0, 90));

    private static Stack Bonus(char bonus, string key) =>
        Row(48, Tile("A", TileState.Idle, 1, bonus).Sized(132, 132), Name(Localize(key)).Sized(height: 132).Grow());
}
