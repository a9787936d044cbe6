/*
 * Runs a player's command on a room's state on the client. An engine class is registered for a
 * game type, created by CreateEngine, and needs a room from InitEngine before it can take
 * commands. InvokeCommand finds the method marked with the command's key, lets it change the state
 * through the protected helpers, and then adds the command and its system commands to the room's
 * stack. The registered factories and the table of marked methods are static, so engines share
 * them.
 */
using System.Reflection;
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>
/// The base class for the rules of a type of game. With these rules, the client predicts the server's result. A command without a rule is only added
/// to the room's list of commands.
/// </summary>
public abstract partial class PredictionMultiplayerEngine
{
    private static readonly Dictionary<string, Func<PredictionMultiplayerEngine>> RegisteredEngines = [];
    private static readonly Dictionary<Type, Dictionary<string, PredictionCommandMethodInfo>> MethodInfoCache = [];

    private MutableRoom? _room;
    private PredictionRoomAdapter? _roomAdapter;

    /// <summary>
    /// Turns a forgotten InitEngine into a clear exception, instead of a null reference somewhere
    /// in a rule.
    /// </summary>
    private MutableRoom Room => _room ?? throw new InvalidOperationException("The engine has no room.");

    /// <summary>
    /// A second registration for the same game type replaces the first.
    /// </summary>
    public static void RegisterEngine<TEngine>(string gameType)
        where TEngine : PredictionMultiplayerEngine, new() =>
        RegisteredEngines[gameType] = static () => new TEngine();

    public static bool HasRegisteredEngine(string gameType) => RegisteredEngines.ContainsKey(gameType);

    /// <summary>
    /// Throws KeyNotFoundException for an unknown game type, so ask HasRegisteredEngine first. Each
    /// call creates a new engine, which has no room yet.
    /// </summary>
    public static PredictionMultiplayerEngine CreateEngine(string gameType) => RegisteredEngines[gameType]();

    /// <summary>Finds the method for a command. Returns null if the engine has no rule for the command.</summary>
    public static PredictionCommandMethodInfo? ResolveCommand(Type engine, string command)
    {
        if (!MethodInfoCache.TryGetValue(engine, out var methods))
        {
            MethodInfoCache[engine] = methods = [];
            // GetMethods returns only public methods, so a marked private or protected method is
            // not found. If two methods have the same key, the one that comes later in this loop
            // wins.
            foreach (var method in engine.GetMethods())
            {
                if (method.GetCustomAttribute<PredictionCommand>() is { } mark)
                {
                    methods[mark.Key] = new PredictionCommandMethodInfo(mark, method);
                }
            }
        }
        return methods.GetValueOrDefault(command);
    }

    public void InitEngine(MutableRoom room)
    {
        _room = room;
        _roomAdapter = new PredictionRoomAdapter(room);
        // Comes last, because an override may already use the room and its adapter.
        Init();
    }

    public void InvokeCommand(PredictionCommandRequest request)
    {
        var invocation = new CommonCommandInvocation
        {
            UtcTimeInMilliSeconds = GetCurrentTimeInMilli(),
            Command = request.Command,
            GenericPayload = request.GenericPayload,
            Payload = request.Payload,
            InvokerUserId = request.InvokerUserId,
        };
        // The rule must see its own command in the stack, but only after the rule has run is it
        // known whether the room stores the command. So the command goes into this wrapper first.
        var predicted = new WrappedMutableCommandInvocationStack(GetGameState().MutableCommandInvocationStack);
        predicted.AddCommandInvocation(invocation);
        var context = new PredictionCommandContext(invocation, predicted);
        // The method must return void and take one PredictionCommandContext, otherwise
        // CreateDelegate throws. Without a rule the whole chain is skipped, and the command is
        // still stored below. If the rule throws, neither the command nor its system commands are
        // stored, but state that it has already put stays changed.
        ResolveCommand(GetType(), request.Command)?.MethodInfo.CreateDelegate<Action<PredictionCommandContext>>(this)(context);

        if (context.IsPersistingCommandInvocation())
        {
            GetGameState().MutableCommandInvocationStack.AddCommandInvocation(invocation);
        }
        // Runs after the player's command is stored, to keep the order. A command with two system
        // commands adds three entries, or two if the rule has turned persisting off.
        context.GetSystemCommandInvocations().ForEach(PutSystemCommandInvocation);
    }

    /// <summary>
    /// Only records the command: no rule is looked up for it, so the rule that adds it must change
    /// the state itself.
    /// </summary>
    public void PutSystemCommandInvocation(PredictionSystemCommandInvocation systemCommandInvocation) =>
        GetGameState().MutableCommandInvocationStack.AddCommandInvocation(new CommonCommandInvocation
        {
            UtcTimeInMilliSeconds = GetCurrentTimeInMilli(),
            Command = systemCommandInvocation.Command,
            GenericPayload = systemCommandInvocation.GenericPayload ?? new DictionaryGenericPayload(),
            Payload = systemCommandInvocation.Payload ?? new ByteArrayPayload(),
            InvokerUserId = CommonCommandInvocation.System,
        });

    /// <summary>Called when the engine has got its room.</summary>
    protected virtual void Init()
    {
    }

    protected IRoom GetRoom() => Room;

    protected MutableMultiplayerGameState GetGameState() => Room.MutableGameState;

    protected PredictionRoomAdapter GetRoomAdapter() => _roomAdapter!;

    protected string? GetClientParameter(string key) => GetGameState().GameMetadata.ClientParameters.Get(key);

    protected string? GetServerParameter(string key) => GetGameState().GameMetadata.ServerParameters.Get(key);

    protected static long GetCurrentTimeInMilli() => Worbix.Wire.Utils.GetEpochTimestamp();

    /// <summary>Don't change the returned object, because other rooms may use it. Pass a changed copy to <see cref="PutGenericState"/>.</summary>
    protected T? GetGenericState<T>() => GetGameState().GenericState.GetPayloadOrNull<T>();

    protected void PutGenericState(object state) => GetGameState().MutableGenericState.SetPayload(state);

    protected T? GetParticipantGenericState<T>(long userId) => GetParticipant(userId).GenericState.GetPayloadOrNull<T>();

    protected void PutParticipantGenericState(long userId, object state) => GetParticipant(userId).MutableGenericState.SetPayload(state);

    protected void PutParticipantState(long userId, byte[] state) => GetParticipant(userId).MutableState.SetByteArray(state);

    private MutableParticipantState GetParticipant(long userId) => GetGameState().MutableParticipantStates.GetMutableParticipantState(userId);
}
