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
    /// <summary>Invisible characters that count as letters or symbols. The server accepts no name of them alone.</summary>
    private const string InvisibleLetters = "\u115F\u1160\u2800\u3164\uFFA0";

    extension(TextField field)
    {
        /// <summary>Makes the field accept only texts that can be a player's name.</summary>
        public void TakesName() => (field.MaxLength, field.Validate) = (User.LongestName, Validate);
    }

    private static char Validate(string text, int at, char typed)
    {
        var before = at > 0 ? text[at - 1] : ' ';
        return typed switch
        {
            // An invisible character keeps Arabic letters apart, as in علی‌رضا.
            '\u200C' when before is >= '\u0620' and <= '\u06D3' => typed,
            // Another one joins emoji, as in 👩‍🚀.
            '\u200D' when char.IsSurrogate(before) || char.GetUnicodeCategory(before) == UnicodeCategory.OtherSymbol => typed,
            _ when InvisibleLetters.Contains(typed) => '\0',
            // Vowel signs follow their letter, as in प्रिया.
            _ when char.GetUnicodeCategory(typed) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark => typed,
            _ => CharacterValidator.UserNameValidate(typed),
        };
    }
}
