/*
 * Gives engine subclasses short access to the command invocations in the game state. Each call
 * asks GetGameState again, so no stack is kept here between calls.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public abstract partial class PredictionMultiplayerEngine
{
    protected int GetNumberOfTotalInvocations() => GetGameState().CommandInvocationStack.TotalInvocations;

    protected int GetNumberOfAvailableInvocations() => GetGameState().CommandInvocationStack.AvailableInvocations;

    protected IReadOnlyList<ICommandInvocation> GetAllCommandInvocations() =>
        GetGameState().CommandInvocationStack.GetAllAvailableInvocations();

    /// <summary>
    /// A call without arguments binds to the overload without parameters, so pass at least one
    /// name, or a collection, to filter.
    /// </summary>
    protected List<ICommandInvocation> GetAllCommandInvocations(params IReadOnlyCollection<string> commands) =>
        GetGameState().CommandInvocationStack.GetAllAvailableInvocations(commands);

    /// <summary>
    /// The result isn't nullable. Where a match may be missing, RoundBasedRoom uses the stack's
    /// GetLastInvocationByPredicateOrNull instead.
    /// </summary>
    protected ICommandInvocation GetLastInvocation(params IReadOnlyCollection<string> commands) =>
        GetGameState().CommandInvocationStack.GetLastInvocation(commands);

    protected ICommandInvocation GetLastInvocationByPredicate(Func<ICommandInvocation, bool> predicate) =>
        GetGameState().CommandInvocationStack.GetLastInvocationByPredicate(predicate);
}
