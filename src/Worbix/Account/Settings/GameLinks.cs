using Worbix.Help;

namespace Worbix.Account;

/// <summary>
/// The addresses at which players reach the people behind the game. The addresses come from the settings of the help and privacy centre. Empty
/// addresses aren't offered.
/// </summary>
public static class GameLinks
{
    public static string SupportAddress => TovCenterSettings.SupportEmailAddress;

    public static string Homepage => TovCenterSettings.SocialSettings.WebsiteAddress;

    public static string TwitterPage => TovCenterSettings.SocialSettings.TwitterProfileAddress;

    public static string FacebookPage => TovCenterSettings.SocialSettings.FacebookProfileAddress;

    /// <summary>Opens an email in the player's mail program. It already contains facts that the support needs, such as the version.</summary>
    public static void WriteToSupport(string before, string after)
    {
        var player = Backend.Player.corePlayerData;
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
