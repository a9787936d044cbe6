using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Wire;

/// <summary>
/// The settings on which a game server and its clients must agree. They are stored in one file. The program that starts first creates the file, with
/// new secrets. A client on another machine gets a copy of its server's file.
/// </summary>
public sealed class DeploymentSettings
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    private static DeploymentSettings? _current;

    public static DeploymentSettings Current
    {
        get => _current ?? throw new InvalidOperationException("The deployment settings are not loaded yet");
        set => _current = value;
    }

    /// <summary>The server's address, ending in "/api/". Null until the program has started a server of its own.</summary>
    public string? Address { get; set; }

    /// <summary>The text by which the game recognises a friend's server. See <see cref="Welcome.GetIdentity"/>. Null on the player's own server.</summary>
    public string? Identity { get; set; }

    public string ApplicationKey { get; set; } = RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>The AES key for all requests, answers and stored files: 64 hexadecimal digits.</summary>
    public string SharedKey { get; set; } = RandomNumberGenerator.GetHexString(64);

    /// <summary>The AES vector for stored files: 32 hexadecimal digits.</summary>
    public string FileVector { get; set; } = RandomNumberGenerator.GetHexString(32);

    /// <summary>A secret text with which clients sign every request. See <see cref="CreateTicket"/>.</summary>
    public string SigningConstant { get; set; } = RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyz0123456789", 6);

    /// <summary>A text that is put before a password when the device hashes the password.</summary>
    public string PasswordSalt { get; set; } = RandomNumberGenerator.GetString(Letters, 8);

    /// <summary>Whether the server can send emails. Otherwise, players needn't enter an email address.</summary>
    public bool SendsEmail { get; set; }

    /// <summary>Whether all values have the right form. Settings that another server has sent could contain anything.</summary>
    [JsonIgnore]
    public bool IsComplete =>
        IsHex(SharedKey, 64) && IsHex(FileVector, 32)
        && Array.TrueForAll([ApplicationKey, SigningConstant, PasswordSalt], static text => text is { Length: > 0 and <= 64 });

    /// <summary>Replaces "{server}" with the address that the client uses for the server. The server itself may not know this address.</summary>
    public static string? Expand(string? text) => text?.Replace("{server}", _current?.Address);

    /// <summary>Reads the settings file, or creates it if there is none. If client and server start together, the first creates the file.</summary>
    public static DeploymentSettings Load(string path)
    {
        using var file = OpenAlone(path);
        if (file.Length == 0)
        {
            new DeploymentSettings().Write(file);
            file.Position = 0;
        }
        using var reader = new StreamReader(file);
        var settings = Parse(reader.ReadToEnd()) ?? throw new InvalidDataException($"{path} is empty");
        // Without TLS, anybody on the way to another computer could read the login.
        return settings.Address is null || (Uri.TryCreate(settings.Address, UriKind.Absolute, out var address)
                && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback) && settings.Address.EndsWith("/api/"))
            ? settings
            : throw new InvalidDataException($"The address in {path} must begin with \"https://\" and end in \"/api/\", not {settings.Address}");

        DeploymentSettings? Parse(string text)
        {
            try
            {
                return Json.Read<DeploymentSettings>(text);
            }
            catch (JsonException exception)
            {
                var line = exception is JsonReaderException { LineNumber: > 0 and var number } ? $" near line {number}" : "";
                throw new InvalidDataException($"{path} has a mistake{line}. Is a comma or a quotation mark missing?", exception);
            }
        }
    }

    public void Save(string path)
    {
        using var file = OpenAlone(path);
        Write(file);
        file.SetLength(file.Position);
    }

    /// <summary>A text that proves that a request comes from a client with the right signing constant.</summary>
    public string CreateTicket(string path, string? version, string? session, string? timestamp) =>
        Convert.ToHexStringLower(
            SHA1.HashData(Encoding.UTF8.GetBytes($"{SigningConstant}{version}{path.AsSpan(path.LastIndexOf('/') + 1)}{session}{timestamp}")));

    private static bool IsHex(string? text, int length) => text?.Length == length && text.All(char.IsAsciiHexDigit);

    private void Write(FileStream file)
    {
        file.Write(Encoding.UTF8.GetBytes(JObject.FromObject(this).ToString()));
        file.Flush(flushToDisk: true);
    }

    private static FileStream OpenAlone(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        for (var patience = 250; ; patience--)
        {
            try
            {
                return new FileStream(path, options);
            }
            catch (IOException) when (patience > 0 && File.Exists(path))
            {
                Thread.Sleep(20);
            }
        }
    }
}
