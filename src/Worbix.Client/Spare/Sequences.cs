/*
 * Small generic shorthands that cast without throwing, find an element's index in an array and
 * replace a null sequence with an empty one.
 */
namespace Worbix.Client;

public static class FastCast
{
    public static T? As<T>(object? obj) where T : class => obj as T;
}

public static class ArrayExtends
{
    public static int IndexOf<T>(this T[] array, T obj) => Array.IndexOf(array, obj);
}

public static class EnumerableUtil
{
    public static IEnumerable<T> InstanceOrEmpty<T>(this IEnumerable<T>? sequence) => sequence ?? [];
}
