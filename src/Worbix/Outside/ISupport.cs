using Worbix.Help;

namespace Worbix;

/// <summary>A service where players find answers, and people who answer the rest.</summary>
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

/// <summary>On the desktop the game shows its help itself, and players write by mail.</summary>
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

    /// <summary>The mail says already what support knows about the player.</summary>
    public void ShowConversation(Dictionary<string, object> config)
    {
        var fields = (Dictionary<string, object>)config["cifs"];
        var lines = fields.Select(static field => $"{field.Key}: {(field.Value as Dictionary<string, string>)?["value"] ?? field.Value}");
        Links.Write(TovCenterSettings.SupportEmailAddress, App.ProductName, "\n\n" + string.Join('\n', lines));
    }
}
