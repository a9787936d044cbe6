using Worbix.Help;

namespace Worbix;

/// <summary>A support service: articles that answer common questions, and people who answer all other questions.</summary>
public interface ISupport
{
    /// <summary>Whether somebody reads what players write.</summary>
    bool CanContact { get; }

    void Install(string appId, string domain, Dictionary<string, object> config);

    void SetEventsListener(CoreHelpshiftEventsListener listener);

    void Login(Dictionary<string, string> user);

    void Logout();

    /// <param name="locale">A two-letter code.</param>
    void SetLanguage(string locale);

    void ShowFaqs(Dictionary<string, object> config);

    void ShowConversation(Dictionary<string, object> config);
}

/// <summary>The game's own help, and support by mail.</summary>
public sealed class InGameSupport : ISupport
{
    private Language _language;

    public bool CanContact => TovCenterSettings.SupportEmailAddress.Length > 0;

    public void Install(string appId, string domain, Dictionary<string, object> config)
    {
    }

    public void SetEventsListener(CoreHelpshiftEventsListener listener)
    {
    }

    public void Login(Dictionary<string, string> user)
    {
    }

    public void Logout()
    {
    }

    public void SetLanguage(string locale) => _language = Localisation.ToLanguage(locale);

    public void ShowFaqs(Dictionary<string, object> config)
    {
        TovCenter.HelpCenter.Open(_language);
        TovCenter.HelpCenter.ShowCategories();
    }

    /// <summary>Begins a mail to support, which already contains the facts about the player.</summary>
    public void ShowConversation(Dictionary<string, object> config)
    {
        var fields = (Dictionary<string, object>)config["cifs"];
        var lines = fields.Select(static field => $"{field.Key}: {(field.Value as Dictionary<string, string>)?["value"] ?? field.Value}");
        Links.Write(TovCenterSettings.SupportEmailAddress, App.ProductName, "\n\n" + string.Join('\n', lines));
    }
}
