using Worbix.Round;
using Worbix.Services;
using Worbix.Ui;
using static Worbix.Words.BoardConstants;

namespace Worbix.Lobby;

/// <summary>Where the player starts a game.</summary>
public sealed partial class NewGameController : BehaviourBase
{
    private GameController m_GameController = null!;

    private ViewNavigationManager m_NavigationManager = null!;

    public void Open() => m_NavigationManager.Push(Get<RectViewController>()!);

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_GameController);
        ShowLanguage();
    }

    /// <summary>A round for oneself, which no server hears of.</summary>
    public void PracticeModeClicked()
    {
        Tracking.TrackPracticeModeStarted();
        m_GameController.OpenView(
            new Game { language = FilePersistantManager.GetCurrentLanguage(), rounds = [new GameRound()] },
            AbstractGameController.GameMode.PracticeMode);
    }

    private void TurnLanguage(int step)
    {
        var count = Enum.GetValues<Language>().Length;
        LocalizationManager.SetLanguage((FilePersistantManager.GetCurrentLanguage() + step + count) % count);
        ShowLanguage();
    }

    private void ShowLanguage() => _language.Text = LocalizationManager.Localize(GetLanguageKeyForIndex(FilePersistantManager.GetCurrentLanguage()));
}
