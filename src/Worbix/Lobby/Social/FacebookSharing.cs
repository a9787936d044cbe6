/*
 * Sends invitations to games and teams through the social network, and posts links, results and
 * screenshots there. Both kinds of invitation travel as JSON in the request's data, which
 * FacebookIntegration reads to create a game or join a team. BeatFBFriendOpenGraph and
 * ShareScreenShot go through WithPublishPermission, which posts at once if the permission is known
 * and asks for it otherwise. The answer is remembered in _publishActions until the host resets.
 */
using System.Collections;
using Newtonsoft.Json.Linq;
using SkiaSharp;
using Worbix.Account;
using Worbix.Wire;

namespace Worbix.Lobby;

public delegate void PublishActionsCallback(bool granted);

/// <summary>Invites friends from the social network, and posts there what the player wants to share.</summary>
public static class FacebookSharing
{
    private const string PublishPermission = "publish_actions";

    private static bool _publishActions;

    static FacebookSharing() => Host.Resetting += static () => _publishActions = false;

    private static SocialNetwork Network => Outside.SocialNetwork;

    /// <summary>
    /// The id 0 only fills the field: FacebookIntegration reads a team id only when teamplay is
    /// true and the id is above 0.
    /// </summary>
    public static Task<bool> SendToSpecificFriend(string[] recipients) => Invite(recipients, new Invitation(teamplay: false, teamId: 0));

    public static Task<bool> SendTeamPlayToSpecificFriend(string[] recipients, long teamId) => Invite(recipients, new Invitation(teamplay: true, teamId));

    /// <returns>False when the player has cancelled.</returns>
    public static async Task<bool> SendAppRequest(string[] recipients, string message, string data, string title)
    {
        if (recipients.Length == 0)
        {
            Debug.Log("Error");
            return false;
        }
        var answer = Json.Read<JObject>(await Network.SendAppRequest(recipients, message, data, title));
        // Only an answer with "request" and without "cancelled" counts as sent. If nothing could
        // be read, answer is null and the second test makes the result false.
        var isSent = answer?["cancelled"] is null && answer?["request"] is not null;
        Debug.Log(isSent ? "Request sent" : "Request cancelled");
        return isSent;
    }

    public static void ShareWorbixOnFacebook()
    {
        if (GameLinks.Homepage.Length > 0)
        {
            Network.ShareLink(GameLinks.Homepage);
        }
    }

    public static void BeatFBFriendOpenGraph(string message, string friendId) =>
        WithPublishPermission(() => ShareBeatFriendOpenGraph(message, friendId));

    /// <summary>
    /// Because of |=, a refused login can't take back a permission that was granted before, and the
    /// callback receives the combined value.
    /// </summary>
    public static void AskForPublishPermissions(PublishActionsCallback callback) =>
        Network.LogIn(PublishPermission).Then(account => callback(_publishActions |= account is not null));

    public static void ShareBeatFriendOpenGraph(string message, string friendId) => Post(
        Network.IsStaging ? "/me/zezezevavovud:beat" : "/me/clavor_app:beat",
        new() { ["profile"] = friendId, ["fb:explicitly_shared"] = "true", ["message"] = message });

    /// <param name="host">Any component that exists until the picture is taken.</param>
    public static void ShareScreenShot(BehaviourBase host) => WithPublishPermission(() => host.Run(TakeScreenshot()));

    private static Task<bool> Invite(string[] recipients, Invitation invitation) =>
        SendAppRequest(recipients, Localize("Got 2 minutes? Let's play together!"), Json.Write(invitation), Localize("Invite friends to play Worbix!"));

    private static void WithPublishPermission(Action post)
    {
        if (_publishActions)
        {
            post();
            return;
        }
        // Without the permission, the post is dropped and the caller isn't told.
        AskForPublishPermissions(isGranted =>
        {
            if (isGranted)
            {
                post();
            }
        });
    }

    private static IEnumerator TakeScreenshot()
    {
        // Waits until the current frame is drawn, because the screenshot shows this frame.
        yield return null;
        using var picture = Host.Current.Renderer.Snapshot();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        // ToArray copies the bytes, so the form stays valid when the picture and its encoded data
        // are disposed at the end of this method, even if sending takes longer.
        Post("me/photos", new() { ["image"] = png.ToArray(), ["message"] = "herp derp.  I did a thing!  Did I do this right?" });
    }

    /// <summary>
    /// Doesn't wait for the answer, which is only logged, so callers can't tell from here whether
    /// the post appeared.
    /// </summary>
    private static void Post(string path, Dictionary<string, object> form) =>
        Network.Send(HttpMethod.Post, path, form).Then(static answer => Debug.Log($"Result: {answer}"));

    /// <summary>The data in an invitation, for the friend's device.</summary>
    internal sealed record Invitation(bool teamplay, long teamId);
}
