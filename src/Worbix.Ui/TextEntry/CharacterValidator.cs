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
    /// <summary>These count as letters, but nobody can see them. The server accepts no name of them alone.</summary>
    private const string InvisibleLetters = "\u115F\u1160\u2800\u3164\uFFA0";

    extension(TextField field)
    {
        /// <summary>Makes the field accept only texts that can be a player's name.</summary>
        public void TakesName() => (field.MaxLength, field.Validate) = (User.LongestName, Validate);
    }

    /// <summary>
    /// Also accepts vowel signs, as in प्रिया, and two invisible characters: one keeps Arabic letters apart, as in علی‌رضا, the other joins emoji, as
    /// in 👩‍🚀.
    /// </summary>
    private static char Validate(string text, int at, char typed) =>
        InvisibleLetters.Contains(typed) ? '\0'
        : char.GetUnicodeCategory(typed) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark
            || typed == '\u200C' && at > 0 && text[at - 1] is >= '\u0620' and <= '\u06D3'
            || typed == '\u200D' && at > 0 && (char.IsSurrogate(text[at - 1]) || char.GetUnicodeCategory(text[at - 1]) == UnicodeCategory.OtherSymbol) ? typed
        : CharacterValidator.UserNameValidate(typed);
}
