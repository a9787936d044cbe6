using Worbix.Client.Rooms;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>The game's page in a social network, and the rules for inviting players to it. The server's settings hold these values.</summary>
/// <param name="LocalKey">The key under which the device stores when the player was last invited.</param>
public sealed record FollowUsConfig(string URL, string LocalKey, int RequiredLevel, int ShowEveryNumberOfDays, bool IsActive)
{
    public static FollowUsConfig? Current =>
        Backend.Settings.GetSetting<FollowUsConfig?>(ServerSettings.SocialMediaFollowUs, Json.Read<FollowUsConfig>, null);
}

/// <summary>Invites the player to the game's page in a social network.</summary>
public sealed class FollowUsView : ViewBase, IInitializeView
{
    public FollowUsView() => this.With(
        Scrim(Close),
        Popup(
            Crest(Icons.Like, Tone.Accent),
            Heading(Localize("FOLLOW_US_TITLE")),
            Paragraph(Localize("FOLLOW_US_NOTE"), Alignment.UpperCentre),
            Buttons(Button(Localize("Later"), Close), PrimaryButton(Localize("FOLLOW_US_OPEN"), OpenURL))));

    public void Initialize()
    {
        if (FollowUsConfig.Current is { } config)
        {
            WallClock.WriteDate(config.LocalKey, WallClock.UtcNow);
        }
    }

    public void OpenURL()
    {
        Tracking.TrackFollowUsPressed();
        if (FollowUsConfig.Current is { } config)
        {
            Links.Open(config.URL);
        }
        Close();
    }

    public void Close() => Navigation.Pop();
}
