namespace Worbix.Wire.Rooms;

public static class CommandInvocationStackExtensions
{
    extension(ICommandInvocationStack stack)
    {
        /// <summary>All invocations of these commands, the oldest first.</summary>
        public List<ICommandInvocation> GetAllAvailableInvocations(params IReadOnlyCollection<string> commands) =>
            [.. stack.EnumeratorFromTheBeginning().Where(invocation => commands.Contains(invocation.Command))];

        /// <summary>The newest invocation of these commands. It is an error when there is none.</summary>
        public ICommandInvocation GetLastInvocation(params IReadOnlyCollection<string> commands) =>
            stack.GetLastInvocationByPredicateOrNull(invocation => commands.Contains(invocation.Command))
            ?? throw new InvalidOperationException($"could not find a invocation of commands {string.Join(", ", commands)}");

        /// <summary>The newest invocation that fits. It is an error when there is none.</summary>
        public ICommandInvocation GetLastInvocationByPredicate(Func<ICommandInvocation, bool> predicate) =>
            stack.GetLastInvocationByPredicateOrNull(predicate)
            ?? throw new InvalidOperationException($"could not find a invocation that matches the predicate: {predicate.Method.Name}");

        public ICommandInvocation? GetLastInvocationByPredicateOrNull(Func<ICommandInvocation, bool> predicate) =>
            stack.EnumeratorFromTheEnd().FirstOrDefault(predicate);
    }
}
