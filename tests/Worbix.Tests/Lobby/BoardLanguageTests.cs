/*
 * Walks from the new game screen to the language picker and back, and checks that the choice is
 * stored, reported through the button's event and shown on the button.
 */
using Worbix.Client;
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Look;
using Worbix.Ui;
using static Worbix.Words.BoardConstants;

namespace Worbix.Tests.Lobby;

public sealed class BoardLanguageTests : IDisposable
{
    private readonly HomeScreen _home = new("New game");

    public void Dispose() => _home.Dispose();

    [Fact]
    public void The_chosen_language_is_kept_and_told_to_the_screen_before()
    {
        var button = _home.Find<LanguageButtonController>();
        // Starts at a value other than the expected one, so that an event that never fires is
        // noticed.
        var told = -1;
        button.m_languageUpdatedEvent += language => told = language;
        _home.Host.Click(button);
        _home.Host.Advance(1);
        Assert.Equal(nameof(LanguagePickerViewController), _home.TopScreen);

        _home.Host.Click(_home.Host.Scenes.FindAll<PlainLabel>().Single(label => label.Text == "Italian"));
        // The picker closes by itself after a choice, which is why the new game screen is on top
        // again.
        _home.Host.Advance(1);
        Assert.Equal(((int)Language.Italian, (int)Language.Italian), (FilePersistantManager.GetCurrentLanguage(), told));
        Assert.Equal((nameof(NewGameController), "Italian"), (_home.TopScreen, button.GetInChildren<ButtonFace>()!.Text));
    }
}
