using System.Globalization;

namespace Worbix.Client;

/// <summary>The path of some data on the server that can change, for example "chats", "chatThread", 7.</summary>
public class ObservablePath(params IEnumerable<object> path)
{
    public IReadOnlyList<string> Path { get; } = [.. path.Select(element => Convert.ToString(element, CultureInfo.InvariantCulture) ?? "")];

    public virtual bool IsRequestSupported() => true;

    public bool BeginsWith(ObservablePath prefix) => Path.Take(prefix.Path.Count).SequenceEqual(prefix.Path);

    public override string ToString() => string.Join('/', Path);
}
