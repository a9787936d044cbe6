using System.Collections;

namespace Worbix.Ui;

/// <summary>
/// Keeps the screens and modals of a scene on a stack. The root is at the bottom, and the visible view is at the top. Only one transition runs at a
/// time: a push or pop during a transition waits until the transition has ended. The kind of the top view, its <see cref="Moment"/>, decides which
/// views may open now. All other views wait in <see cref="CalmMomentQueue"/>, so that they don't disturb the player.
/// </summary>
public class NavigationManager : BehaviourBase
{
    private readonly Queue<Action> _waiting = [];
    private readonly CalmMomentQueue _later;
    private readonly List<ViewController> _views = [];
    private bool _isCatchingUp;
    private bool _isGoingOn;

    public NavigationManager() => _later = new CalmMomentQueue(this);

    public event Action<ViewController>? OnModalWillShow;

    public event Action<ViewController>? OnModalShown;

    public event Action<ViewController>? OnModalWillHide;

    public event Action<ViewController>? OnModalHidden;

    public ScriptableTrackingParameters m_TrackingParameters { get; init; } = ScriptableTrackingParameters.Shared;

    public ViewController? rootViewController { get; set; }

    public List<ViewController> ViewControllerStack { get; } = [];

    /// <summary>True while a transition is running. A transition moves two views, and ends when the first of them finishes its animation.</summary>
    public bool IsRunningAction { get; set; }

    /// <summary>True while one screen replaces another. A press could then reach the wrong screen.</summary>
    public bool IsChangingViews => _views.Exists(static view => view.IsMoving);

    public virtual ViewController? CurrentView => ViewControllerStack.Count > 0 ? ViewControllerStack[^1] : rootViewController;

    /// <summary>True while the clock of a round is running, or about to start.</summary>
    public bool IsPlaying => CurrentView is { Moment: Moment.Round, isModal: false };

    /// <summary>True during a round, and while one of its popups is open.</summary>
    internal bool IsInRound => CurrentView is { Moment: Moment.Round };

    private bool IsCalm => CurrentView is { Moment: Moment.Any } && !IsCovered;

    /// <summary>True if a view may open now, because it wouldn't disturb the player.</summary>
    public bool IsWelcome => IsCalm && (Host.Current.Attention.IsAskedFor || Host.Current.Attention.IsAtRest);

    /// <summary>True if an alert or something else covers the views.</summary>
    protected virtual bool IsCovered => AlertViewManager.Instance is { IsShowingAlert: true };

    protected override void OnCreated() => rootViewController?.SetActive(true);

    protected override void OnStarted() => Run(ShowRoot());

    /// <summary>
    /// In the scene's first frame, all screens are active, so that they can find each other. This frame isn't shown. Then all screens except the root
    /// are hidden. Pushes wait until then, because a pushed screen would be hidden, too.
    /// </summary>
    protected virtual IEnumerator ShowRoot()
    {
        IsRunningAction = true;
        if (rootViewController is { } root && ViewControllerStack.Count == 0)
        {
            root.shouldKeepInHistory = true;
            Show(root);
        }
        yield return Wait.EndOfFrame;

        foreach (var view in Host.Current.Scenes.FindAll<ViewController>().ToArray())
        {
            Init(view);
            if (view != rootViewController)
            {
                view.SetActive(false);
            }
        }
        IsRunningAction = false;
    }

    /// <summary>Must be called for each view, so that the navigation is notified when a transition of the view ends.</summary>
    public void Init(ViewController vc)
    {
        _views.Add(vc);
        vc.OnHidden += () => EndTransition(vc, TriggerOnModalHidden);
        vc.OnShown += () => EndTransition(vc, TriggerOnModalShown);
    }

    private void EndTransition(ViewController view, Action<ViewController> raiseForModal)
    {
        IsRunningAction = false;
        if (view.isModal)
        {
            raiseForModal(view);
        }
    }

    /// <summary>Runs an action that changes the stack. If a transition runs or earlier actions are waiting, the action waits for them.</summary>
    public void WhenFree(Action action) => Jump(action, !IsRunningAction && ViewControllerStack.Count > 0);

    /// <summary>Runs an action that changes the stack, even during a transition. If earlier actions are waiting, the action waits for them.</summary>
    private void Jump(Action action, bool isFree = true)
    {
        if (isFree && (_waiting.Count == 0 || _isCatchingUp))
        {
            action();
        }
        else
        {
            _waiting.Enqueue(Host.Current.Attention.Keep(action));
        }
    }

    private void CatchUp()
    {
        _isCatchingUp = true;
        while (!IsRunningAction && ViewControllerStack.Count > 0 && _waiting.TryDequeue(out var action))
        {
            Guard.Raise(action);
        }
        if (_later.HasNext && !IsRunningAction && IsCalm)
        {
            _later.ShowNext();
        }
        _isCatchingUp = false;
    }

    /// <summary>Shows something that the player hasn't requested, as soon as it doesn't disturb them. Earlier views and alerts of this kind come first.</summary>
    public void WhenCalm(Action show) => WhenFree(() =>
    {
        if (IsWelcome && !_later.HasNext)
        {
            show();
        }
        else
        {
            _later.Add(show);
        }
    });

    /// <summary>Runs an action that may leave a round. Other screens wait for the home screen, because nothing may interrupt a round.</summary>
    public void GoOn(Action change)
    {
        _isGoingOn = true;
        try
        {
            change();
        }
        finally
        {
            _isGoingOn = false;
        }
    }

    /// <param name="pushedViewController">
    /// The view to open. It waits while it would disturb the player. During a round, only popups of that round open, and a second round is ignored.
    /// </param>
    /// <param name="prepare">Fills the view just before it opens.</param>
    public void Push(ViewController pushedViewController, Action? prepare = null)
    {
        var isGoingOn = _isGoingOn;
        WhenFree(() =>
        {
            if (isGoingOn || MayOpen(pushedViewController))
            {
                prepare?.Invoke();
                PushNow(pushedViewController);
            }
            else if (!IsInRound || pushedViewController.Moment != Moment.Round)
            {
                _later.Add(() => Push(pushedViewController, prepare));
            }
        });
    }

    private bool MayOpen(ViewController view) =>
        IsInRound ? view is { Moment: Moment.Round, isModal: true } : view.Moment == Moment.Any || IsWelcome;

    private void PushNow(ViewController pushedViewController)
    {
        var top = ViewControllerStack[^1];
        IsRunningAction = true;
        if (top.isModal)
        {
            TriggerOnModalWillHide(top);
        }
        if (pushedViewController.isModal)
        {
            TriggerOnModalWillShow(pushedViewController);
            if (top != pushedViewController && IsOnScreen(pushedViewController))
            {
                // The modal is already on the stack, below other modals. It moves to the top.
                ViewControllerStack.RemoveAt(ViewControllerStack.LastIndexOf(pushedViewController));
            }
        }
        else
        {
            HideTop();
        }
        Show(pushedViewController);

        CrashlyticsWrapper.SetCustomKey("PreviousView", top.Object.Name);
        CrashlyticsWrapper.SetCustomKey("View", pushedViewController.Object.Name);
    }

    /// <summary>Hides the topmost screen, and the modals over it.</summary>
    private void HideTop()
    {
        var screen = ViewControllerStack.FindLastIndex(static view => !view.isModal);
        foreach (var view in ViewControllerStack[Math.Max(0, screen)..])
        {
            InvokePopOnViewController(view);
        }
    }

    /// <summary>Shows the view before adding it to the stack, so that it slides in from the right, like a new screen.</summary>
    private void Show(ViewController view)
    {
        m_TrackingParameters.SetCurrentLocation(view.Object.Name);
        InvokePushOnViewController(view);
        if (ViewControllerStack is not [.., var top] || top != view)
        {
            ViewControllerStack.Add(view);
        }
        TrackLocation();
    }

    private void TrackLocation() => m_TrackingParameters.SetCurrentLocation(CurrentView?.Object.Name);

    public void Pop() => WhenFree(UnlessInRound(PopNow));

    /// <summary>If a round has begun while this action was waiting, the action does nothing, so the player stays in the round.</summary>
    private Action UnlessInRound(Action leave)
    {
        var isGoingOn = _isGoingOn;
        return () =>
        {
            if (isGoingOn || !IsInRound)
            {
                leave();
            }
        };
    }

    /// <summary>Closes the view, but only if it is at the top of the stack when the action runs. So two calls close only one view.</summary>
    public void Pop(ViewController view) => WhenFree(() =>
    {
        if (IsActiveView(view))
        {
            PopNow();
        }
    });

    private void PopNow()
    {
        if (ViewControllerStack.Count < 2)
        {
            Debug.LogWarning("Tried to pop when stack only has one item. Doing nothing.");
            return;
        }
        IsRunningAction = true;
        var popped = TakeTop();
        RemoveRepetition(popped);
        var returning = GetPreviousViews(popped.isModal);
        InvokePopOnViewController(popped);
        if (popped.isModal)
        {
            TriggerOnModalWillHide(popped);
        }
        else
        {
            // The topmost view is shown last, because each view is drawn above the earlier views.
            foreach (var view in returning.AsEnumerable().Reverse())
            {
                InvokePushOnViewController(view);
            }
        }
        if (returning is [.., { isModal: true } deepest])
        {
            TriggerOnModalWillShow(deepest);
        }
        TrackLocation();
    }

    /// <summary>If going back would lead to the screen that was just popped, this removes the screen's earlier entry from the stack.</summary>
    private void RemoveRepetition(ViewController popped)
    {
        while (!popped.isModal && ViewControllerStack.FindLastIndex(static view => view.shouldKeepInHistory) is > 0 and var index && ViewControllerStack[index] == popped)
        {
            ViewControllerStack.RemoveRange(index, ViewControllerStack.Count - index);
        }
    }

    private ViewController TakeTop()
    {
        var top = ViewControllerStack[^1];
        ViewControllerStack.RemoveAt(ViewControllerStack.Count - 1);
        return top;
    }

    /// <summary>
    /// Returns the views that are visible after another view was popped: the next screen, and the modals above it. Skips views that aren't kept in
    /// history. If the popped view was a screen, the skipped views are also removed from the stack, because the player has gone back past them.
    /// </summary>
    public List<ViewController> GetPreviousViews(bool currentIsModal)
    {
        var previous = new List<ViewController>();
        for (var i = ViewControllerStack.Count - 1; i >= 0; i--)
        {
            var view = ViewControllerStack[i];
            if (view.shouldKeepInHistory)
            {
                previous.Add(view);
                if (!view.isModal)
                {
                    break;
                }
            }
            else if (!currentIsModal)
            {
                ViewControllerStack.RemoveAt(i);
            }
        }
        return previous;
    }

    public void PopToRoot() => Jump(UnlessInRound(PopToRootNow));

    private void PopToRootNow()
    {
        if (ViewControllerStack.Count < 2)
        {
            Debug.LogWarning("Tried to pop to root when stack only has one item. Doing nothing.");
            return;
        }
        var top = TakeTop();
        InvokePopOnViewController(top);
        if (top.isModal)
        {
            TriggerOnModalWillHide(top);
        }
        ViewControllerStack.ForEach(static view => view.Pop(false));
        ViewControllerStack.Clear();
        ViewControllerStack.Add(rootViewController!);
        InvokePushOnViewController(rootViewController!);
        TrackLocation();
    }

    public void PopToViewController(ViewController targetViewController) => Jump(UnlessInRound(() => PopToViewControllerNow(targetViewController)));

    private void PopToViewControllerNow(ViewController targetViewController)
    {
        var index = ViewControllerStack.IndexOf(targetViewController);
        if (index < 0)
        {
            Debug.LogWarning("Target view not part of the view stack. Doing nothing.");
            return;
        }
        if (index == ViewControllerStack.Count - 1)
        {
            Debug.LogWarning("Target view is already active. Doing nothing.");
            return;
        }
        var above = ViewControllerStack[(index + 1)..];
        ViewControllerStack.RemoveRange(index + 1, above.Count);
        // Views that aren't active were already hidden when another screen covered them.
        foreach (var view in above.Where(static view => view.Object.IsActive))
        {
            InvokePopOnViewController(view);
            if (view.isModal)
            {
                TriggerOnModalWillHide(view);
            }
        }
        InvokePushOnViewController(targetViewController);
        TrackLocation();
    }

    /// <summary>Makes the view the bottom of the stack, and removes everything below it. This doesn't wait for a running transition.</summary>
    public void SetViewControllerAsRoot(ViewController viewController)
    {
        rootViewController = viewController;
        viewController.shouldKeepInHistory = true;
        if (ViewControllerStack.Count == 0)
        {
            Show(viewController);
            return;
        }
        var index = ViewControllerStack.IndexOf(viewController);
        if (index < 0)
        {
            index = ViewControllerStack.Count;
            PushNow(viewController);
        }
        ViewControllerStack.RemoveRange(0, index);
    }

    public void ClearStackExceptRootAndCurrent() => Jump(() =>
    {
        if (ViewControllerStack.Count > 2)
        {
            ViewControllerStack.RemoveRange(1, ViewControllerStack.Count - 2);
        }
    });

    /// <summary>Lets the way back from the current view lead to the given view, and from there to the root.</summary>
    public void ReturnTo(ViewController view)
    {
        ClearStackExceptRootAndCurrent();
        Jump(() => ViewControllerStack.Insert(1, view));
    }

    public bool HasViewControllerInStack(ViewController viewController) => ViewControllerStack.Contains(viewController);

    public bool IsActiveView(ViewController? viewController) =>
        viewController is not null && ViewControllerStack is [.., var top] && top == viewController;

    /// <summary>True if no other screen covers the view. Modals don't count.</summary>
    public bool IsOnScreen(ViewController view) =>
        ViewControllerStack.LastIndexOf(view) is >= 0 and var index && index >= ViewControllerStack.FindLastIndex(static view => !view.isModal);

    /// <summary>
    /// Returns a function that says if the player has stayed on a view since the call. Call this before sending a request, and the function when the
    /// answer arrives.
    /// </summary>
    /// <param name="view">Null for the view on top.</param>
    public Func<bool> Stay(ViewController? view = null)
    {
        view ??= CurrentView!;
        var visit = view.Visit;
        return () => this.IsAlive() && view.Visit == visit && IsOnScreen(view);
    }

    public virtual void InvokePushOnViewController(ViewController viewController) => viewController.Push(true);

    public virtual void InvokePopOnViewController(ViewController viewController) => viewController.Pop(true);

    public void TriggerOnModalWillShow(ViewController modal) => Guard.Raise(OnModalWillShow, modal);

    public void TriggerOnModalShown(ViewController modal) => Guard.Raise(OnModalShown, modal);

    public void TriggerOnModalWillHide(ViewController modal) => Guard.Raise(OnModalWillHide, modal);

    public void TriggerOnModalHidden(ViewController modal) => Guard.Raise(OnModalHidden, modal);

    protected override void OnUpdate()
    {
        if (Host.Current.Keyboard.WasPressed(Key.Escape))
        {
            HandleBackKey();
        }
        CatchUp();
    }

    /// <summary>Sends the back key to the topmost view, or to an alert above that view.</summary>
    protected virtual void HandleBackKey()
    {
        if (AlertViewManager.Instance is { IsShowingAlert: true } alerts)
        {
            alerts.DismissCurrentAlert();
        }
        else if (ViewControllerStack.Count > 0 && !IsRunningAction && !IsChangingViews)
        {
            CurrentView?.OnBackButtonPressed();
        }
    }
}
