using Worbix.Ui;

namespace Worbix.Centre;

/// <summary>The terms of service, which a player accepts once on each device.</summary>
public sealed class TermsWrapper
{
    private const string Key = "HasAcceptedTerms";

    public bool HasBeenAccepted => FilePersistantManager.IsKeyOnValue(Key);

    /// <summary>Asks the player, and tells the answer.</summary>
    public void Open(Action<bool> termsAcceptanceCallback) => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        titleText = LocalizationManager.Localize("TERMS_TITLE"),
        bodyText = LocalizationManager.Localize("TERMS_BODY"),
        confirmButtonText = LocalizationManager.Localize("TERMS_ACCEPT"),
        cancelButtonText = LocalizationManager.Localize("Cancel"),
        OnConfirm = () =>
        {
            FilePersistantManager.SetKeyOnValue(Key);
            termsAcceptanceCallback(true);
        },
        OnCancel = () => termsAcceptanceCallback(false),
    });
}
