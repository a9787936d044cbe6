/*
 * Builds one page with the logo at the top, an icon, title and description in the middle and a
 * button at the bottom. The constructor fixes only the layout; the texts and the configured
 * colours come from UpdateUi, which has to run before the page is shown. The page asks for no
 * permission itself: a click on the button raises OnApproved, and TrackingWrapper reacts to it.
 */
namespace Worbix.Help;

/// <summary>Explains the operating system's dialog for tracking permission before the dialog opens.</summary>
public sealed class TrackingPopupContainer : BehaviourBase
{
    private readonly LogoElement _logo = new() { AppliesThemeByItself = false };
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _description = Paragraph(alignment: Alignment.UpperCentre);
    private readonly ButtonElement _acknowledgeButton = new(PrimaryButton().Sized(height: 152));

    public TrackingPopupContainer()
    {
        _title.Wraps = true;
        // The lambda reads OnApproved at each click, so handlers that subscribe after this
        // constructor are called too, and a click without handlers does nothing.
        _acknowledgeButton.OnClick += () => OnApproved?.Invoke();
        var text = Column(Metrics.SectionGap, Icon(Icons.Offer, Tone.Second).Sized(208, 208), _title, _description);
        text.Alignment = Alignment.Centre;
        this.With(
            _logo.AlongTop(64, 96),
            text.Fill(96, 200, 96, 260),
            _acknowledgeButton.AlongBottom(152, 48, Metrics.Margin));
    }

    /// <summary>Raised when the player has read the explanation.</summary>
    public event Action? OnApproved;

    public void UpdateUi(IdfaOptInConfig idfaConfig, Language language)
    {
        _logo.Color = idfaConfig.logo.GetColor();
        (_title.Text, _title.Colour) = (
            idfaConfig.title.GetText(language, Language.EN_US, IdfaOptInConfig.DefaultTitleKey), idfaConfig.title.GetColor());
        var description = idfaConfig.description;
        // The second paragraph is optional, and its default key is passed only if the paragraph
        // exists. With one paragraph, the text ends in the two line breaks.
        _description.Text = description.GetParagraphText(0, language, Language.EN_US, IdfaOptInConfig.DefaultDescAKey) + "\n\n"
            + (description.HasParagraph(1) ? description.GetParagraphText(1, language, Language.EN_US, IdfaOptInConfig.DefaultDescBKey) : "");
        _description.Colour = description.GetColor();
        _acknowledgeButton.Text = idfaConfig.buttonOk.GetText(language, Language.EN_US, IdfaOptInConfig.DefaultBtnOkKey);
        _acknowledgeButton.BackgroundColor = idfaConfig.buttonOk.GetBackgroundColor();
        _acknowledgeButton.TextColor = idfaConfig.buttonOk.GetColor();
    }
}
