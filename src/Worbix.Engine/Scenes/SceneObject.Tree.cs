namespace Worbix.Engine;

public sealed partial class SceneObject
{
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
            {
                return;
            }
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.Box.InvalidateLayout();
            Redraw();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public T AddChild<T>(T component) where T : Component
    {
        component.Object.SetParent(this);
        return component;
    }

    /// <summary>
    /// Makes the object the last child of a parent. Without a parent, it becomes a root of the running scene. If this brings the object into a live
    /// scene, its hooks run before this method returns.
    /// </summary>
    public void SetParent(SceneObject? parent)
    {
        if (Parent == parent && parent is not null)
        {
            return;
        }
        if (parent == this || parent?.IsBelow(this) == true)
        {
            throw new InvalidOperationException($"'{Name}' can't be moved below itself.");
        }

        Detach();
        Parent = parent;
        if (parent is null)
        {
            Host.Current.Scenes.Active.Add(this);
            return;
        }
        parent._children.Add(this);
        parent.Box.InvalidateLayout();
        RefreshActivity();
    }

    public bool IsBelow(SceneObject other) => Parent is { } parent && (parent == other || parent.IsBelow(other));

    private void Detach()
    {
        Redraw();
        if (Parent is { } parent)
        {
            parent._children.Remove(this);
            parent.Box.InvalidateLayout();
            Parent = null;
        }
        _scene?.Forget(this);
        _scene = null;
    }

    internal void EnterScene(Scene scene)
    {
        Detach();
        _scene = scene;
    }
}
