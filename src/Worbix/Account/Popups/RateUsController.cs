using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Asks the player to rate the game with stars. Many lead to its page in the store, few to a letter to its makers.</summary>
public sealed class RateUsController : BehaviourBase
{
    private const int Stars = 5;
    private const int FewestForReview = 3;

    private readonly Icon[] m_stars = [.. Enumerable.Range(0, Stars).Select(static _ => new Icon { Shape = Icons.Level, TakesPointer = true }.Sized(132, 132))];
    private readonly PlainLabel _title = Heading().Sized(height: 76);
    private readonly RichLabel _note = Paragraph(alignment: Alignment.UpperCentre);
    private readonly TextField m_feedbackInput;
    private readonly Stack m_starsRoot;
    private readonly Component m_feedback;
    private readonly Button _later;
    private readonly Button _next;
    private ViewNavigationManager m_NavigationManager = null!;
    private Action _goOn = static () => { };
    private int m_Rating;

    public RateUsController()
    {
        for (var i = 0; i < Stars; i++)
        {
            var rating = i + 1;
            m_stars[i].OnClick(() => OnStarsClicked(rating));
        }
        m_starsRoot = Row(24, m_stars);
        m_starsRoot.Alignment = Alignment.Centre;
        this.With(
            Scrim(ClosePopup),
            Popup(
                Crest(Icons.Like, Tone.Accent),
                _title,
                _note,
                m_starsRoot,
                m_feedback = Field(m_feedbackInput = Input(Localize("RATE_FEEDBACK_PLACEHOLDER")), Icons.Edit),
                Buttons(_later = Button(Localize("Later"), ClosePopup), _next = PrimaryButton(clicked: () => _goOn()))));
    }

    private static bool HasStorePage => AppStoreLinks.AndroidFreeUrl.Length > 0;

    private static bool TakesLetters => GameLinks.SupportAddress.Length > 0;

    public void Open() => m_NavigationManager.Push(Get<RectViewController>()!);

    /// <param name="starIndex">From 1 on.</param>
    public void OnStarsClicked(int starIndex)
    {
        m_Rating = starIndex;
        ColourStars();
        if (starIndex >= FewestForReview)
        {
            Show("RATE_GOOD", HasStorePage ? "RATE_GOOD_NOTE" : "", HasStorePage ? "RATE_REVIEW" : "OK", OnSubmitReviewClicked);
        }
        else
        {
            Show("RATE_BAD", TakesLetters ? "RATE_BAD_NOTE" : "", TakesLetters ? "RATE_FEEDBACK" : "OK", OnGiveFeedbackClicked);
        }
    }

    public void OnSubmitReviewClicked()
    {
        if (HasStorePage)
        {
            IncentivisedRateUsPopupController.OpenAppStorePage();
        }
        Thank();
    }

    public void OnGiveFeedbackClicked()
    {
        if (!TakesLetters)
        {
            Thank();
            return;
        }
        Show("RATE_FEEDBACK_TITLE", "", "SEND", OnSubmitClicked);
        m_starsRoot.SetActive(false);
        m_feedback.SetActive(true);
    }

    public void OnSubmitClicked()
    {
        if (m_feedbackInput.Text.Trim() is { Length: > 0 } feedback)
        {
            SendFeedbackEmail(feedback);
        }
        Thank();
    }

    public static void SendFeedbackEmail(string feedback) => GameLinks.WriteToSupport($"{feedback}\n\n", "");

    public void ClosePopup() => m_NavigationManager.Pop();

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Get<RectViewController>()!.OnWillShow += ResetAll;
    }

    private void ResetAll()
    {
        m_Rating = 0;
        m_feedbackInput.Text = "";
        ColourStars();
        Show("RATE_TITLE", "RATE_NOTE", "", static () => { });
        m_starsRoot.SetActive(true);
        m_feedback.SetActive(false);
        _later.SetActive(true);
    }

    private void Thank()
    {
        Show("RATE_THANKS", "", "OK", ClosePopup);
        m_starsRoot.SetActive(false);
        m_feedback.SetActive(false);
        _later.SetActive(false);
    }

    /// <param name="next">The button that leads on; empty while there is nothing to go on with.</param>
    private void Show(string title, string note, string next, Action goOn)
    {
        _title.Text = Localize(title);
        _note.Text = Localize(note);
        _note.SetActive(note.Length > 0);
        _next.Face.Text = Localize(next);
        _next.SetActive(next.Length > 0);
        _goOn = goOn;
    }

    private void ColourStars()
    {
        for (var i = 0; i < Stars; i++)
        {
            m_stars[i].Colour = i >= m_Rating ? Tone.Sand.Edge.WithAlpha(110) : m_Rating < FewestForReview ? Palette.Accent : Palette.Gold;
        }
    }
}
