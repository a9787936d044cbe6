/*
 * Turns JSON answers of the social network into profiles, friends, requests and picture addresses.
 * Read replaces a null result with an empty object, and List gives an empty list if the key or its
 * "data" array is missing, so absent fields lead to empty results. FacebookIntegration passes the
 * same answer to several of these methods, and each parses it anew.
 */
using Newtonsoft.Json.Linq;
using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>Reads the answers of the social network.</summary>
public static class Util
{
    public static Dictionary<string, string> DeserializeJSONProfile(string response)
    {
        var answer = Read(response);
        // Keys that are absent, null or not plain values are left out, so callers must expect a
        // missing key.
        return new[] { "name", "locale", "id" }
            .Where(key => answer[key] is JValue { Value: not null })
            .ToDictionary(static key => key, key => answer.Value<string>(key)!);
    }

    public static List<FacebookFriend> DeserializeJSONFriends(string response) => DeserializeFriendData(List(response, "friends"));

    public static List<JObject> DeserializeJSONFacebookRequests(string response) => List(response, "apprequests");

    /// <summary>Friends who don't play yet.</summary>
    public static List<FacebookFriend> DeserializeJSONInvitableFriends(string response) => DeserializeFriendData(List(response, "invitable_friends"));

    public static List<FacebookFriend> DeserializeFriendData(IEnumerable<JObject> friends) =>
    [
        .. friends.Select(static friend => new FacebookFriend(
            SplitName(friend.Value<string>("name") ?? ""),
            friend.Value<string>("id") ?? "",
            friend["picture"] is { } picture ? DeserializePictureURLObject(picture) : null)),
    ];

    /// <summary>"John S." for John Smith.</summary>
    public static string SplitName(string fullName)
    {
        // For "John Smith", the space is at 4 and end is 6, so the first six characters and the
        // full stop give "John S.".
        var end = fullName.IndexOf(' ') + 2;
        return $"{(end < fullName.Length ? fullName[..end] : fullName)}.";
    }

    public static string? DeserializePictureURLString(string response) => DeserializePictureURLObject(Read(response));

    public static string? DeserializePictureURLObject(JToken picture) => (picture as JObject)?["data"] is JObject data ? data.Value<string>("url") : null;

    public static void Log(string message) => Debug.Log(message);

    public static void LogError(string message) => Debug.LogError(message);

    private static JObject Read(string response) => Json.Read<JObject>(response) ?? [];

    /// <summary>
    /// Entries of the array that aren't objects are skipped.
    /// </summary>
    private static List<JObject> List(string response, string key) =>
        Read(response)[key] is JObject list && list["data"] is JArray entries ? [.. entries.OfType<JObject>()] : [];
}
