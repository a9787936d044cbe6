namespace Worbix.Desktop;

/// <summary>The option "--host": friends can join the server of this game.</summary>
/// <param name="Port">The port that the server listens on.</param>
/// <param name="Address">The address in invitations. Null for this computer's address in the local network.</param>
internal sealed record HostOption(int Port, string? Address)
{
    public const string Name = "--host";
    public const ushort UsualPort = 5080;

    /// <summary>Reads "--host". A port, a host name, both, or the whole address of a tunnel may follow. Returns null without "--host".</summary>
    public static HostOption? Read(string[] arguments)
    {
        var place = Array.IndexOf(arguments, Name);
        if (place < 0)
        {
            return null;
        }
        if (place == arguments.Length - 1 || arguments[place + 1].StartsWith("--", StringComparison.Ordinal))
        {
            return new HostOption(UsualPort, null);
        }

        var text = arguments[place + 1];
        if (ushort.TryParse(text, out var port))
        {
            return new HostOption(port, null);
        }
        if (!text.Contains('/') && Uri.TryCreate($"{Name[2..]}://{text}", UriKind.Absolute, out var name) && name is { Host.Length: > 0, UserInfo: "" })
        {
            port = name.Port > 0 ? (ushort)name.Port : UsualPort;
            return new HostOption(port, new UriBuilder("http", name.Host, port, "api/").Uri.AbsoluteUri);
        }
        return Uri.TryCreate(text, UriKind.Absolute, out var tunnel) && tunnel is { Scheme: "http" or "https", UserInfo: "" }
            ? new HostOption(UsualPort, $"{tunnel.GetLeftPart(UriPartial.Path).TrimEnd('/')}/api/")
            : throw new ArgumentException($"{Name} takes an address such as 192.168.1.20:{UsualPort}, not {text}");
    }
}
