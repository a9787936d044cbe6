namespace Worbix.Lobby;

/// <summary>The pictures that players have in the social network. Each is fetched once.</summary>
public static class FacebookTools
{
    /// <summary>Null if the picture was not fetched yet.</summary>
    public static Sprite? FetchProfilePictureFromCache(string? facebookId) =>
        facebookId is null ? null : FacebookIntegration.Instance?.UsersFbProfileImages.GetValueOrDefault(facebookId);

    /// <param name="onCompleted">Called with the picture, or with null if the person has none. Not called if the social network fails.</param>
    public static async void RetrieveFacebookProfileImage(string? facebookId, Action<Sprite?> onCompleted)
    {
        if (facebookId is null || !Outside.SocialNetwork.IsInitialized)
        {
            onCompleted(null);
            return;
        }
        var (picture, error) = await Outside.SocialNetwork.GetProfilePicture(facebookId);
        if (error is not null)
        {
            Debug.LogError($"Facebook Error: {error}");
            return;
        }
        if (picture is not null)
        {
            FacebookIntegration.Instance?.UsersFbProfileImages.TryAdd(facebookId, picture);
        }
        onCompleted(picture);
    }

    public static void RetrieveFacebookProfileImage(WorbixUser user, Action<Sprite?> onCompleted) => RetrieveFacebookProfileImage(user.facebookId, onCompleted);

    public static void FetchProfilePicture(WorbixUser user, Action<Sprite?> onCompleted) => FetchProfilePicture(user.facebookId, onCompleted);

    /// <inheritdoc cref="RetrieveFacebookProfileImage(string?, Action{Sprite?})"/>
    public static void FetchProfilePicture(string? facebookId, Action<Sprite?> onCompleted)
    {
        if (FetchProfilePictureFromCache(facebookId) is { } picture)
        {
            onCompleted(picture);
        }
        else
        {
            RetrieveFacebookProfileImage(facebookId, onCompleted);
        }
    }
}
