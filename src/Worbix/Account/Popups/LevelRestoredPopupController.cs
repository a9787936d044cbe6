/*
 * Shows the level passed to OpenWithLevel and raises the player to it if they accept. The caller
 * sets OnComplete before opening, as CustomerSupportManager does to clear its pending action.
 */
using Worbix.Scenes;

namespace Worbix.Account;

/// <summary>Offers a player a lost level that customer support has restored.</summary>
public sealed class LevelRestoredPopupController : ScreenBase
{
    private readonly RichLabel _mainBodyText = Paragraph(alignment: Alignment.UpperCentre);
    private int _levelToRestoreTo;

    public LevelRestoredPopupController() => this.With(
        Scrim(OnCancelClicked),
        Popup(
            Crest(Icons.Level, Tone.Gold),
            Heading(Localize("LEVEL_RESTORE_TITLE")),
            _mainBodyText,
            Buttons(Button(Localize("Later"), OnCancelClicked), PrimaryButton(Localize("LEVEL_RESTORE_ACCEPT"), OnAcceptClicked))));

    /// <summary>Called when the player has pressed the button that restores their level.</summary>
    public Action? OnComplete { get; set; }

    public void OpenWithLevel(int level)
    {
        // Kept for OnAcceptClicked, which runs later and gets no arguments.
        _levelToRestoreTo = level;
        _mainBodyText.Text = Localize("LEVEL_RESTORE_POPUP_BOTTOM_TEXT", level);
        Navigation.Push(Controller);
    }

    public void OnAcceptClicked()
    {
        Navigation.Pop();
        Locator.FindReference<ExperienceManager>()?.LevelUpToSpecificLevel(_levelToRestoreTo);
        Locator.FindReference<LevelProgressBar>()?.UpdateProgressBar(0);
        OnComplete?.Invoke();
    }

    /// <summary>
    /// Doesn't call OnComplete. HasPendingActions in CustomerSupportManager therefore stays true,
    /// and the offer returns the next time OnHomeScreenLoaded runs.
    /// </summary>
    public void OnCancelClicked() => Navigation.Pop();
}
