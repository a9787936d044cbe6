/*
 * Announces a campaign with its title, the days left, a description and buttons to social pages.
 * The constructor builds the parts without campaign data. Initialize then fills them in, hides
 * links that have no address and tracks the view. Describe chooses the text by the avatars that
 * the player has.
 */
using Worbix.Account;

namespace Worbix.Events;

/// <summary>Shows how many days are left until a campaign begins, and leads to the game's pages in social networks.</summary>
public sealed class CampaignAnnouncePopup : ViewBase, IInitializeView<CampaignData>
{
    private readonly PlainLabel _nameText = Heading();
    private readonly PlainLabel _startsText = Name(alignment: Alignment.Centre);
    private readonly RichLabel _description = Paragraph(alignment: Alignment.Centre);
    private readonly Button _facebook;
    private readonly Button _twitter;
    private readonly Stack _links;

    public CampaignAnnouncePopup()
    {
        _facebook = Button(Localize("ABOUT_FACEBOOK"), OpenFacebook, Icons.Like);
        _twitter = Button(Localize("SETTINGS_FOLLOW"), OpenTwitter, Icons.Open);
        _links = Column(16, _facebook.Sized(height: Metrics.ButtonHeight), _twitter.Sized(height: Metrics.ButtonHeight));
        this.With(Scrim(ClosePopup), Popup(
            Crest(Icons.Event, Tone.Gold),
            _nameText.Sized(height: 84),
            _startsText.Sized(height: 56),
            _description,
            _links,
            Buttons(PrimaryButton(Localize("OK"), ClosePopup))));
    }

    /// <summary>
    /// A translation key that an object initializer can replace. That happens after the constructor
    /// has run, so the key is first read in Initialize.
    /// </summary>
    public string _startsTextTag { get; init; } = "CAMPAIGN_X_DAYS_UNTIL_START";

    public void Initialize(CampaignData campaign)
    {
        _nameText.Text = campaign.Title;
        // A part of a day counts as a whole one: 2 days and 6 hours give 2 + 1 = 3.
        _startsText.Text = Count(_startsTextTag, CampaignAnnounceCell.DaysUntilStart(campaign));
        // A campaign without rivals gets its own description too, since All is true for an empty
        // sequence.
        _description.Text = Describe(campaign);
        _facebook.SetActive(GameLinks.FacebookPage.Length > 0);
        _twitter.SetActive(GameLinks.TwitterPage.Length > 0);
        // Has to follow the two calls above, whose result it reads. With both buttons hidden the
        // column is hidden too, so that no empty part is left in the popup.
        _links.SetActive(_facebook.Object.IsActive || _twitter.Object.IsActive);
        Tracking.TrackCampaignAnnouncePopupView("show");
    }

    public void OpenFacebook() => Links.Open(GameLinks.FacebookPage);

    public void OpenTwitter() => Links.Open(GameLinks.TwitterPage);

    public void ClosePopup() => Navigation.Pop();

    /// <summary>A campaign has the same rivals each time. A player who already has the avatars of all rivals isn't promised any avatars.</summary>
    internal static string Describe(CampaignData campaign) => campaign.Weeks.SelectMany(static week => week.Bots).All(CampaignPrices.HasAvatar)
        ? campaign.Say("EVENT_DESCRIPTION")
        : Localize("CHRISTMAS_EVENT_ANNOUNCEMENT_DESCRIPTION");
}
