using Worbix.Look;
using static Worbix.Foundation.LocalizationManager;

namespace Worbix.Account;

/// <summary>Two views of one thing, side by side: as the first row of a table, or at the top of a screen.</summary>
public sealed class TopBarButtonsController : TableCell
{
    private readonly Tabs _tabs;

    public TopBarButtonsController()
    {
        _tabs = Kit.Tabs(Choose, "", "");
        this.Sized(height: 104).With(_tabs.AlongTop(104));
    }

    public event Action? onLeftClicked;

    public event Action? onRightClicked;

    /// <param name="leftButton">The key of its text, like the other one.</param>
    public void LabelsTopButtons(string leftButton, string rightButton) => _tabs.Titles = [Localize(leftButton), Localize(rightButton)];

    /// <summary>Back to the left one, without telling anybody.</summary>
    public void ResetButtons() => _tabs.Selected = 0;

    public void LeftClicked() => Choose(0);

    public void RightClicked() => Choose(1);

    private void Choose(int tab)
    {
        _tabs.Selected = tab;
        (tab == 0 ? onLeftClicked : onRightClicked)?.Invoke();
    }
}
