namespace Worbix.Engine;

/// <summary>A control that the player can use, unless the widget or a <see cref="Group"/> above it is switched off.</summary>
public abstract class Widget : Component
{
    private bool _wasUsable = true;

    /// <summary>Whether the widget itself is switched on. <see cref="IsUsable"/> also depends on the groups above.</summary>
    public bool IsInteractable
    {
        get;
        set
        {
            field = value;
            RefreshUse();
        }
    } = true;

    public bool IsUsable
    {
        get
        {
            if (!IsReady)
            {
                return false;
            }
            for (var node = Object; node is not null; node = node.Parent)
            {
                if (node.Get<Group>() is { IsEnabled: true, IsInteractable: false })
                {
                    return false;
                }
            }
            return true;
        }
    }

    private protected virtual bool IsReady => IsInteractable;

    /// <summary>Called when the widget can be used again, or can't be used any more.</summary>
    protected virtual void OnUseChanged() { }

    protected internal override void OnEnabled() => RefreshUse();

    internal void RefreshUse()
    {
        if (_wasUsable != IsUsable)
        {
            _wasUsable = !_wasUsable;
            OnUseChanged();
        }
    }
}
