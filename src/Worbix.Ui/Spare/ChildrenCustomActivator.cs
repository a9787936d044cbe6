/*
 * Collects the activators below its object, starts them all in one loop and counts down as each
 * reports its end. The delay passed to Show or Hide isn't handed on, and isActive changes at once,
 * before the animations end.
 */
namespace Worbix.Ui;

/// <summary>Shows and hides its object's children, each with its own animation. The callback is called when the last animation has ended.</summary>
public sealed class ChildrenCustomActivator : CustomActivator
{
    /// <summary>True if the children's children are animated, too.</summary>
    public bool m_recursive { get; init; }

    public override void Show(float? delay, Action? callback)
    {
        isActive = true;
        RunAll(static (child, done) => child.Show(null, done), callback);
    }

    public override void Hide(float? delay, Action? callback)
    {
        isActive = false;
        RunAll(static (child, done) => child.Hide(null, done), callback);
    }

    private void RunAll(Action<CustomActivator, Action> run, Action? callback)
    {
        var children = Find(Object).ToArray();
        // Set before any child runs, because a child may report its end at once. With three such
        // children it goes 2, 1, 0, and the callback still runs only once.
        var running = children.Length;
        if (running == 0)
        {
            callback?.Invoke();
        }
        foreach (var child in children)
        {
            run(child, () =>
            {
                if (--running == 0)
                {
                    callback?.Invoke();
                }
            });
        }
    }

    private IEnumerable<CustomActivator> Find(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            // A nested ChildrenCustomActivator isn't run itself, but with m_recursive the
            // activators below it are found and run directly.
            if (child.Get<CustomActivator>() is { } activator and not ChildrenCustomActivator)
            {
                yield return activator;
            }
            foreach (var deeper in m_recursive ? Find(child) : [])
            {
                yield return deeper;
            }
        }
    }
}
