using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Lobby;

/// <summary>Asks another player for a game.</summary>
internal static class GameInvitation
{
    /// <summary>An invitation to this player waits for an answer.</summary>
    public static bool IsSentTo(long userId) =>
        GameMethodsExtended.Instance.GetAllGameListsFromCache().Requests.Exists(game => game.Opponent?.userId == userId);

    /// <summary>Whoever has the game becomes the player's friend by the link.</summary>
    public static string AddLink(string text) => $"{text}\n{ShareTheLoveMethods.Instance.Invitation}".TrimEnd();

    /// <param name="onSent">The player has confirmed.</param>
    public static void Confirm(WorbixUser user, Action onSent) => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        titleText = string.Format(Localize("Invite X to a game?"), user.usernameStripped),
        confirmButtonText = Localize("Invite"),
        cancelButtonText = Localize("Cancel"),
        OnConfirm = () =>
        {
            GameMethodsExtended.Instance.SendGameInvite(user.userId, FilePersistantManager.GetCurrentLanguage());
            onSent();
        },
    });
}
