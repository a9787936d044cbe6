using Worbix.Wire;

namespace Worbix.Ui;

/// <summary>Keeps characters out of the field beside it that no name can hold.</summary>
public sealed class CharacterValidator : BehaviourBase
{
    protected override void OnStarted() => Get<TextField>()!.TakesName();

    /// <summary>The character, or '\0' when it isn't allowed. Emoji come in halves.</summary>
    public static char UserNameValidate(char typed) =>
        char.IsLetterOrDigit(typed) || char.IsWhiteSpace(typed) || char.IsPunctuation(typed) || char.IsSymbol(typed) || char.IsSurrogate(typed) ? typed : '\0';
}

public static class NameEntry
{
    extension(TextField field)
    {
        /// <summary>Only what can be a player's name goes in.</summary>
        public void TakesName() => (field.MaxLength, field.Validate) = (User.LongestName, static (_, _, typed) => CharacterValidator.UserNameValidate(typed));
    }
}
