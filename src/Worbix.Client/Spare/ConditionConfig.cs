/*
 * Evaluates conditions that come from JSON configuration. Each ConditionConfig names an evaluator,
 * which ConditionRegistry looks up, and passes its operator and value to it. ConditionGroupConfig
 * combines several conditions. A new kind of condition needs a class and an entry in the registry.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Client;

public interface IConditionEvaluator
{
    bool Evaluate(string? operatr, object? value);
}

public static class ConditionRegistry
{
    private static readonly Dictionary<string, IConditionEvaluator> Evaluators = new() { ["IsOnline"] = new IsOnlineCondition() };

    /// <summary>
    /// Returns null for a missing or unknown code, and HasMetCondition then counts the condition as
    /// not met.
    /// </summary>
    public static IConditionEvaluator? GetConditionEvaluator(string? eligibilityCode) =>
        eligibilityCode is null ? null : Evaluators.GetValueOrDefault(eligibilityCode);
}

/// <summary>The configuration says whether the device must be online or offline.</summary>
public sealed class IsOnlineCondition : IConditionEvaluator
{
    /// <summary>
    /// The value true is met online, and false or null is met offline. The operator has no
    /// influence.
    /// </summary>
    public bool Evaluate(string? operatr, object? value) => ConnectivityHelper.HasInternetConnection == Convert.ToBoolean(value, CultureInfo.InvariantCulture);
}

public sealed class ConditionConfig
{
    /// <summary>
    /// Json.NET skips private properties unless they carry this attribute.
    /// </summary>
    [JsonProperty]
    private string? Identifier { get; set; }

    [JsonProperty]
    private string? Operator { get; set; }

    [JsonProperty]
    private object? Value { get; set; }

    public bool HasMetCondition() => ConditionRegistry.GetConditionEvaluator(Identifier)?.Evaluate(Operator, Value) ?? false;

    public override string ToString() => $"Indentifier: {Identifier}, Operator: {Operator}, Value: {Value}";
}

/// <summary>A group of conditions. All of them must be met.</summary>
public sealed class ConditionGroupConfig
{
    [JsonProperty]
    private List<ConditionConfig>? Conditions { get; set; }

    /// <summary>
    /// A missing or empty list counts as met.
    /// </summary>
    public bool HasMetConditions() => Conditions?.TrueForAll(static condition => condition.HasMetCondition()) ?? true;
}
