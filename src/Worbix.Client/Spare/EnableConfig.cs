using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>A switch that can also depend on conditions. If <see cref="Conditions"/> is set, <see cref="ConditionGroup"/> is ignored.</summary>
public class EnableConfig
{
    [JsonProperty("Enabled")]
    public bool Enabled { get; private set; }

    /// <summary>The conditions. All of them must be met.</summary>
    [JsonProperty("Conditions")]
    public List<ConditionConfig>? Conditions { get; private set; }

    /// <summary>The groups of conditions. At least one group must be met.</summary>
    [JsonProperty("ConditionGroup")]
    public List<ConditionGroupConfig>? ConditionGroup { get; private set; }

    [JsonIgnore]
    public bool HasConditons => Conditions is not null || ConditionGroup is not null;

    [JsonIgnore]
    public bool HasMetConditions => Conditions is not null ? EvaluateConditions() : EvaluateConditionGroup();

    [JsonIgnore]
    public bool IsEnabledAndHasMetConditions => Enabled && (!HasConditons || HasMetConditions);

    public bool EvaluateConditions() => Conditions?.TrueForAll(static condition => condition.HasMetCondition()) ?? true;

    public bool EvaluateConditionGroup() => ConditionGroup?.Exists(static group => group.HasMetConditions()) ?? false;
}

public sealed class EnableDelayConfig : EnableConfig
{
    [JsonProperty("MinuteDelay")]
    public int MinuteDelay { get; private set; }
}
