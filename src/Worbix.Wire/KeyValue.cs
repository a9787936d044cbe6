/*
 * Holds one key with its text value; event records carry lists of these as tracks.
 */
namespace Worbix.Wire;

public sealed class KeyValue
{
    public KeyValue()
    {
    }

    public KeyValue(string? key, string? value)
    {
        this.key = key;
        this.value = value;
    }

    public string? key { get; set; }
    public string? value { get; set; }
}
