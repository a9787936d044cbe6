using System.Globalization;
using Worbix.Wire;

namespace Worbix.Ui;

/// <summary>Makes this object's text field accept only characters that are allowed in a name.</summary>
public sealed class CharacterValidator : BehaviourBase
{
    protected override void OnStarted() => Get<TextField>()!.TakesName();

    /// <summary>Returns the character, or '\0' if it isn't allowed. An emoji consists of two characters, and this is called for each.</summary>
    public static char UserNameValidate(char typed) =>
        char.IsLetterOrDigit(typed) || char.IsWhiteSpace(typed) || char.IsPunctuation(typed) || char.IsSymbol(typed) || char.IsSurrogate(typed) ? typed : '\0';
}

public static class NameEntry
{
    extension(TextField field)
    {
        /// <summary>Makes the field accept only texts that can be a player's name.</summary>
        public void TakesName() => (field.MaxLength, field.Validate) = (User.LongestName, Validate);
    }

    /// <summary>After an emoji, also accepts the invisible character that joins it with the next one, as in 👩‍🚀.</summary>
    private static char Validate(string text, int at, char typed) =>
        typed == '\u200D' && at > 0 && (char.IsSurrogate(text[at - 1]) || char.GetUnicodeCategory(text[at - 1]) == UnicodeCategory.OtherSymbol)
            ? typed
            : CharacterValidator.UserNameValidate(typed);
}
