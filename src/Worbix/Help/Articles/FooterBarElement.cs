/*
 * Offers ways to reach the makers when the help itself isn't enough. The pages call Show and Hide
 * on the bar, and a static flag, shared by all bars until the host resets, decides whether Hide
 * has an effect. The contact button records the press and then opens the support form.
 */
namespace Worbix.Help;

/// <summary>Below the help: a button that asks support, and links to the makers' website and social networks.</summary>
public sealed class FooterBarElement : BaseElement
{
    /// <summary>True once the player has searched often. The bar then stays on every page.</summary>
    private static bool _alwaysVisible;

    private readonly TitleElement _titleText;
    private readonly TextElement _bodyText;

    static FooterBarElement() => Host.Resetting += static () => _alwaysVisible = false;

    public FooterBarElement() : this(new TitleElement(), new TextElement(), new SocialBarElement(), new ContactButtonElement())
    {
    }

    /// <summary>
    /// Takes the parts as parameters so that the same instances go to the base class and into the
    /// fields. The base gets the contact button before the social bar, which sets their order on
    /// the page.
    /// </summary>
    private FooterBarElement(TitleElement title, TextElement body, SocialBarElement social, ContactButtonElement contact)
        : base(title, body, contact, social) =>
        (_titleText, _bodyText, SocialBarElement, ContactButtonElement) = (title, body, social, contact);

    public SocialBarElement SocialBarElement { get; }

    public ContactButtonElement ContactButtonElement { get; }

    public string TitleText
    {
        get => _titleText.Text;
        // Tags are converted on writing, so the getter returns the converted text, not the one
        // that was set.
        set => _titleText.Text = value.ConvertHtmlTags();
    }

    public string BodyText
    {
        get => _bodyText.Text;
        set => _bodyText.Text = value.ConvertHtmlTags();
    }

    public override void Show() => Show(alwaysVisible: false);

    public void Show(bool alwaysVisible)
    {
        // Each call replaces the flag, so a later Show() with no argument lets Hide work again.
        _alwaysVisible = alwaysVisible;
        ContactButtonElement.SetActive(Outside.Support.CanContact);
        // Without contact and without social pages the bar would offer nothing, so it stays hidden
        // even if alwaysVisible is true.
        SetActive(Outside.Support.CanContact || SocialBarElement.HasPages);
    }

    public override void Hide()
    {
        if (!_alwaysVisible)
        {
            base.Hide();
        }
    }

    /// <summary>
    /// Runs whenever the bar is enabled or the language changes, so it replaces a TitleText or
    /// BodyText set from elsewhere.
    /// </summary>
    protected override void UpdateTexts()
    {
        TitleText = Localisation.GetString("contact_us");
        BodyText = Localisation.GetString("contact_us_description");
    }
}

public sealed class ContactButtonElement() : ButtonElement(Button(icon: Icons.Mail).Sized(height: Metrics.ButtonHeight))
{
    public void OnContactClick() => OpenSupportForm();

    public void OpenSupportForm()
    {
        TovCenter.TriggerInteraction("Contact");
        TovCenter.Instance!.HelpshiftApi.ContactSupport(null);
    }

    protected override void UpdateTexts() => Text = Localisation.GetString("contact_us");

    protected override void OnStart() => OnClick += OnContactClick;
}
