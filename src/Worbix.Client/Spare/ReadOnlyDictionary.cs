/*
 * Refuses changes with one common message when the view is used through the generic dictionary
 * interfaces. IDictionary is listed again in the declaration so that these explicit members
 * replace those of the base class, which still does the reading.
 */
namespace Worbix.Client;

/// <summary>A read-only view of a dictionary. It also shows later changes of the dictionary.</summary>
public sealed class ReadOnlyDictionary<TKey, TValue>(IDictionary<TKey, TValue> dictionary)
    : System.Collections.ObjectModel.ReadOnlyDictionary<TKey, TValue>(dictionary), IDictionary<TKey, TValue> where TKey : notnull
{
    private static NotSupportedException Refusal => new("This dictionary is read-only");

    /// <summary>
    /// The getter is needed too, because an indexer is implemented as a whole. A missing key throws
    /// KeyNotFoundException.
    /// </summary>
    TValue IDictionary<TKey, TValue>.this[TKey key]
    {
        get => this[key];
        set => throw Refusal;
    }

    void IDictionary<TKey, TValue>.Add(TKey key, TValue value) => throw Refusal;

    bool IDictionary<TKey, TValue>.Remove(TKey key) => throw Refusal;

    void ICollection<KeyValuePair<TKey, TValue>>.Add(KeyValuePair<TKey, TValue> item) => throw Refusal;

    bool ICollection<KeyValuePair<TKey, TValue>>.Remove(KeyValuePair<TKey, TValue> item) => throw Refusal;

    void ICollection<KeyValuePair<TKey, TValue>>.Clear() => throw Refusal;
}
