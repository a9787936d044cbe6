using Worbix.Help;

namespace Worbix;

/// <summary>
/// Articles that answer common questions, and people who answer all other questions: the game's own help, and support by mail. So there is no service to
/// install or to log in to.
/// </summary>
public class Support
{
    private Language _language;

    /// <summary>Whether somebody reads what players write.</summary>
    public virtual bool CanContact => TovCenterSettings.SupportEmailAddress.Length > 0;

    public virtual void Install(string appId, string domain, Dictionary<string, object> config)
    {
    }

    public virtual void SetEventsListener(CoreHelpshiftEventsListener listener)
    {
    }

    public virtual void Login(Dictionary<string, string> user)
    {
    }

    public virtual void Logout()
    {
    }

    /// <param name="locale">A two-letter code.</param>
    public virtual void SetLanguage(string locale) => _language = Localisation.ToLanguage(locale);

    public virtual void ShowFaqs(Dictionary<string, object> config)
    {
        TovCenter.HelpCenter.Open(_language);
        TovCenter.HelpCenter.ShowCategories();
    }

    /// <summary>Begins a mail to support, which already contains the facts about the player.</summary>
    public virtual void ShowConversation(Dictionary<string, object> config)
    {
        var fields = (Dictionary<string, object>)config["cifs"];
        var lines = fields.Select(static field => $"{field.Key}: {(field.Value as Dictionary<string, string>)?["value"] ?? field.Value}");
        Links.Write(TovCenterSettings.SupportEmailAddress, App.ProductName, "\n\n" + string.Join('\n', lines));
    }
}
