using Worbix.Client;

namespace Worbix.TrackingSchema;

/// <summary>A variable that events can contain.</summary>
public sealed class TrackingParameter
{
    public TrackingParameter(string newVariableKey, string? newGroup, string? uniqueId = null)
    {
        (Key, Group, UniqueId) = (newVariableKey, newGroup ?? "", uniqueId ?? "");
        if (UniqueId.Length == 0)
        {
            SetUniqueId();
        }
    }

    public string UniqueId { get; set; }

    public string Key { get; set; }

    public ParameterType ParameterType { get; set; }

    /// <summary>
    /// Whether the parameter's value comes from the interface "ITrackingParameters". Otherwise, it is an argument of the event's method.
    /// </summary>
    public bool IsInterfaceParameter { get; set; }

    public List<StringAssertions> StringAssertions { get; set; } = [];

    public List<BoolAssertions> BoolAssertions { get; set; } = [];

    public List<IntAssertions> IntAssertions { get; set; } = [];

    public List<FloatAssertions> FloatAssertions { get; set; } = [];

    public List<LongAssertions> LongAssertions { get; set; } = [];

    public List<DecimalAssertions> DecimalAssertions { get; set; } = [];

    public string ParameterTooltip { get; set; } = "";

    public string Group { get; set; }

    /// <summary>The name of <see cref="IsInterfaceParameter"/> in older files.</summary>
    public bool IsCustom
    {
        set => IsInterfaceParameter = value;
    }

    public void SetUniqueId() => UniqueId = $"param_{ClockTicks.Next()}";

    public static Type GetUnderneathType(ParameterType parameterType) => parameterType switch
    {
        ParameterType.String => typeof(string),
        ParameterType.Bool => typeof(bool),
        ParameterType.Int => typeof(int),
        ParameterType.Float => typeof(float),
        ParameterType.Long => typeof(long),
        ParameterType.Decimal => typeof(decimal),
        _ => throw new ArgumentOutOfRangeException(nameof(parameterType), parameterType, "ParameterType enum not handled"),
    };
}

public enum ParameterType
{
    String,
    Bool,
    Int,
    Float,
    Long,
    Decimal,
}

/// <summary>Creates numbers for ids from the local time. No number is used twice.</summary>
internal static class ClockTicks
{
    private static long _last;

#pragma warning disable RS0030 // The game's clock isn't available in an editor.
    public static long Next() => _last = Math.Max(DateTime.Now.Ticks, _last + 1);
#pragma warning restore RS0030
}
