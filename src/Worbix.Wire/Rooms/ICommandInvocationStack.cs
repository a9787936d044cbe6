namespace Worbix.Wire.Rooms;

/// <summary>The commands that were run in a room, in order.</summary>
public interface ICommandInvocationStack
{
    /// <summary>The number of commands in the stack. Older commands may be missing, but <see cref="TotalInvocations"/> counts them, too.</summary>
    int AvailableInvocations { get; }

    int TotalInvocations { get; }

    ICommandInvocation? GetLastInvocation();

    /// <summary>All commands in the stack, the oldest first.</summary>
    IReadOnlyList<ICommandInvocation> GetAllAvailableInvocations();

    IEnumerable<ICommandInvocation> EnumeratorFromTheEnd();

    IEnumerable<ICommandInvocation> EnumeratorFromTheBeginning();
}

public sealed class ListCommandInvocationStack(int totalInvocations, List<ICommandInvocation> invocations) : ICommandInvocationStack
{
    public ListCommandInvocationStack()
        : this(0, [])
    {
    }

    public int AvailableInvocations => invocations.Count;

    public int TotalInvocations { get; } = totalInvocations;

    public ICommandInvocation? GetLastInvocation() => invocations.LastOrDefault();

    public IReadOnlyList<ICommandInvocation> GetAllAvailableInvocations() => invocations.AsReadOnly();

    public IEnumerable<ICommandInvocation> EnumeratorFromTheEnd()
    {
        for (var i = invocations.Count - 1; i >= 0; i--)
        {
            yield return invocations[i];
        }
    }

    public IEnumerable<ICommandInvocation> EnumeratorFromTheBeginning() => invocations;
}

/// <summary>A copy of a stack of commands. Commands can be added to the copy without changing the original.</summary>
public sealed class WrappedMutableCommandInvocationStack(ICommandInvocationStack wrapped) : ICommandInvocationStack
{
    private readonly List<ICommandInvocation> _added = [];

    public int AvailableInvocations => wrapped.AvailableInvocations + _added.Count;

    public int TotalInvocations => wrapped.TotalInvocations + _added.Count;

    public void AddCommandInvocation(ICommandInvocation invocation) => _added.Add(invocation);

    public ICommandInvocation? GetLastInvocation() => _added.LastOrDefault() ?? wrapped.GetLastInvocation();

    public IReadOnlyList<ICommandInvocation> GetAllAvailableInvocations() => [.. EnumeratorFromTheBeginning()];

    public IEnumerable<ICommandInvocation> EnumeratorFromTheEnd() => _added.AsEnumerable().Reverse().Concat(wrapped.EnumeratorFromTheEnd());

    public IEnumerable<ICommandInvocation> EnumeratorFromTheBeginning() => wrapped.EnumeratorFromTheBeginning().Concat(_added);
}
