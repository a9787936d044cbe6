namespace Worbix.Spare;

/// <summary>A button that fades while it can't be used.</summary>
public class ProductButton : BehaviourBase
{
    public required Button button { get; init; }

    /// <summary>The group that contains the button's pictures.</summary>
    public required Group canvas { get; init; }

    public void SetActive() => (canvas.Alpha, button.IsInteractable) = (1, true);

    public void SetInactive() => (canvas.Alpha, button.IsInteractable) = (0.5f, false);
}

public sealed class RewardedVideoButton : ProductButton;
