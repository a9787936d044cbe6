/*
 * Turns a version text from a setting into a Version that can be compared. VersionConfig keeps the
 * text and parses it through VersionParser when GetVersion first needs it, or again after the text
 * has changed. Comparing and ToString go through GetVersion, so they throw if the text is missing
 * or unreadable.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Worbix.Help;

/// <summary>A version in a setting. Other characters may follow: "14.4.1-beta" is 14.4.1.</summary>
public sealed class VersionConfig : IComparable<VersionConfig>, IComparable<Version>, IEquatable<VersionConfig>
{
    private VersionParser? _versionParser;

    /// <summary>
    /// Makes the JSON reader use this constructor and set the text through the property, so nothing
    /// is parsed while settings load.
    /// </summary>
    [JsonConstructor]
    public VersionConfig()
    {
    }

    public VersionConfig(string version) => (this.version, _versionParser) = (version, new VersionParser(version));

    public VersionConfig(Version version) : this(version.ToString())
    {
    }

    public string? version { get; set; }

    public Version GetVersion()
    {
        if (string.IsNullOrEmpty(version))
        {
            throw new ArgumentNullException(null, $"[VersionConfig] - {version} is null or empty and can not be parsed!");
        }
        // The text may have changed after it was parsed: the object is made with the default version, and the server's settings are read into it
        // later.
        if (_versionParser?.Text != version)
        {
            _versionParser = new VersionParser(version);
        }
        return _versionParser.GetVersion();
    }

    /// <summary>
    /// A null on the other side counts as the smaller version, as Version.CompareTo has it.
    /// </summary>
    public int CompareTo(VersionConfig? other) => GetVersion().CompareTo(other?.GetVersion());

    public int CompareTo(Version? other) => GetVersion().CompareTo(other);

    /// <summary>
    /// Equality looks at the text, unlike CompareTo: "14.4" and "14.4-beta" compare as 0 but aren't
    /// equal.
    /// </summary>
    public bool Equals(VersionConfig? other) => other is not null && version == other.version;

    public override bool Equals(object? obj) => Equals(obj as VersionConfig);

    public override int GetHashCode() => version?.GetHashCode() ?? 0;

    public override string ToString() => GetVersion().ToString();
}

public sealed partial class VersionParser
{
    public const string VersionRegexPattern = @"^\d+(\.\d+){1,3}";

    private readonly Version _parsedVersion;

    public VersionParser(string version) => (Text, _parsedVersion) = (version, Parse(version));

    internal string Text { get; }

    public Version Parse() => Parse(Text);

    public Version GetVersion() => _parsedVersion;

    /// <summary>
    /// Without a match, Value is empty and TryParse fails, which leads to the exception. A number
    /// too large for an int ends the same way.
    /// </summary>
    private static Version Parse(string text) =>
        Version.TryParse(Pattern().Match(text).Value, out var version)
            ? version
            : throw new ArgumentException($"[VersionParser] - Couldn't parse {text}");

    /// <summary>
    /// ECMAScript limits \d to the digits 0 to 9; otherwise it would accept digits of other
    /// scripts.
    /// </summary>
    [GeneratedRegex(VersionRegexPattern, RegexOptions.ECMAScript)]
    private static partial Regex Pattern();
}
