/*
 * Describes a fixed set of games as small values that hold a name, an abbreviation and the ids
 * derived from the name. The private constructor limits the named values to the static properties,
 * which All collects. The parse methods and the explicit conversion from text search All through
 * Find, and get Unknown when nothing matches. Equality and hash code use only the name, without
 * regard to case.
 */
namespace Worbix.Client;

/// <summary>One of the games of the same company. Unknown names are converted to <see cref="Unknown"/>.</summary>
public readonly struct GameId : IEquatable<GameId>
{
    /// <summary>
    /// The fields can be null because default(GameId) doesn't run the constructor. Such a value has
    /// no name and isn't equal to Unknown.
    /// </summary>
    private readonly string? _gameId;
    private readonly string? _abbreviation;
    private readonly string? _iOSSchemeUrl;
    private readonly string? _appId;

    private GameId(string gameId, string abbreviation, bool isApp = true)
    {
        (_gameId, _abbreviation) = (gameId, abbreviation);
        if (isApp)
        {
            var name = gameId.ToLowerInvariant();
            (_iOSSchemeUrl, _appId) = (name + "://", "com.clavor." + name);
        }
    }

    public static GameId Unknown { get; } = new("Unknown", "UnKnown", isApp: false);

    public static GameId ShellHarness { get; } = new("ShellHarness", "SHELL_HARNESS");

    public static GameId Worbix { get; } = new("Worbix", "WBX");

    public static GameId Tarvelion { get; } = new("Tarvelion", "TV");

    public static GameId Tarvelion2 { get; } = new("Tarvelion2", "TV2");

    public static GameId Zoberant { get; } = new("Zoberant", "ZB");

    public static GameId Brennivaltorq { get; } = new("Brennivaltorq", "BQ");

    public static GameId Pravell { get; } = new("Pravell", "PV");

    public static GameId NewMarrowin { get; } = new("NewMarrowin", "NMW");

    public static GameId Sundrabeck { get; } = new("Sundrabeck", "SB");

    /// <summary>
    /// Must stay below the properties it lists. Static initialisers run from top to bottom, so a
    /// game declared further down would be added as an empty default value. A new game must also be
    /// added here, or Find can't return it.
    /// </summary>
    public static IReadOnlyList<GameId> All { get; } =
        [Unknown, ShellHarness, Worbix, Tarvelion, Tarvelion2, Zoberant, Brennivaltorq, Pravell, NewMarrowin, Sundrabeck];

    public string? GetAbbreviation() => _abbreviation;

    public string? GetIOSSchemeUrl() => _iOSSchemeUrl;

    public string? GetIOSAppId() => _appId;

    public string? GetAndroidAppId() => _appId;

    public string? GetAppId() => GetAndroidAppId();

    /// <summary>
    /// Returns the app id, despite the second half of its name. The scheme comes from
    /// GetIOSSchemeUrl.
    /// </summary>
    public string? GetAppIdOrScheme() => GetAndroidAppId();

    /// <summary>Converts a game's name. Upper and lower case and spaces don't matter.</summary>
    public static GameId ParseGameIdString(string? gameIdString) =>
        Find(gameIdString?.Replace(" ", ""), static game => game._gameId, StringComparison.InvariantCultureIgnoreCase);

    /// <summary>
    /// Compares the whole app id without regard to case. Unlike ParseGameIdString, it doesn't
    /// remove spaces.
    /// </summary>
    public static GameId ParseApplicationId(string? applicationId) =>
        Find(applicationId, static game => game._appId, StringComparison.InvariantCultureIgnoreCase);

    /// <summary>Like <see cref="ParseGameIdString"/>, but finds only exact names.</summary>
    public static GameId GetGameIdFromName(string? name) => Find(name, static game => game._gameId, StringComparison.Ordinal);

    private static GameId Find(string? text, Func<GameId, string?> part, StringComparison comparison)
    {
        foreach (var game in All)
        {
            // Null or empty text matches no game, so the loop runs out and the result is Unknown.
            if (!string.IsNullOrEmpty(text) && string.Equals(part(game), text, comparison))
            {
                return game;
            }
        }
        return Unknown;
    }

    public bool Equals(GameId other) => string.Equals(_gameId, other._gameId, StringComparison.InvariantCultureIgnoreCase);

    public override bool Equals(object? obj) => obj is GameId other && Equals(other);

    /// <summary>
    /// Uses the same case rule as Equals, so that equal games share a hash code in dictionaries.
    /// The comparer throws on null, so a default value gets 0.
    /// </summary>
    public override int GetHashCode() => _gameId is null ? 0 : StringComparer.InvariantCultureIgnoreCase.GetHashCode(_gameId);

    public override string ToString() => _gameId ?? "";

    public static bool operator ==(GameId left, GameId right) => left.Equals(right);

    public static bool operator !=(GameId left, GameId right) => !left.Equals(right);

    public static implicit operator string(GameId game) => game.ToString();

    /// <summary>
    /// Doesn't fail on unknown text but gives Unknown, so a cast to GameId and back may not return
    /// the same text.
    /// </summary>
    public static explicit operator GameId(string? text) => ParseGameIdString(text);
}
