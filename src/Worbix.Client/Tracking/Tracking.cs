using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Worbix.Client.StandardEvents;

namespace Worbix.Client;

/// <summary>Contains a method for each event that the game reports. The methods never throw exceptions, so they can be called anywhere.</summary>
public static partial class Tracking
{
    private static ICustomTrackingParameters? _customTrackingParameters;

    static Tracking() => Host.Resetting += static () => _customTrackingParameters = null;

    /// <summary>Sets the default values for tracking events. Without this call, <see cref="ScriptableTrackingParameters.Shared"/> is used.</summary>
    public static void SetTrackingParameters(ICustomTrackingParameters customTrackingParameters) =>
        _customTrackingParameters = customTrackingParameters;

    private static void Submit(string eventName, params IEnumerable<TrackedVariable?> variables) =>
        TrackingMethods.EvaluateAndSubmitEvent(eventName, variables.OfType<TrackedVariable>());

    /// <summary>Sends a tracking event. The variables can be passed in any order, because each variable is found by its key.</summary>
    private static void Submit<T>(
        string? global_happening_edition, long global_happening_leaderboard_position, string? happening_edition,
        string? happening_type_tier1, string? happening_type_tier2, long hints_balance, long swaps_balance,
        params TrackedVariable?[] ownArguments)
        where T : StandardEvent
    {
        TrackedVariable?[] arguments =
        [
            GetGlobal_happening_edition(global_happening_edition),
            GetGlobal_happening_leaderboard_position(global_happening_leaderboard_position),
            GetHappening_edition(happening_edition), GetHappening_type_tier1(happening_type_tier1),
            GetHappening_type_tier2(happening_type_tier2), GetHints_balance(hints_balance), GetSwaps_balance(swaps_balance),
            .. ownArguments,
        ];
        var given = arguments.OfType<TrackedVariable>().ToDictionary(variable => variable.key);
        var parameters = _customTrackingParameters ?? ScriptableTrackingParameters.Shared;
        Submit(Schema<T>.EventName, Schema<T>.Keys.Select(key => given.GetValueOrDefault(key) ?? Read(key, parameters)));
    }

    /// <summary>Reads a value from the parameters, and creates the variable with this key. Returns null if there is no getter for the key.</summary>
    private static TrackedVariable? Read(string key, ICustomTrackingParameters parameters)
    {
        var name = $"Get{char.ToUpperInvariant(key[0])}{key[1..]}";
        if (typeof(ICustomTrackingParameters).GetMethod(name) is not { } getter)
        {
            return null;
        }
        try
        {
            var value = getter.Invoke(parameters, BindingFlags.DoNotWrapExceptions, null, null, null);
            return (TrackedVariable?)typeof(Tracking).GetMethod(name, [getter.ReturnType])!.Invoke(null, [value]);
        }
        catch (Exception e)
        {
            Guard.Report(e, $"Tracking variable {key}");
            return null;
        }
    }

    private static TrackedVariable?[] Game(
        string? game_board_type, string? game_boosters_active, long game_difficulty, string? game_difficulty_components,
        string? game_difficulty_components_amounts, string? game_difficulty_display, string? game_difficulty_display_reason) =>
    [
        GetGame_board_type(game_board_type), GetGame_boosters_active(game_boosters_active), GetGame_difficulty(game_difficulty),
        GetGame_difficulty_components(game_difficulty_components),
        GetGame_difficulty_components_amounts(game_difficulty_components_amounts), GetGame_difficulty_display(game_difficulty_display),
        GetGame_difficulty_display_reason(game_difficulty_display_reason),
    ];

    /// <summary>The name and the keys of an event. They are read from its class.</summary>
    private static class Schema<T>
    {
        public static string EventName { get; } = new SnakeCaseNamingStrategy().GetPropertyName(typeof(T).Name, hasSpecifiedName: false);

        public static string[] Keys { get; } =
        [
            .. ((JsonObjectContract)JsonSerializer.CreateDefault().ContractResolver.ResolveContract(typeof(T))).Properties
                .Select(property => property.PropertyName!)
                .Order(StringComparer.Ordinal),
        ];
    }
}
