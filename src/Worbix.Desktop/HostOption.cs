namespace Worbix.Desktop;

/// <summary>How others reach the server of a game that was started with "--host".</summary>
/// <param name="Port">Where it listens.</param>
/// <param name="Address">For invitations; null for the one in the local network.</param>
internal sealed record HostOption(int Port, string? Address)
{
    public const string Name = "--host";
    private const int UsualPort = 5080;

    /// <summary>"--host" may be followed by a port, a name, both, or the whole address of a tunnel. Null when the game is only for the player.</summary>
    public static HostOption? Read(string[] arguments)
    {
        var place = Array.IndexOf(arguments, Name);
        if (place < 0)
        {
            return null;
        }
        var text = arguments.ElementAtOrDefault(place + 1) ?? "";
        if (text.Length == 0)
        {
            return new HostOption(UsualPort, null);
        }
        if (ushort.TryParse(text, out var port))
        {
            return new HostOption(port, null);
        }

        // A tunnel listens at a port of its own.
        var isWhole = text.Contains("://", StringComparison.Ordinal);
        return Uri.TryCreate(isWhole ? text : $"http://{text}", UriKind.Absolute, out var address) && address is { Scheme: "http" or "https", UserInfo: "" }
            ? new HostOption(
                address.IsDefaultPort ? UsualPort : address.Port,
                isWhole || !address.IsDefaultPort ? $"{address.GetLeftPart(UriPartial.Path).TrimEnd('/')}/api/" : $"http://{address.Host}:{UsualPort}/api/")
            : throw new ArgumentException($"{Name} takes an address such as 192.168.1.20:{UsualPort}, not {text}");
    }
}
