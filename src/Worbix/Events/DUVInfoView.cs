/*
 * A popup with a heading about playing for the planet; both its scrim and its OK button call
 * Close, which returns to the root view instead of one step back.
 */
using Worbix.Look;
using Worbix.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>What players do for the planet by playing.</summary>
public sealed class DUVInfoView : ViewBase
{
    public DUVInfoView() => this.Fill().With(
        Scrim(Close),
        Popup(Heading(Localize("PLAYING FOR THE PLANET")), Buttons(PrimaryButton(Localize("OK"), Close))));

    public void Close()
    {
        Locator.LocateFirst(out ViewNavigationManager navigation);
        navigation.PopToRoot();
    }
}
