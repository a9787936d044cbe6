namespace Worbix.Account;

/// <summary>What an alert tells its caller while it comes and goes.</summary>
public class AlertViewData
{
    public Action? OnWillShow { get; init; }

    public Action<Loomwerk.AlertViewNew>? OnShown { get; init; }

    public Action<Loomwerk.AlertViewNew>? OnWillHide { get; init; }

    public Action? OnHidden { get; init; }
}
