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

    /// <summary>If true, the view comes back when the screen above it is popped. Otherwise it leaves the stack.</summary>
    public bool shouldKeepInHistory { get; set; } = true;

    public bool closeWithAndroidBackButton { get; set; } = true;

    public ViewFramerate targetFramerate { get; set; } = ViewFramerate.Medium;

    public Moment Moment { get; init; }

    /// <summary>True while the view is entering or leaving.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>How often the view has been shown. So an answer that comes late can tell whether the player has left and come back.</summary>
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

    // Guard.Raise catches faults in a screen, so that they don't stop the change of screens.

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

    /// <summary>If the view is hidden at once, its transition never reports its end.</summary>
    protected override void OnDisabled() => IsMoving = false;
}

/// <summary>Tells which other views may open over this one.</summary>
public enum Moment
{
    Any,

    /// <summary>Results, awards, levels and rewards. They open one at a time: the next one waits until the last has closed.</summary>
    Celebration,

    /// <summary>Belongs to a running round. All other views wait for the home screen, and can't take the player out of the round.</summary>
    Round,
}

/// <summary>Frames per second while a view is on top.</summary>
public enum ViewFramerate
{
    Low = 15,
    Medium = 30,
    High = 60,
}
