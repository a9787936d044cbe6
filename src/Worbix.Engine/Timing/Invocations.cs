namespace Worbix.Engine;

/// <summary>Delayed and repeated calls. The calls of a component end when it is destroyed.</summary>
internal sealed class Invocations
{
    private readonly List<Invocation> _waiting = [];

    public void Add(Component owner, Action action, float delay, float interval)
    {
        if (owner.IsAlive())
        {
            _waiting.Add(new Invocation(owner, action, interval) { Due = Host.Current.Clock.Now + delay });
        }
    }

    /// <param name="action">Null for all calls of the component.</param>
    public void Cancel(Component owner, Action? action = null)
    {
        foreach (var invocation in _waiting)
        {
            invocation.IsOver |= invocation.Owner == owner && (action is null || invocation.Action == action);
        }
    }

    public void Run()
    {
        var now = Host.Current.Clock.Now;
        for (int i = 0, count = _waiting.Count; i < count; i++)
        {
            var invocation = _waiting[i];
            if (!invocation.IsOver && invocation.Due <= now)
            {
                invocation.Reschedule(now);
                Call(invocation);
            }
        }
        _waiting.RemoveAll(static invocation => invocation.IsOver);
    }

    private static void Call(Invocation invocation)
    {
        try
        {
            invocation.Action();
        }
        catch (Exception exception)
        {
            Guard.Report(exception, invocation.Owner);
        }
    }

    private sealed class Invocation(Component owner, Action action, float interval)
    {
        public Component Owner => owner;

        public Action Action => action;

        public double Due { get; set; }

        public bool IsOver { get; set; }

        /// <summary>Keeps the rhythm of a repeated call. Calls that were missed while the program was blocked are left out.</summary>
        public void Reschedule(double now)
        {
            IsOver = interval <= 0;
            Due = Due + interval > now ? Due + interval : now + interval;
        }
    }
}
