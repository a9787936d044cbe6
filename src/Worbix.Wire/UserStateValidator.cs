/*
 * Each method returns its argument unchanged if it is valid and throws an ArgumentException
 * otherwise, so a call can stand where the value is used.
 */
using System.Text.RegularExpressions;

namespace Worbix.Wire;

/// <summary>Checks the arguments of requests about user states. A wrong argument throws an exception.</summary>
public static partial class UserStateValidator
{
    public const int MaxUserStateBatchSize = 8;

    /// <summary>
    /// The anchor \z, unlike $, also refuses a line break after the last character.
    /// </summary>
    [GeneratedRegex(@"\A[A-Za-z0-9_-]{1,25}\z")]
    public static partial Regex NamespaceRegex { get; }

    /// <summary>
    /// Null passes, as a namespace is optional, but an empty string fails the pattern.
    /// </summary>
    public static string? ValidateNamespace(string? userStateNamespace) =>
        userStateNamespace is null || NamespaceRegex.IsMatch(userStateNamespace)
            ? userStateNamespace
            : throw new ArgumentException($"Invalid namespace {userStateNamespace}");

    public static string ValidateType(string? userStateType) =>
        userStateType ?? throw new ArgumentException("user state type must be provided");

    /// <summary>
    /// Accepts 1 to 8 elements; a ninth throws.
    /// </summary>
    public static List<UserStateRequestElement> ValidateBatchSize(List<UserStateRequestElement>? batchRequest) =>
        batchRequest switch
        {
            null or { Count: 0 } => throw new ArgumentException("minimum batch size error"),
            { Count: > MaxUserStateBatchSize } => throw new ArgumentException("batch size too big"),
            _ => batchRequest,
        };
}
