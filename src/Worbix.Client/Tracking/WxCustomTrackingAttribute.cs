namespace Worbix.Client;

/// <summary>Marks a variable of tracking events that the game never sets, or sets only in some situations.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class WxCustomTrackingAttribute(Usage usage, string? description = null) : Attribute
{
    public Usage Usage { get; } = usage;

    public string? Description { get; } = description;
}

public enum Usage
{
    NoNeeded,
    Exceptional,
}
