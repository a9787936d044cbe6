using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests;

/// <summary>The home screen with the sample games of the gallery, without a server.</summary>
public abstract class HomeTest : GameTest
{
    protected HomeTest(string? screen = "Home")
    {
        if (screen is not null)
        {
            Open(screen);
        }
    }

    protected MainTableViewContoller Table => Find<MainTableViewContoller>();

    /// <summary>The titles of the list's rows and sections. Section titles are in capitals. A game's tag follows its title.</summary>
    protected string Rows => string.Join(", ", Table.Object.GetAllInChildren<Component>().Select(static part => part switch
    {
        Section section => section.Text,
        Tag { Text.Length: > 0 } tag => $"({tag.Text})",
        PlainLabel label when label.Style == Styles.Name || label.Style == Styles.Count => label.Text,
        _ => null,
    }).OfType<string>());

    protected string TopScreen => Find<ViewNavigationManager>().CurrentView!.Object.Name;

    protected T Find<T>() where T : Component => Host.Scenes.FindAll<T>(includeInactive: true).First();

    /// <param name="screen">The screen's name in the gallery.</param>
    protected void Open(string screen)
    {
        Open(SampleScreens.All[screen]());
        Host.Advance(1);
    }

    protected void Show(string list, params Game[] games)
    {
        SampleGames.Put(list, [.. games]);
        Table.SetupCellData(false);
    }
}
