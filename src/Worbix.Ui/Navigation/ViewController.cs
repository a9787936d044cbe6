namespace Worbix.Ui;

/// <summary>A screen or a modal on the view stack. It shows and hides itself when its navigation manager asks.</summary>
public class ViewController : BehaviourBase
{
    public event Action? OnWillShow;

    public event Action? OnShown;

    public event Action? OnWillHide;

    public event Action? OnHidden;

    public event Action? OnBackPressed;

    /// <summary>Shown over the view below, which stays.</summary>
    public bool isModal { get; set; }

    /// <summary>Comes back when the screen above it is popped; otherwise it is dropped from the stack.</summary>
    public bool shouldKeepInHistory { get; set; } = true;

    public bool closeWithAndroidBackButton { get; set; } = true;

    public ViewFramerate targetFramerate { get; set; } = ViewFramerate.Medium;

    public virtual void Push(bool animated)
    {
        App.TargetFrameRate = (int)targetFramerate;
        TriggerOnWillShow();
        if (animated)
        {
            Object.CustomActivate(true, null, TriggerOnShown);
            return;
        }
        SetActive(true);
        TriggerOnShown();
    }

    public virtual void Pop(bool animated)
    {
        TriggerOnWillHide();
        if (animated)
        {
            Object.CustomActivate(false, null, TriggerOnHidden);
            return;
        }
        SetActive(false);
        TriggerOnHidden();
    }

    public virtual void OnBackButtonPressed() => OnBackPressed?.Invoke();

    public void TriggerOnWillShow() => OnWillShow?.Invoke();

    public void TriggerOnShown() => OnShown?.Invoke();

    public void TriggerOnWillHide() => OnWillHide?.Invoke();

    public void TriggerOnHidden() => OnHidden?.Invoke();
}

/// <summary>Pictures a second while a view is on top.</summary>
public enum ViewFramerate
{
    Low = 15,
    Medium = 30,
    High = 60,
}
