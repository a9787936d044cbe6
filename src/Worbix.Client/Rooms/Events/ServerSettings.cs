namespace Worbix.Client.Rooms;

/// <summary>The names of the remote settings that contain the events and their announcements.</summary>
public static class ServerSettings
{
    public const string ScheduledRepeatingEvents = "ScheduledRepeatingEvents";
    public const string ScheduledSoloEvents = "ScheduledSoloEvents";
    public const string BotBoosterUsageWinAdjustment = "BotBoosterUsageWinAdjustment";
    public const string SoloAnnouncementActive = "SoloAnnouncementActive";
    public const string SocialMediaFollowUs = "SocialMediaFollowUs";
}
