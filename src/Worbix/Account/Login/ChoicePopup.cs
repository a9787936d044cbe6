namespace Worbix.Account;

/// <summary>One question with any number of answers.</summary>
internal static class ChoicePopup
{
    private static readonly Template<AlertViewNew> Template = new(static () => new MultipleChoiceAlertViewGeneric());

    /// <summary>After the popup has closed, calls <paramref name="chosen"/> with the player's choice, or else <paramref name="cancelled"/>.</summary>
    public static void Ask(string title, string description, string[] choices, string cancelText, Action<int> chosen, Action? cancelled)
    {
        int? choice = null;
        AlertViewManager.Instance!.Show(Template, new MultipleChoiceAlertDataGeneric
        {
            TitleText = title,
            DescriptionText = description,
            Choices = choices,
            CancelButtonText = cancelText,
            OnConfirmChoice = index => choice = index,
            OnHidden = () =>
            {
                if (choice is { } index)
                {
                    chosen(index);
                }
                else
                {
                    cancelled?.Invoke();
                }
            },
        });
    }
}
