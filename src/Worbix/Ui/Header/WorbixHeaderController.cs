using Worbix.Look;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Ui;

/// <summary>The header of the main scene: back on the left, the title, and at most one more button on the right.</summary>
public sealed class WorbixHeaderController : HeaderController
{
    /// <summary>Screens begin below it.</summary>
    public const float Height = 192;

    public WorbixHeaderController()
    {
        m_title = Title().AlongTop(64, 76, margin: 168);
        this.With(m_title);
        AddButton(HeaderButtonOption.Back, IconButton(Icons.Back, GoBack).At(48, 60, 96, 96));
    }

    private void AddButton(HeaderButtonOption option, Component button)
    {
        this.With(button);
        m_buttons.Add(new HeaderButtonConfiguration(option, button.Object));
    }

    private static void GoBack()
    {
        Locator.LocateFirst(out ViewNavigationManager navigation);
        navigation.OnBackPressed();
    }
}
