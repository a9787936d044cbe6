/*
 * Calls the simple Track methods of Tracking by reflection and compares what they submit with
 * their parameters. The constructor puts its own function in the place of
 * TrackingMethods.Delivery, which writes each event to _sent instead of sending it. Senders lists
 * the methods by signature, and the test finds each one again by that text, so a new method is
 * tested without being added here.
 */
using System.Reflection;
using Tov.Core.Tracking;
using Worbix.Engine;

namespace Worbix.Tests;

public sealed class TrackingTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<(string Name, Dictionary<string, string?> Variables, string[] Keys)> _sent = [];
    private readonly List<string> _log = [];

    public TrackingTests()
    {
        // The variables are copied, and the keys are kept in their order up to core_hash, since
        // what follows is not an argument of the sender.
        TrackingMethods.Delivery = (name, variables) =>
            _sent.Add((name, new(variables.BackingMap), [.. variables.Select(variable => variable.Key).TakeWhile(key => key != "core_hash")]));
        Log.Written += (_, message) => _log.Add(message);
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The full signature tells overloads apart, which the bare name could not.
    /// </summary>
    public static TheoryData<string> Senders => [.. GetSenders().Select(sender => sender.ToString()!)];

    /// <summary>Every argument is a variable of the same name, in this order, except that standard events sort them among others.</summary>
    [Theory, MemberData(nameof(Senders))]
    public void A_sender_submits_its_arguments_under_their_names(string signature)
    {
        var sender = GetSenders().Single(sender => sender.ToString() == signature);
        var parameters = sender.GetParameters();
        var arguments = parameters.Select(Sample).ToArray();

        sender.Invoke(null, arguments);

        var (name, variables, keys) = Assert.Single(_sent);
        // The event is called like its method without the first five letters.
        Assert.Equal(sender.Name["Track".Length..], name);
        Assert.Equal(parameters.Select(parameter => parameter.Name), keys.Where(key => parameters.Any(parameter => parameter.Name == key)));
        Assert.All(parameters.Zip(arguments), pair => Assert.Equal($"{pair.Second}", variables[pair.First.Name!]));
        // Names that begin with a small letter are the standard events: their keys must be sorted
        // and may include others. Any other event must have exactly the parameters, in their
        // order.
        Assert.Equal(char.IsLower(name[0]) ? keys.Order(StringComparer.Ordinal) : parameters.Select(parameter => parameter.Name!), keys);
    }

    /// <summary>
    /// The position makes each text and number differ, so swapped arguments are noticed: the third
    /// parameter gets "text 2" or -2. Numbers past the first are negative, so this suits signed
    /// types only.
    /// </summary>
    private static object Sample(ParameterInfo parameter) => parameter.ParameterType switch
    {
        var type when type == typeof(string) => $"text {parameter.Position}",
        var type when type == typeof(bool) => false,
        var type => Convert.ChangeType(-parameter.Position, type),
    };

    /// <summary>
    /// Takes only methods whose parameters are all primitive or text, as Sample can make no other
    /// values. A method without parameters passes too.
    /// </summary>
    private static IEnumerable<MethodInfo> GetSenders() => typeof(Tracking).GetMethods()
        .Where(method => method.Name.StartsWith("Track") && !method.Name.EndsWith("_complex") && method.ReturnType == typeof(void))
        .Where(method => method.GetParameters().All(parameter => parameter.ParameterType is { IsPrimitive: true } || parameter.ParameterType == typeof(string)));
}
