namespace Worbix.Ui;

/// <summary>The data of an alert. Its actions run when the alert opens and closes.</summary>
public class AlertViewData
{
    public Action? OnWillShow { get; init; }

    public Action<Worbix.Ui.AlertViewNew>? OnShown { get; init; }

    public Action<Worbix.Ui.AlertViewNew>? OnWillHide { get; init; }

    public Action? OnHidden { get; init; }
}
