namespace Worbix.Ui;

/// <summary>A screen or a modal on the view stack. The navigation manager calls Push and Pop to show and hide it.</summary>
public partial class ViewController : BehaviourBase
{
    public event Action? OnWillShow;

    public event Action? OnShown;

    public event Action? OnWillHide;

    public event Action? OnHidden;

    public event Action? OnBackPressed;

    /// <summary>True if the view below stays visible.</summary>
    public bool isModal { get; set; }

    /// <summary>If true, the view comes back when the screen above it is popped. Otherwise it leaves the stack.</summary>
    public bool shouldKeepInHistory { get; set; } = true;

    public bool closeWithAndroidBackButton { get; set; } = true;

    public Moment Moment { get; init; }

    /// <summary>True while the view is being shown or hidden with an animation.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>How many times the view has been shown. If this changes before an answer arrives, the player has left the view meanwhile.</summary>
    public int Visit { get; private set; }

    public virtual void Push(bool animated)
    {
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

    // All Trigger methods use Guard.Raise, so that an exception in a screen doesn't stop the transition.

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

    /// <summary>If the view is disabled during a transition, nothing else reports the end of the transition.</summary>
    protected override void OnDisabled() => IsMoving = false;
}

/// <summary>The kind of a view. It decides which other views may open above that view.</summary>
public enum Moment
{
    Any,

    /// <summary>A view with a result, an achievement, a level or a reward. Such views open one after the other.</summary>
    Celebration,

    /// <summary>A view of a running round. Views that don't belong to the round only open when the player is back on the home screen.</summary>
    Round,
}
