/*
 * Builds the tutorial's pages and keeps its button in step with the page in view. The constructor
 * lays out the fixed frame once, and ShowPages fills it with pages that suit the topic and the
 * player. Both the page row's event and the next button end in SnapFinished, which records the
 * current page that the rest of the controller relies on.
 */
using Worbix.Lobby;

namespace Worbix.Account;

public sealed partial class TutorialController
{
    private readonly PageRow _pages = new PageRow().Fill();
    private readonly Button _next;
    private readonly Button _back;
    private Component[] _shown = [];
    private int _page;

    public TutorialController()
    {
        _pages.Reached += SnapFinished;
        this.With(StillScreen(
            _pages.WideAcross(top: 0),
            _pages.Dots.AlongBottom(56, 240).WideLeft(),
            (_next = PrimaryButton(clicked: NextPage)).AlongBottom(152, 48, Metrics.Margin).WideLeft())
            .WithEdges((_back = IconButton(Icons.Back, CloseTutorial)).At(48, 60, 96, 96).WideLeft()));
    }

    public void SnapFinished(int page)
    {
        _page = page;
        // With three pages, pages 0 and 1 say continue and page 2 says play or close, depending on
        // whether this is the first time.
        _next.Face.Text = Localize(page < _shown.Length - 1 ? "TUTORIAL_BUTTON_CONTINUE" : _firstTimeShown ? "TUTORIAL_PLAY" : "TUTORIAL_BUTTON_CLOSE");
    }

    private void ShowPages()
    {
        // A new player's first game has only one round. After it, the home screen explains whole games. Players whom a friend has invited begin with a whole
        // game.
        var hasOneRound = _firstTimeShown && !MainViewController.IsInvited;
        // The topic is tested first, so Levels wins even for a new player. Otherwise a new player
        // without an invitation gets two pages, and others get three.
        _pages.Show(_shown = _topic == TutorialTopic.Levels ? Levels() : hasOneRound ? HowToPlay() : [.. HowToPlay(), Rounds()]);
        // Must follow the assignment of _shown, whose length decides the button's label.
        SnapFinished(0);
    }

    private static Component[] HowToPlay() =>
    [
        Page(Localize("TUTORIAL_TRACE"), $"{Localize("TUTORIAL_TRACE_NOTE")} {Localize("TUTORIAL_TIME_NOTE")}", new TracingExample().Centred(880, 880)),
        Page(Localize("TUTORIAL_BONUS"), Localize("TUTORIAL_BONUS_NOTE"), new Grid { CellSize = new(408, 392), Gap = new(Metrics.Gap), Columns = 2 }.With(
            Bonus('D', "TUTORIAL_DOUBLE_LETTER"), Bonus('T', "TUTORIAL_TRIPLE_LETTER"),
            Bonus('V', "TUTORIAL_DOUBLE_WORD"), Bonus('W', "TUTORIAL_TRIPLE_WORD")).Centred(840, 808)),
    ];

    /// <summary>
    /// The sample scores add up to 1225 against 1140, so the left player wins the game despite
    /// losing the second round.
    /// </summary>
    private static Area Rounds() => Page(Localize("TUTORIAL_ROUNDS"), Localize("TUTORIAL_ROUNDS_NOTE"), Column(
        64,
        Row(0, Avatar(0, 4).Sized(320, 320), Space(), Avatar(3, 4).Sized(320, 320)).Sized(height: 340),
        Round(402, 391), Round(355, 420), Round(468, 329)).Centred(760, 700));

    private static Component[] Levels() =>
    [
        Page(Localize("TUTORIAL_LEVELS"), Localize("TUTORIAL_LEVELS_NOTE"), new LevelRing { Level = 5, Progress = 0.7f }.Centred(520, 520)),
        Page(Localize("TUTORIAL_COINS"), Localize("TUTORIAL_COINS_NOTE"), Pile(MoneyPile.Coins(7))),
        Page(Localize("TUTORIAL_CHIPS"), Localize("TUTORIAL_CHIPS_NOTE"), Pile(MoneyPile.Chips(7))),
    ];

    /// <summary>In a wide window, picture and text are larger. The picture is on the right, and the text above the button.</summary>
    private static Area Page(string title, string note, Component picture)
    {
        // Picture and text get separate scales, as they grow by different factors in landscape.
        picture.Object.Add(new ResponsiveScale { m_landscapeScale = 1.12f });
        var text = Area(Heading(title).AlongTop(80), Paragraph(note, Alignment.UpperCentre).AlongTop(250, 100, 42));
        text.Object.Add(new ResponsiveScale { m_landscapeScale = 1.3f });
        return Area(
            Area(picture).Fill(top: 160, bottom: 660).WideRight(top: 0, height: Engine.Screen.WideReference.Y),
            text.AlongBottom(350, 300, Metrics.Margin).WideLeft(top: 575, height: 350, margin: 130));
    }

    private static Card Bonus(char bonus, string key)
    {
        var name = Text(Localize(key), Styles.Count, Alignment.Centre).AlongBottom(120, 20, 24);
        // Translated names can be too long for one line of the card.
        name.Wraps = true;
        return Card(Tile("A", TileState.Idle, 1, bonus).Centred(188, 188, y: 56), name);
    }

    private static Stack Round(int own, int other) => Row(
        Metrics.Gap,
        Text(Numbers.Text(own), Styles.Name).Sized(width: 100),
        new BalanceBar { Share = (float)own / (own + other) }.Sized(height: 24).Grow(),
        Text(Numbers.Text(other), Styles.Name, Alignment.Right).Sized(width: 100));

    private static Picture Pile(Sprite picture) => new Picture { Sprite = picture, KeepsAspect = true }.Centred(760, 550);
}
