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

    public Moment Moment { get; init; }

    /// <summary>On its way in or out.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>How often it has been shown. Who comes back isn't the one who left.</summary>
    public int Visit { get; private set; }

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

    public virtual void OnBackButtonPressed() => Guard.Raise(OnBackPressed);

    // A fault in a screen must not stop the change of screens.

    public void TriggerOnWillShow()
    {
        IsMoving = true;
        Visit++;
        Guard.Raise(OnWillShow);
    }

    public void TriggerOnShown()
    {
        IsMoving = false;
        Guard.Raise(OnShown);
    }

    public void TriggerOnWillHide()
    {
        IsMoving = true;
        Guard.Raise(OnWillHide);
    }

    public void TriggerOnHidden()
    {
        IsMoving = false;
        Guard.Raise(OnHidden);
    }

    /// <summary>What is put away at once doesn't report the end of its way.</summary>
    protected override void OnDisabled() => IsMoving = false;
}

/// <summary>What a view asks of others that would open over it.</summary>
public enum Moment
{
    Any,

    /// <summary>Results, awards, levels, rewards: one at a time. The next comes when the last has gone.</summary>
    Celebration,

    /// <summary>Belongs to a running round. What doesn't waits for the home screen, and can't take the player out of it.</summary>
    Round,
}

/// <summary>Pictures a second while a view is on top.</summary>
public enum ViewFramerate
{
    Low = 15,
    Medium = 30,
    High = 60,
}
