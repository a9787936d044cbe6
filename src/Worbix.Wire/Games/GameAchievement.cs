/*
 * Gives each achievement level its kind: the setter of Achievement.name parses these member names
 * case-sensitively, so renaming one breaks the match.
 */
namespace Worbix.Wire.Games;

/// <summary>The kinds of achievements, each with several levels.</summary>
public enum GameAchievement
{
    /// <summary>
    /// Not the default: a new Achievement whose name matches no member stays at 0, which is unnamed
    /// here.
    /// </summary>
    Unknown = -1,
    ULTIMATE = 1,
    FANTASTICFOUR = 2,
    SPEEDSTER = 3,
    GLOBETROTTER = 4,
    CHALLENGE = 5,
    BOOKWORM = 6,
    DABOMB = 7,
    NOLIMIT = 8,
    TOPNOTCH = 9,
    LEMON = 10,
    TIE = 11,
    JUGGERNAUT = 12,
    CLOSECALL = 13,
    HOOKED = 14,
    CHECKMATE = 15,
    NOTNOW = 16,
    UNDERDOG = 17,
    DICTIONARY = 18,
    FRIENDLY = 19,
    NOOB = 20,
    ONFIRE = 21,
    DISTANCE = 22,
    SWEETSIXTEEN = 23,
}
