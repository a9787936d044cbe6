using Worbix.Help;

namespace Worbix.Account;

/// <summary>Where players find the people behind the game. They stand in the centre's settings; what is empty isn't offered.</summary>
public static class GameLinks
{
    public static string SupportAddress => TovCenterSettings.SupportEmailAddress;

    public static string Homepage => TovCenterSettings.SocialSettings.WebsiteAddress;

    public static string TwitterPage => TovCenterSettings.SocialSettings.TwitterProfileAddress;

    public static string FacebookPage => TovCenterSettings.SocialSettings.FacebookProfileAddress;

    /// <summary>Begins a letter in the player's mail program. It already says what whoever reads it will ask for.</summary>
    public static void WriteToSupport(string before, string after)
    {
        var player = CoreSessionPlayerPersistedData.Instance;
        var body = $"""
            {before}UserId: {player.GetUserId()}
            Version: {App.Version}
            Device: {Worbix.Wire.Utils.GetDeviceModel()} {Worbix.Wire.Utils.GetOperatingSystem()}
            Username: {player.GetUserNameStripped()}
            {after}
            """;
        Links.Write(SupportAddress, "Worbix Feedback", body);
    }
}
