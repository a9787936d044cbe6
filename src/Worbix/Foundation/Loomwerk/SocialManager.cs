using Worbix.Engine;
using Worbix.Platform;

namespace Loomwerk;

/// <summary>Shares texts and pictures with friends. The callbacks tell whether something was shared.</summary>
public sealed class SocialManager : Singleton<SocialManager>
{
    public bool IsTwitterAvailable() => true;

    public bool IsSMSAvailable() => false;

    public bool IsEmailAvailable() => true;

    public void TwitterShare(string message, Action<bool>? callback, string? imagePath = null, string? url = null)
    {
        Outside.Sharing.Share(url is null ? message : $"{message} {url}", imagePath);
        callback?.Invoke(true);
    }

    public void SMSShare(string message, Action<bool>? callback, string? imagePath = null) => TwitterShare(message, callback, imagePath);

    /// <summary>Begins a letter in the player's mail program, which takes no pictures this way.</summary>
    public void EmailShare(string subject, string body, string recipient, Action<bool>? callback) => callback?.Invoke(
        App.OpenLink($"mailto:{Uri.EscapeDataString(recipient)}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}"));
}
