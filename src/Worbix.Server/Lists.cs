using Worbix.Wire;

namespace Worbix.Server;

/// <summary>Lists from outside. All others wait while one of them is worked through.</summary>
internal static class Lists
{
    private const int Longest = 50;

    /// <param name="list">What a request lists.</param>
    /// <param name="count">How much an entry asks for; as long as nothing is said, one thing.</param>
    public static List<T> Limit<T>(List<T>? list, Func<T, int>? count = null) =>
        list is null ? []
        : list.Count <= Longest && (count is null || list.Sum(count) <= Longest) ? list
        : throw new RefusedException(ServerError.INTERNAL_ERROR, $"A request may ask for {Longest} things at once");
}
