/*
 * Supplies the id strings that GooglePlayServices places in its Levels table. Each constant's
 * value is its own name, produced by nameof at compile time, so renaming a constant also changes
 * the id that is sent to the platform. A suffix from i to v stands for the level, and constants
 * without one belong to achievements with a single id. The order here has no effect; the order
 * within the arrays of Levels decides which level gets which id.
 */
namespace Worbix.Client;

/// <summary>The platform's ids for the game's achievements.</summary>
public static class GooglePlayServicesConstantsIds
{
    /// <summary>
    /// Serves ULTIMATE at any level, because its array has only this id.
    /// </summary>
    public const string achievement_the_ultimate_move = nameof(achievement_the_ultimate_move);
    public const string achievement_fantastic_four = nameof(achievement_fantastic_four);
    /// <summary>
    /// SPEEDSTER has three ids, so level 3 and higher levels share achievement_speedster_iii.
    /// </summary>
    public const string achievement_speedster_i = nameof(achievement_speedster_i);
    public const string achievement_speedster_ii = nameof(achievement_speedster_ii);
    public const string achievement_speedster_iii = nameof(achievement_speedster_iii);
    public const string achievement_globetrotter = nameof(achievement_globetrotter);
    public const string achievement_the_challenge = nameof(achievement_the_challenge);
    public const string achievement_bookworm = nameof(achievement_bookworm);
    /// <summary>
    /// Belongs to DABOMB: level 2, for example, selects index 1, achievement_da_bomb_ii.
    /// </summary>
    public const string achievement_da_bomb_i = nameof(achievement_da_bomb_i);
    public const string achievement_da_bomb_ii = nameof(achievement_da_bomb_ii);
    public const string achievement_da_bomb_iii = nameof(achievement_da_bomb_iii);
    /// <summary>
    /// Listed under NOLIMIT, whose name in the game differs from the id. Its five ids cover levels
    /// 1 to 5.
    /// </summary>
    public const string achievement_skys_the_limit_i = nameof(achievement_skys_the_limit_i);
    public const string achievement_skys_the_limit_ii = nameof(achievement_skys_the_limit_ii);
    public const string achievement_skys_the_limit_iii = nameof(achievement_skys_the_limit_iii);
    public const string achievement_skys_the_limit_iv = nameof(achievement_skys_the_limit_iv);
    public const string achievement_skys_the_limit_v = nameof(achievement_skys_the_limit_v);
    public const string achievement_top_notch = nameof(achievement_top_notch);
    public const string achievement_lemon = nameof(achievement_lemon);
    public const string achievement_tie = nameof(achievement_tie);
    public const string achievement_juggernaut = nameof(achievement_juggernaut);
    public const string achievement_close_call = nameof(achievement_close_call);
    /// <summary>
    /// HOOKED at level 4 reads index 3 of its array, achievement_hooked_iv, and level 6 falls back
    /// to achievement_hooked_v.
    /// </summary>
    public const string achievement_hooked_i = nameof(achievement_hooked_i);
    public const string achievement_hooked_ii = nameof(achievement_hooked_ii);
    public const string achievement_hooked_iii = nameof(achievement_hooked_iii);
    public const string achievement_hooked_iv = nameof(achievement_hooked_iv);
    public const string achievement_hooked_v = nameof(achievement_hooked_v);
    /// <summary>
    /// A sixth level of CHECKMATE would need a constant here and an entry at the end of its array;
    /// without them it is reported as achievement_checkmate_v.
    /// </summary>
    public const string achievement_checkmate_i = nameof(achievement_checkmate_i);
    public const string achievement_checkmate_ii = nameof(achievement_checkmate_ii);
    public const string achievement_checkmate_iii = nameof(achievement_checkmate_iii);
    public const string achievement_checkmate_iv = nameof(achievement_checkmate_iv);
    public const string achievement_checkmate_v = nameof(achievement_checkmate_v);
    public const string achievement_not_now = nameof(achievement_not_now);
    public const string achievement_underdog = nameof(achievement_underdog);
    /// <summary>
    /// Listed under DICTIONARY, although the id also contains "the".
    /// </summary>
    public const string achievement_the_dictionary_i = nameof(achievement_the_dictionary_i);
    public const string achievement_the_dictionary_ii = nameof(achievement_the_dictionary_ii);
    public const string achievement_the_dictionary_iii = nameof(achievement_the_dictionary_iii);
    public const string achievement_the_dictionary_iv = nameof(achievement_the_dictionary_iv);
    public const string achievement_the_dictionary_v = nameof(achievement_the_dictionary_v);
    public const string achievement_friendly = nameof(achievement_friendly);
    public const string achievement_noob = nameof(achievement_noob);
    public const string achievement_on_fire_i = nameof(achievement_on_fire_i);
    public const string achievement_on_fire_ii = nameof(achievement_on_fire_ii);
    public const string achievement_on_fire_iii = nameof(achievement_on_fire_iii);
    public const string achievement_on_fire_iv = nameof(achievement_on_fire_iv);
    public const string achievement_on_fire_v = nameof(achievement_on_fire_v);
    /// <summary>
    /// Listed under DISTANCE, so a search for the game's name finds only part of this id.
    /// </summary>
    public const string achievement_going_the_distance_i = nameof(achievement_going_the_distance_i);
    public const string achievement_going_the_distance_ii = nameof(achievement_going_the_distance_ii);
    public const string achievement_going_the_distance_iii = nameof(achievement_going_the_distance_iii);
    public const string achievement_going_the_distance_iv = nameof(achievement_going_the_distance_iv);
    public const string achievement_going_the_distance_v = nameof(achievement_going_the_distance_v);
    /// <summary>
    /// Belongs to SWEETSIXTEEN; with one id in the array, the level has no influence.
    /// </summary>
    public const string achievement_sweet_sixteen = nameof(achievement_sweet_sixteen);
}
