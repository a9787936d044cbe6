using Worbix.Wire;

namespace Worbix.Ui;

/// <summary>Keeps characters out of the text field on this object that can't be part of a name.</summary>
public sealed class CharacterValidator : BehaviourBase
{
    protected override void OnStarted() => Get<TextField>()!.TakesName();

    /// <summary>The character, or '\0' if it isn't allowed. An emoji consists of two characters, which are allowed one by one.</summary>
    public static char UserNameValidate(char typed) =>
        char.IsLetterOrDigit(typed) || char.IsWhiteSpace(typed) || char.IsPunctuation(typed) || char.IsSymbol(typed) || char.IsSurrogate(typed) ? typed : '\0';
}

public static class NameEntry
{
    extension(TextField field)
    {
        /// <summary>Lets the field take only what can be a player's name.</summary>
        public void TakesName() => (field.MaxLength, field.Validate) = (User.LongestName, static (_, _, typed) => CharacterValidator.UserNameValidate(typed));
    }
}
