/*
 * Chooses a board language on the new game page and checks that it is saved, told to listeners and
 * shown on the button.
 */
using Worbix.Lobby;
using static Worbix.Words.BoardConstants;

namespace Worbix.Tests.Lobby;

public sealed class BoardLanguageTests() : HomeTest("New game")
{
    [Fact]
    public void The_chosen_language_is_kept_and_told_to_the_screen_before()
    {
        var button = Find<LanguageButtonController>();
        // Starts with a value other than Italian's, so an event that never comes makes the
        // comparison fail.
        var told = -1;
        button.m_languageUpdatedEvent += language => told = language;
        Host.Click(button);
        Host.Advance(1);
        Assert.Equal(nameof(LanguagePickerViewController), TopScreen);

        Press("Italian");
        Host.Advance(1);
        Assert.Equal(((int)Language.Italian, (int)Language.Italian), (FilePersistantManager.GetCurrentLanguage(), told));
        Assert.Equal((nameof(NewGameController), "Italian"), (TopScreen, button.GetInChildren<ButtonFace>()!.Text));
    }
}
