namespace Worbix.Client;

/// <summary>Marks the standard variables that the game doesn't fill, or only in some situation.</summary>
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
