namespace Worbix.Ui;

/// <summary>Keeps characters out of the field beside it that no name can hold.</summary>
public sealed class CharacterValidator : BehaviourBase
{
    protected override void OnStarted() => Get<TextField>()!.Validate = static (_, _, typed) => UserNameValidate(typed);

    /// <summary>The character, or '\0' when it isn't allowed.</summary>
    public static char UserNameValidate(char typed) =>
        char.IsLetterOrDigit(typed) || char.IsWhiteSpace(typed) || char.IsPunctuation(typed) || char.IsSymbol(typed) ? typed : '\0';
}
