/*
 * Shows one page of a list at a time, chosen by a page number that counts from 1. Next raises the
 * number and redraws, or closes the popup on the last page. OnCreated settles which pages there
 * are before it ties the label and the page to the showing of the view.
 */
namespace Worbix.Round;

/// <summary>Explains boosters, page by page.</summary>
public sealed class BoostersTutorialPopup : ScreenBase
{
    public const string Tournament = "TournamentBoostersTutorialV2Popup";
    public const string TeamPlay = "TeamPlayBoostersTutorialPopup";

    private readonly Button _button;
    private int _currentPage = 1;

    public BoostersTutorialPopup() => this.Fill().With(
        Scrim(ClosePopup),
        Popup([
            .. pages,
            Buttons(_button = PrimaryButton("", Next)),
            CloseButton(ClosePopup)]));

    /// <summary>If true, the popup has no page about the booster for extra words, because a teammate finds these words in team play.</summary>
    public bool isTeamPlayBoosterView { get; init; }

    public List<Component> pages { get; } =
    [
        Page(Icons.Live, "BOOSTER_TUTORIAL_LEVELS", "BOOSTER_TUTORIAL_LEVELS_TEXT"),
        Page(Icons.Words, "BOOSTER_TUTORIAL_WORDS", "BOOSTER_TUTORIAL_WORDS_TEXT"),
        Page(Icons.Play, "BOOSTER_TUTORIAL_ROUND", "BOOSTER_TUTORIAL_ROUND_TEXT"),
    ];

    public void Open() => Navigation.Push(Controller);

    public void Next()
    {
        if (_currentPage >= pages.Count)
        {
            ClosePopup();
            return;
        }
        // The label and the page are both worked out from this number, so it must change before
        // they are updated.
        _currentPage++;
        UpdateButtonLabel();
        UpdatePage();
    }

    public void ClosePopup() => Navigation.Pop();

    public void UpdatePage() => ShowOnly(pages[_currentPage - 1], [.. pages]);

    public void UpdateButtonLabel() => _button.Face.Text = _currentPage == pages.Count
        ? Localize("REWARDED_BOOSTER_TUTORIAL_POPUP_CONFIRM")
        : Localize("REWARDED_BOOSTER_TUTORIAL_POPUP_NEXT_BUTTON", _currentPage, pages.Count);

    protected override void OnCreated()
    {
        // The flag is set after the constructor has already added all pages, so the surplus page
        // is taken out here. It must be hidden as well: once it is off the list, ShowOnly no
        // longer reaches it. Two pages remain, and the button confirms on page 2.
        if (isTeamPlayBoosterView)
        {
            pages[1].SetActive(false);
            pages.RemoveAt(1);
        }
        var view = Controller;
        view.OnWillShow += UpdateButtonLabel;
        view.OnWillShow += UpdatePage;
        // The next showing begins with the first page again.
        view.OnHidden += () => _currentPage = 1;
    }

    private static Component Page(Sprite icon, string title, string text) => Column(24,
        Area(Icon(icon, Tone.Sky).Centred(168, 168)).Sized(height: 200),
        Heading(Localize(title)),
        Paragraph(Localize(text), Alignment.UpperCentre));
}
