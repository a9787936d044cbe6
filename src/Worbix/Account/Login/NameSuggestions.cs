using Worbix.Wire;

namespace Worbix.Account;

/// <summary>The names that the server suggests when the player's choice is taken.</summary>
internal static class NameSuggestions
{
    private const int MostShown = 3;

    /// <summary>Empty if the error isn't about a taken name.</summary>
    public static string[] Of(Error? error) =>
        error is ServerError { ServerMessage: ServerError.USER_ALREADY_EXIST, ServerDescription: { Length: > 0 } names }
            ? Json.Read<string[]>(names) ?? []
            : [];

    public static void Show(Error error, string cancelText, Action<string> chosen, Action? cancelled = null)
    {
        var names = Of(error).Take(MostShown).ToArray();
        ChoicePopup.Ask(
            Localize("LOGIN_NAME_SUGGESTIONS_TITLE"), Localize("LOGIN_NAME_SUGGESTIONS_DESCRIPTION"),
            names, cancelText, index => chosen(names[index]), cancelled);
    }
}
