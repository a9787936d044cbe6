/*
 * Carries optional callbacks for the stages of an alert's showing and hiding.
 */
namespace Worbix.Ui;

public class AlertViewData
{
    public Action? OnWillShow { get; init; }

    public Action<AlertViewNew>? OnShown { get; init; }

    public Action<AlertViewNew>? OnWillHide { get; init; }

    public Action? OnHidden { get; init; }
}
