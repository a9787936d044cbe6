/*
 * Gives callers one typed method for each standard event and passes its values to the generic
 * Submit, whose type argument decides both the event name and the keys that are sent. Seven values
 * are common to all these events; the game and happening events add their own as extra variables.
 * Submit looks up each key of the event class among the given variables, and asks the tracking
 * parameters for a key that has none. A given variable whose key the class lacks is dropped. Set
 * the tracking parameters before calling these methods, because they are read during the call.
 */
using Worbix.Client.StandardEvents;

namespace Worbix.Client;

/// <summary>Sends the events derived from <see cref="StandardEvent"/>. Missing values come from <see cref="ICustomTrackingParameters"/>.</summary>
public static partial class Tracking
{
    /// <summary>
    /// The event name is the class name in snake case, so CoreLevelComplete is sent as
    /// "core_level_complete". Renaming the class would rename the event, whatever this method is
    /// called.
    /// </summary>
    public static void Trackcore_level_complete(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<CoreLevelComplete>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// The three happening strings stand next to each other and share a type. Swapping two of them
    /// still compiles, but sends each value under the other's key.
    /// </summary>
    public static void Trackeconomy_engagement(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<EconomyEngagement>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// Only the type argument sets this apart from Trackeconomy_engagement. It selects the name
    /// "economy_precursor" and the key list of EconomyPrecursor, which Schema builds once for each
    /// event type and then reuses.
    /// </summary>
    public static void Trackeconomy_precursor(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<EconomyPrecursor>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// The array from Game is passed whole as the extra variables, so Submit starts with 7 common
    /// and 7 game entries, 14 in all. Null entries are removed before the lookup by key.
    /// </summary>
    public static void Trackgame_continued(
        string? game_board_type, string? game_boosters_active, long game_difficulty, string? game_difficulty_components,
        string? game_difficulty_components_amounts, string? game_difficulty_display, string? game_difficulty_display_reason,
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<GameContinued>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            Game(
                game_board_type, game_boosters_active, game_difficulty, game_difficulty_components, game_difficulty_components_amounts,
                game_difficulty_display, game_difficulty_display_reason));

    /// <summary>
    /// No result of the game is an argument. If GameFinished has a key for one, its value can only
    /// come from the tracking parameters, so these must be up to date when the game ends.
    /// </summary>
    public static void Trackgame_finished(
        string? game_board_type, string? game_boosters_active, long game_difficulty, string? game_difficulty_components,
        string? game_difficulty_components_amounts, string? game_difficulty_display, string? game_difficulty_display_reason,
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<GameFinished>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            Game(
                game_board_type, game_boosters_active, game_difficulty, game_difficulty_components, game_difficulty_components_amounts,
                game_difficulty_display, game_difficulty_display_reason));

    /// <summary>
    /// The four round counts follow the spread Game values, giving 7 + 7 + 4 = 18 entries. In this
    /// signature swaps_balance comes after the round counts, but Submit takes it right after
    /// hints_balance. All of them are long, so the compiler would not notice a mix-up.
    /// </summary>
    public static void Trackgame_round_finished(
        string? game_board_type, string? game_boosters_active, long game_difficulty, string? game_difficulty_components,
        string? game_difficulty_components_amounts, string? game_difficulty_display, string? game_difficulty_display_reason,
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long round_items_attempted,
        long round_items_available, long round_items_successful, long round_slots_available, long swaps_balance) =>
        Submit<GameRoundFinished>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            [
                .. Game(
                    game_board_type, game_boosters_active, game_difficulty, game_difficulty_components, game_difficulty_components_amounts,
                    game_difficulty_display, game_difficulty_display_reason),
                GetRound_items_attempted(round_items_attempted), GetRound_items_available(round_items_available),
                GetRound_items_successful(round_items_successful), GetRound_slots_available(round_slots_available),
            ]);

    /// <summary>
    /// The available boosters and their amounts are added to the game values, giving 7 + 7 + 2 = 16
    /// entries. The active boosters are already among those from Game and must not be added again,
    /// because Submit builds a dictionary and a repeated key throws.
    /// </summary>
    public static void Trackgame_started(
        string? game_board_type, string? game_boosters_active, string? game_boosters_available, string? game_boosters_available_amounts,
        long game_difficulty, string? game_difficulty_components, string? game_difficulty_components_amounts,
        string? game_difficulty_display, string? game_difficulty_display_reason, string? global_happening_edition,
        long global_happening_leaderboard_position, string? happening_edition, string? happening_type_tier1, string? happening_type_tier2,
        long hints_balance, long swaps_balance) =>
        Submit<GameStarted>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            [
                .. Game(
                    game_board_type, game_boosters_active, game_difficulty, game_difficulty_components, game_difficulty_components_amounts,
                    game_difficulty_display, game_difficulty_display_reason),
                GetGame_boosters_available(game_boosters_available), GetGame_boosters_available_amounts(game_boosters_available_amounts),
            ]);

    /// <summary>
    /// Nothing here says which control was used. A key of GuiInteraction for that is filled from
    /// the tracking parameters, or left out if they have no getter for it.
    /// </summary>
    public static void Trackgui_interaction(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<GuiInteraction>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// The two tier types are passed here as well, although the tiers have finish events of their
    /// own. This method has no argument for success or detail.
    /// </summary>
    public static void Trackhappening_finished(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<HappeningFinished>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// Takes the same arguments as Trackhappening_finished. To link a start to its finish, the
    /// caller has to pass the same edition and types to both.
    /// </summary>
    public static void Trackhappening_started(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<HappeningStarted>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// The detail comes before the edition in this signature, but goes to Submit after the common
    /// values, together with the success flag. Both are strings, so keep the names matched when
    /// editing the call.
    /// </summary>
    public static void Trackhappening_tier1_finished(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_detail, string? happening_edition,
        bool happening_is_success, string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<HappeningTier1Finished>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            GetHappening_detail(happening_detail), GetHappening_is_success(happening_is_success));

    /// <summary>
    /// A start has no outcome yet, so only the detail is added to the common values, which makes 8
    /// entries.
    /// </summary>
    public static void Trackhappening_tier1_started(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_detail, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<HappeningTier1Started>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            GetHappening_detail(happening_detail));

    /// <summary>
    /// Pass false for a tier that was not completed. TrackingMethods.AssertVariable counts false as
    /// a value and only treats null as missing, so a failure can be told from an unknown result.
    /// </summary>
    public static void Trackhappening_tier2_finished(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_detail, string? happening_edition,
        bool happening_is_success, string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<HappeningTier2Finished>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            GetHappening_detail(happening_detail), GetHappening_is_success(happening_is_success));

    /// <summary>
    /// The type argument alone separates this from Trackhappening_tier1_started. The name becomes
    /// "happening_tier2_started", because a digit does not begin a new word in snake case.
    /// </summary>
    public static void Trackhappening_tier2_started(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_detail, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<HappeningTier2Started>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance,
            GetHappening_detail(happening_detail));

    /// <summary>
    /// The class name is a single word, so the conversion only lowers its first letter and the
    /// event is sent as "magic".
    /// </summary>
    public static void Trackmagic(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<Magic>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// Even this event goes through the full key lookup. For a key such as "hints_balance" without
    /// a given value, Submit looks for a parameter getter named GetHints_balance.
    /// </summary>
    public static void Trackping(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<Ping>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// If reading one default value throws, the error is reported and only that key is left out.
    /// The rest of the event is still sent.
    /// </summary>
    public static void Trackshow_ad(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<ShowAd>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);

    /// <summary>
    /// The step is not an argument. A key of TutorialStepEntered that describes it needs a matching
    /// getter in the tracking parameters, and their values must already be those of the step being
    /// entered.
    /// </summary>
    public static void Tracktutorial_step_entered(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance) =>
        Submit<TutorialStepEntered>(
            global_happening_edition, global_happening_leaderboard_position, happening_edition, happening_type_tier1, happening_type_tier2,
            hints_balance, swaps_balance);
}
