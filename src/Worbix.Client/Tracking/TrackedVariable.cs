namespace Worbix.Client;

/// <summary>A variable of an event. The value is sent as text.</summary>
public sealed class TrackedVariable
{
    public TrackedVariable()
    {
    }

    public TrackedVariable(string key, object value) => (this.key, this.value) = (key, value.ToString() ?? "");

    public string key { get; set; } = "";

    public string value { get; set; } = "";

    /// <summary>False if the value doesn't follow one of its rules. The value is sent anyway.</summary>
    public bool dataValid { get; set; } = true;
}
