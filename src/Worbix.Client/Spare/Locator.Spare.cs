namespace Worbix.Client;

public static partial class Locator
{
    /// <inheritdoc cref="Get{T}"/>
    public static void LocateFirst<T>(out T obj) where T : Component => obj = Get<T>();

    /// <inheritdoc cref="Get{T}"/>
    public static void LocateFirst<T>(this Component _, out T obj) where T : Component => obj = Get<T>();
}
