namespace Worbix.Ui;

/// <summary>What an alert tells its caller while it comes and goes.</summary>
public class AlertViewData
{
    public Action? OnWillShow { get; init; }

    public Action<Worbix.Ui.AlertViewNew>? OnShown { get; init; }

    public Action<Worbix.Ui.AlertViewNew>? OnWillHide { get; init; }

    public Action? OnHidden { get; init; }
}
