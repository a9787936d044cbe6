/*
 * Calls the simple Track methods by reflection and compares the event that arrives with the
 * arguments that went in. GetSenders picks the methods, Senders turns them into one test case per
 * signature, and Sample makes an argument for each parameter. Values that a standard event takes
 * from elsewhere come from the Everything proxy, which the constructor installs before a sender
 * runs.
 */
using System.Reflection;
using Worbix.Client.StandardEvents;

namespace Worbix.Tests.Client;

public sealed class CatalogueTests : TrackingTest
{
    public CatalogueTests() => Tracking.SetTrackingParameters(DispatchProxy.Create<ICustomTrackingParameters, Everything>());

    public static TheoryData<string> Senders => [.. GetSenders().Select(sender => sender.ToString()!)];

    [Theory, MemberData(nameof(Senders))]
    public void A_sender_submits_all_its_variables_in_their_order(string signature)
    {
        // The case carries only text, so the method is looked up again. Single fails if two
        // senders share a signature.
        var sender = GetSenders().Single(sender => sender.ToString() == signature);
        var parameters = sender.GetParameters();
        var arguments = parameters.Select(Sample).ToArray();

        sender.Invoke(null, arguments);

        var sent = Assert.Single(Sent);
        Assert.EndsWith(sent.Name, sender.Name);
        Assert.All(parameters.Zip(arguments), pair => Assert.Equal($"{pair.Second}", sent[pair.First.Name!]));
        // A capital letter marks an event that sends exactly its method's parameters, in their
        // order. Names in lower case belong to standard events.
        if (char.IsUpper(sent.Name[0]))
        {
            Assert.Equal(parameters.Select(parameter => parameter.Name!), sent.Keys);
        }
        else
        {
            // A standard event sends all properties of its record, sorted by name.
            Assert.Equal(GetRecord(sent.Name).GetProperties().Length, sent.Keys.Length);
            Assert.Equal(sent.Keys.Order(StringComparer.Ordinal), sent.Keys);
            Assert.NotNull(sent["tracking_version"]);
        }
    }

    /// <summary>
    /// Underscores and case are ignored, so game_finished finds a record called GameFinished.
    /// </summary>
    private static Type GetRecord(string eventName) =>
        typeof(StandardEvent).Assembly.GetTypes().Single(type =>
            type.IsSubclassOf(typeof(StandardEvent)) && type.Name.Equals(eventName.Replace("_", ""), StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Values depend on the position, so swapped arguments are noticed: a long at position 2
    /// becomes -2. Numeric types must be able to hold a negative number, or ChangeType throws.
    /// </summary>
    private static object Sample(ParameterInfo parameter) => parameter.ParameterType switch
    {
        var type when type == typeof(string) => $"text {parameter.Position}",
        var type when type == typeof(bool) => false,
        var type => Convert.ChangeType(-parameter.Position, type),
    };

    /// <summary>All methods that send an event, except those with a record as their parameter.</summary>
    private static IEnumerable<MethodInfo> GetSenders() =>
        from method in typeof(Tracking).GetMethods()
        where method.Name.StartsWith("Track") && !method.Name.EndsWith("_complex") && method.ReturnType == typeof(void)
        where method.GetParameters().All(parameter => parameter.ParameterType is { IsPrimitive: true } or { Name: nameof(String) })
        select method;

    public class Everything : DispatchProxy
    {
        /// <summary>
        /// The boxed 1L fits getters of type long and long?. A getter of another number type needs
        /// its own case, because unboxing would fail.
        /// </summary>
        protected override object Invoke(MethodInfo? getter, object?[]? arguments) => getter!.ReturnType switch
        {
            var type when type == typeof(string) => "provided",
            var type when type == typeof(bool?) => true,
            _ => 1L,
        };
    }
}
