using Worbix.Scenes;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Tells a player that a lost level is back, for him to take.</summary>
public sealed class LevelRestoredPopupController : BehaviourBase
{
    private readonly RichLabel m_MainBodyText = Paragraph(alignment: Alignment.UpperCentre);
    private ViewNavigationManager m_NavigationManager = null!;
    private int m_LevelToRestoreTo;

    public LevelRestoredPopupController() => this.With(
        Scrim(),
        Popup(
            Crest(Icons.Level, Tone.Gold),
            Heading(Localize("LEVEL_RESTORE_TITLE")),
            m_MainBodyText,
            Buttons(Button(Localize("Later"), OnCancelClicked), PrimaryButton(Localize("LEVEL_RESTORE_ACCEPT"), OnAcceptClicked))));

    /// <summary>The player has taken the level.</summary>
    public Action? OnComplete { get; set; }

    public void OpenWithLevel(int level)
    {
        m_LevelToRestoreTo = level;
        m_MainBodyText.Text = string.Format(Localize("LEVEL_RESTORE_POPUP_BOTTOM_TEXT"), level);
        m_NavigationManager.Push(Get<RectViewController>()!);
    }

    public void OnAcceptClicked()
    {
        m_NavigationManager.Pop();
        Locator.FindReference<ExperienceManager>()?.LevelUpToSpecificLevel(m_LevelToRestoreTo);
        Locator.FindReference<LevelProgressBar>()?.UpdateProgressBar(0);
        OnComplete?.Invoke();
    }

    public void OnCancelClicked() => m_NavigationManager.Pop();

    protected override void OnCreated() => Locator.LocateFirst(out m_NavigationManager);
}
