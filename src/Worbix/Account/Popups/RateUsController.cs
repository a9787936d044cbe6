/*
 * Leads the player through a popup whose single main button changes its meaning at each step.
 * ResetAll prepares the first step before the popup shows; a star then leads through
 * OnStarsClicked to the review step or the feedback step, and both end in Thank. Show sets the
 * texts and _goOn together, so the button's label and its action stay matched. The stars and the
 * feedback field are switched separately, after Show.
 */
namespace Worbix.Account;

/// <summary>Asks the player to rate the game with stars. Many stars lead to its page in the store, few to an email to its makers.</summary>
public sealed class RateUsController : ScreenBase
{
    private const int Stars = 5;
    /// <summary>
    /// Ratings of 3, 4 and 5 lead to the review step, 1 and 2 to the feedback step.
    /// </summary>
    private const int FewestForReview = 3;

    private readonly Icon[] _stars = [.. Enumerable.Range(0, Stars).Select(static _ => new Icon { Shape = Icons.Level, TakesPointer = true }.Sized(132, 132))];
    private readonly PlainLabel _title = Heading().Sized(height: 76);
    private readonly RichLabel _note = Paragraph(alignment: Alignment.UpperCentre);
    private readonly TextField _feedbackInput;
    private readonly Stack _starsRoot;
    private readonly Component _feedback;
    private readonly Button _later;
    private readonly Button _next;
    /// <summary>
    /// The button's handler reads this field when clicked, so replacing the value is enough to
    /// change the step.
    /// </summary>
    private Action _goOn = static () => { };
    private int _rating;

    public RateUsController()
    {
        for (var i = 0; i < Stars; i++)
        {
            // The handlers need their own copy. The loop variable is shared, so a handler that
            // read i would see 5, its value after the loop.
            var rating = i + 1;
            _stars[i].OnClick(() => OnStarsClicked(rating)).Object.Add<FocusRing>();
        }
        _starsRoot = Row(24, _stars);
        _starsRoot.Alignment = Alignment.Centre;
        this.With(
            Scrim(ClosePopup),
            Popup(
                Crest(Icons.Like, Tone.Accent),
                _title,
                _note,
                _starsRoot,
                _feedback = Field(_feedbackInput = Input(Localize("RATE_FEEDBACK_PLACEHOLDER")), Icons.Edit),
                Buttons(_later = Button(Localize("Later"), ClosePopup), _next = PrimaryButton(clicked: () => _goOn()))));
    }

    public static bool IsOffered => HasStorePage || GameLinks.SupportAddress.Length > 0;

    private static bool HasStorePage => AppStoreLinks.AndroidFreeUrl.Length > 0;

    /// <summary>
    /// Null if the field is empty or holds just white space.
    /// </summary>
    private string? Feedback => _feedbackInput.Text.Trim() is { Length: > 0 } text ? text : null;

    public void Open() => Navigation.Push(Controller);

    /// <param name="starIndex">Begins at 1.</param>
    public void OnStarsClicked(int starIndex)
    {
        // The stars stay visible after a choice, so the player can press another one and switch
        // between the two steps.
        _rating = starIndex;
        ColourStars();
        if (starIndex >= FewestForReview)
        {
            // Without a store page, the note is hidden and the button says OK. It then goes
            // straight to the thanks.
            Show("RATE_GOOD", HasStorePage ? "RATE_GOOD_NOTE" : "", HasStorePage ? "RATE_REVIEW" : "OK", OnSubmitReviewClicked);
        }
        else
        {
            Show("RATE_BAD", "RATE_BAD_NOTE", "RATE_FEEDBACK", OnGiveFeedbackClicked);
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
        Show("RATE_FEEDBACK_TITLE", "", "SEND", OnSubmitClicked);
        _starsRoot.SetActive(false);
        _feedback.SetActive(true);
        _feedbackInput.Focus();
    }

    public void OnSubmitClicked()
    {
        // Without text or an address no email is started, but the rating is still tracked and the
        // player thanked.
        if (Feedback is { } feedback && GameLinks.SupportAddress.Length > 0)
        {
            SendFeedbackEmail(feedback);
        }
        Thank();
    }

    public static void SendFeedbackEmail(string feedback) => GameLinks.WriteToSupport($"{feedback}\n\n", "");

    public void ClosePopup() => Navigation.Pop();

    protected override void OnCreated() => Controller.OnWillShow += ResetAll;

    private void ResetAll()
    {
        // The popup keeps its state between openings. The rating must be cleared before
        // ColourStars, which reads it.
        _rating = 0;
        _feedbackInput.Text = "";
        ColourStars();
        Show("RATE_TITLE", "RATE_NOTE", "", static () => { });
        _starsRoot.SetActive(true);
        _feedback.SetActive(false);
        _later.SetActive(true);
    }

    private void Thank()
    {
        // The text is still in the field here, because it is cleared when the popup next shows.
        // After the review step, it is null.
        Tracking.TrackWorbixFeedback(WxCoreUserWrapper.Default.GetUserNameStripped(), _rating, Feedback);
        Show("RATE_THANKS", "", "OK", ClosePopup);
        _starsRoot.SetActive(false);
        _feedback.SetActive(false);
        // The main button now closes the popup, which is what this one does too.
        _later.SetActive(false);
    }

    /// <param name="next">The text of the button for the next step. If empty, the button is hidden.</param>
    private void Show(string title, string note, string next, Action goOn)
    {
        _title.Text = Localize(title);
        _note.Text = Localize(note);
        _note.SetActive(note.Length > 0);
        _next.Face.Text = Localize(next);
        _next.SetActive(next.Length > 0);
        _goOn = goOn;
    }

    /// <summary>
    /// With a rating of 2, stars 0 and 1 are filled in the accent colour and 2 to 4 are hollow.
    /// With 4, stars 0 to 3 are gold.
    /// </summary>
    private void ColourStars()
    {
        for (var i = 0; i < Stars; i++)
        {
            (_stars[i].Shape, _stars[i].Colour) = i >= _rating
                ? (Icons.NoStar, Tone.Gold.Edge)
                : (Icons.Level, _rating < FewestForReview ? Palette.Accent : Palette.Gold);
        }
    }
}
