/*
 * A row with one button for each address that the settings contain. OnStart fills the row, and a
 * press first reports the button's name as an interaction and then opens the address.
 */
namespace Worbix.Help;

/// <summary>Links to the makers' website and to their pages in social networks, if they have any.</summary>
public sealed class SocialBarElement : BaseElement
{
    private readonly Stack _buttons;

    public SocialBarElement() : this(Row(Metrics.Gap))
    {
    }

    private SocialBarElement(Stack buttons) : base(buttons) => _buttons = buttons;

    /// <summary>
    /// Joins the three addresses, so one that isn't empty is enough. False if there are no social
    /// settings, which OnStart needs.
    /// </summary>
    public static bool HasPages => TovCenterSettings.SocialSettings is { } pages
        && (pages.TwitterProfileAddress + pages.FacebookProfileAddress + pages.WebsiteAddress).Length > 0;

    protected override void OnStart()
    {
        var settings = TovCenterSettings.SocialSettings;
        Add("Twitter", settings.TwitterProfileAddress);
        Add("Facebook", settings.FacebookProfileAddress);
        Add("Website", settings.WebsiteAddress, Icons.Home);
    }

    private void Add(string name, string address, Sprite? icon = null)
    {
        if (address.Length > 0)
        {
            // A button with an icon has no text, but its name is still reported.
            _buttons.With(Kit.Button(icon is null ? name : "", () =>
            {
                TovCenter.TriggerInteraction(name);
                Links.Open(address);
            }, icon).Sized(0, Metrics.ButtonHeight).Grow());
        }
    }
}
