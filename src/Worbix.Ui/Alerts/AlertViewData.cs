namespace Worbix.Ui;

public class AlertViewData
{
    public Action? OnWillShow { get; init; }

    public Action<Worbix.Ui.AlertViewNew>? OnShown { get; init; }

    public Action<Worbix.Ui.AlertViewNew>? OnWillHide { get; init; }

    public Action? OnHidden { get; init; }
}
