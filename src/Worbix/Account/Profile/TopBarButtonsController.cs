namespace Worbix.Account;

/// <summary>Two tabs side by side: as the first row of a table, or at the top of a screen.</summary>
public sealed class TopBarButtonsController : TableCell
{
    public const float Height = 104;

    private readonly Tabs _tabs;

    public TopBarButtonsController()
    {
        _tabs = Kit.Tabs(Choose, "", "");
        this.Sized(height: Height).With(_tabs.AlongTop(Height));
    }

    public event Action? onLeftClicked;

    public event Action? onRightClicked;

    /// <param name="leftButton">Both parameters are keys of translated texts.</param>
    public void LabelsTopButtons(string leftButton, string rightButton) => _tabs.Titles = [Localize(leftButton), Localize(rightButton)];

    /// <summary>Selects the left tab without raising an event.</summary>
    public void ResetButtons() => _tabs.Selected = 0;

    public void LeftClicked() => Choose(0);

    public void RightClicked() => Choose(1);

    /// <summary>The two tabs as the first row of a table.</summary>
    /// <param name="choose">Called with true for the left tab, and with false for the right one.</param>
    internal static CellDescription TopRow(string leftButton, string rightButton, Action<bool> choose) => CellDescription.Of(Height + Metrics.Gap, () =>
    {
        var bar = new TopBarButtonsController();
        bar._tabs.AlongTop(Height, 0, Metrics.Margin);
        bar.LabelsTopButtons(leftButton, rightButton);
        bar.onLeftClicked += () => choose(true);
        bar.onRightClicked += () => choose(false);
        return bar;
    });

    private void Choose(int tab)
    {
        _tabs.Selected = tab;
        (tab == 0 ? onLeftClicked : onRightClicked)?.Invoke();
    }
}
