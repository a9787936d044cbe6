using Worbix.Account;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>The game that the player won before all others. The server doesn't know it: the device keeps it until the player has another.</summary>
internal sealed record FirstWin(string Name, int AvatarId, int Own, int Other)
{
    private const string Key = "FirstWin";

    public static FirstWin? Read() => Preferences.GetText(Key) is { Length: > 0 } text ? Json.Read<FirstWin>(text) : null;

    public void Keep() => Preferences.SetText(Key, Json.Write(this));

    public static void Forget() => Preferences.Delete(Key);

    /// <summary>For the home screen, where games will stand.</summary>
    public Component Show()
    {
        var (own, other) = (new PlayerDataController(isLarge: true), new PlayerDataController(isLarge: true));
        own.SetPlayerData(WxCoreUserWrapper.Default);
        own.SetSoloScore(Own);
        other.SetPlayerData(new WxUserWrapper(new WorbixUser { userId = TutorialBotGame.BotUserId, username = Name, avatarId = AvatarId }));
        other.SetSoloScore(Other);
        (own.Lead, other.Lead) = (1, -1);
        var picture = Area(
            Heading(Localize("GAMES_FIRST_TITLE")).AlongTop(80),
            own.At(76, 116, 412, 440),
            other.AtRight(76, 116, 412, 440),
            Note(string.Format(Localize("GAMES_FIRST_NOTE"), Localize("MAIN_RANDOM_OPPONENT_CELL_TITLE_2")), Alignment.Centre).AlongTop(48, 588, Metrics.Margin));
        picture.Object.Add(new Group { BlocksPointer = false });
        return picture.Sized(height: 640);
    }
}
