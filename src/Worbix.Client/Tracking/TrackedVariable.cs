namespace Worbix.Client;

/// <summary>One value of an event, as the text that it travels as.</summary>
public sealed class TrackedVariable
{
    public TrackedVariable()
    {
    }

    public TrackedVariable(string key, object value) => (this.key, this.value) = (key, value.ToString() ?? "");

    public string key { get; set; } = "";

    public string value { get; set; } = "";

    /// <summary>False when the value broke one of its rules; it is sent all the same.</summary>
    public bool dataValid { get; set; } = true;
}
