using System.Reflection;

namespace Worbix.Client;

/// <summary>Converts the members of enumerations to the texts that are sent to the server, and back.</summary>
public static class EnumUtils
{
    private static readonly Dictionary<Type, OrderedDictionary<Enum, string>> IdCache = [];

    public static string GetId(Enum e) => GetIds(e.GetType())[e];

    /// <summary>Returns the member with this text, or the first member if the text is unknown.</summary>
    public static T Parse<T>(string? value)
        where T : struct, Enum =>
        GetIds(typeof(T)).FirstOrDefault(entry => entry.Value == value).Key is T member ? member : Enum.GetValues<T>()[0];

    private static OrderedDictionary<Enum, string> GetIds(Type type)
    {
        if (!IdCache.TryGetValue(type, out var ids))
        {
            IdCache[type] = ids = [];
            foreach (var member in type.GetFields(BindingFlags.Public | BindingFlags.Static))
            {
                if (member.GetCustomAttribute<Id>() is { } id)
                {
                    ids.Add((Enum)member.GetValue(null)!, id.value);
                }
            }
        }
        return ids;
    }

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class Id(string value) : Attribute
    {
        public string value { get; } = value;
    }
}
