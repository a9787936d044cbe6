using Worbix.Account;

namespace Worbix.Lobby;

/// <summary>Shares texts and pictures with friends. The callbacks are called with true if something was shared.</summary>
public sealed class SocialManager : Singleton<SocialManager>
{
    public bool IsTwitterAvailable() => Outside.SocialNetwork.IsOffered;

    public bool IsSMSAvailable() => false;

    public bool IsEmailAvailable() => true;

    public void TwitterShare(string message, Action<bool>? callback, string? imagePath = null, string? url = null)
    {
        Outside.Sharing.Share(url is null ? message : $"{message} {url}", imagePath);
        callback?.Invoke(true);
    }

    public void SMSShare(string message, Action<bool>? callback, string? imagePath = null) => TwitterShare(message, callback, imagePath);

    /// <summary>Begins a mail in the player's mail program. The picture is left out, because a mail link can't contain files.</summary>
    public void EmailShare(string subject, string body, string recipient, string? imagePath, Action<bool>? callback) => callback?.Invoke(
        App.OpenLink($"mailto:{Uri.EscapeDataString(recipient)}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}"));

    public IReadOnlyList<string> GetFacebookPermissions() => ["publish_actions"];

    public void OpenAppStorePage() => IncentivisedRateUsPopupController.OpenAppStorePage();

    public void OpenFacebookPage() => Links.Open(GameLinks.FacebookPage);

    public void OpenTwitterPage() => Links.Open(GameLinks.TwitterPage);
}

public static class PlatformUtils
{
    public static void Share(string subject, string body) => Outside.Sharing.Share($"{subject}\n{body}");
}
