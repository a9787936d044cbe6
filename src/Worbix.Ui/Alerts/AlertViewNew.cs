namespace Worbix.Ui;

/// <summary>A message above all screens. The <see cref="AlertViewManager"/> shows it, and destroys it after it was closed.</summary>
public class AlertViewNew : BehaviourBase
{
    public event Action? OnWillShow;

    public event Action<AlertViewNew>? OnShown;

    public event Action<AlertViewNew>? OnWillHide;

    public event Action? OnHidden;

    /// <summary>If false, only the alert's own buttons close it, not the back key.</summary>
    public bool isDismissable { get; set; } = true;

    /// <summary>Whether the alert answers an action of the player. If not, it opens only when the player has stopped pressing.</summary>
    internal bool IsAskedFor { get; } = Host.Current.Attention.IsAskedFor;

    public virtual void Init(AlertViewData data)
    {
        OnWillShow += data.OnWillShow;
        OnShown += data.OnShown;
        OnWillHide += data.OnWillHide;
        OnHidden += data.OnHidden;
    }

    public virtual void Show()
    {
        Guard.Raise(OnWillShow);
        Object.CustomActivate(true, null, () => Guard.Raise(OnShown, this));
    }

    public virtual void Dismiss()
    {
        if (isDismissable)
        {
            Close();
        }
    }

    /// <summary>True once the alert begins to close. Its buttons then do nothing any more.</summary>
    protected bool IsClosing { get; private set; }

    protected void Close()
    {
        if (IsClosing)
        {
            return;
        }
        IsClosing = true;
        Guard.Raise(OnWillHide, this);
        Object.CustomActivate(false, null, () =>
        {
            Guard.Raise(OnHidden);
            Object.Destroy();
        });
    }
}

public class ChoiceAlertData : AlertViewData
{
    public Action? OnConfirm { get; init; }

    public Action? OnCancel { get; init; }
}

/// <summary>An alert that the player can confirm or cancel.</summary>
public class ChoiceAlertViewNew : AlertViewNew
{
    public event Action? OnConfirm;

    public event Action? OnCancel;

    public bool dismissOnConfirm { get; set; } = true;

    public bool dismissOnCancel { get; set; } = true;

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is ChoiceAlertData choice)
        {
            OnConfirm += choice.OnConfirm;
            OnCancel += choice.OnCancel;
        }
    }

    public virtual void Confirm() => Choose(OnConfirm, dismissOnConfirm);

    public virtual void Cancel() => Choose(OnCancel, dismissOnCancel);

    protected void Choose(Action? choice, bool closes)
    {
        if (IsClosing)
        {
            return;
        }
        Guard.Raise(choice);
        if (closes)
        {
            Close();
        }
    }
}
