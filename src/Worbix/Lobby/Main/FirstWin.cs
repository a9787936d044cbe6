using Worbix.Account;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>The tutorial's game, which the player has won. It is stored only on this device, until the player has another game.</summary>
internal sealed record FirstWin(string Name, int AvatarId, int Own, int Other)
{
    private const string Key = "FirstWin";

    /// <summary>The text that tells a new player how to go on.</summary>
    public static string WhatIsNext => Localize("GAMES_FIRST_NOTE", Localize("MAIN_RANDOM_OPPONENT_CELL_TITLE_2"));

    public static FirstWin? Read() => Preferences.GetText(Key) is { Length: > 0 } text ? Json.Read<FirstWin>(text) : null;

    public void Keep() => Preferences.SetText(Key, Json.Write(this));

    public static void Forget() => Preferences.Delete(Key);

    /// <summary>Shows both players' scores on the home screen, as long as its list has no games.</summary>
    /// <param name="isLarge">True if there is room for portraits.</param>
    public Component Show(bool isLarge)
    {
        var (own, other) = (new PlayerDataController(isLarge), new PlayerDataController(isLarge));
        own.SetPlayerData(WxCoreUserWrapper.Default);
        own.SetSoloScore(Own);
        other.SetPlayerData(new WxUserWrapper(new WorbixUser { userId = TutorialBotGame.BotUserId, username = Name, avatarId = AvatarId }));
        other.SetSoloScore(Other);
        (own.Lead, other.Lead) = (1, -1);
        var (margin, width, height) = isLarge ? (28, 412, 440) : (0, 480, 184);
        var picture = Area(
            Heading(Localize("GAMES_FIRST_TITLE")).AlongTop(80),
            own.At(margin, 116, width, height),
            other.AtRight(margin, 116, width, height));
        picture.Object.Add(new Group { BlocksPointer = false, IsInteractable = false });
        return picture.Sized(height: 148 + height);
    }
}
