using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>Reads JSON, up to a number of fields, lists and objects. Reading more is an error, because the objects of a short text can fill the memory.</summary>
internal sealed class LimitedJsonReader(TextReader text) : JsonTextReader(text)
{
    /// <summary>An answer can contain hundreds of games, each with its rounds and messages.</summary>
    private const int MaxParts = 2_000_000;

    private int _parts;

    public override bool Read() => ++_parts <= MaxParts ? base.Read() : throw new JsonReaderException($"The text has more than {MaxParts} parts");
}
