using System.Runtime.InteropServices;

namespace Worbix.Words;

/// <summary>Builds the smallest <see cref="Dawg"/> for some words. Beginnings of words that have the same possible endings share nodes.</summary>
internal sealed class DawgCompiler
{
    private readonly List<uint> _nodes = [Dawg.EndOfList];
    private readonly Dictionary<string, uint> _places = [];

    public uint[] Compile(IEnumerable<string> words)
    {
        var sorted = words.Where(static word => word.Length > 0 && word.All(static letter => letter <= 0xFF)).Distinct().ToArray();
        Array.Sort(sorted, StringComparer.Ordinal);

        CollectionsMarshal.SetCount(_nodes, Dawg.FirstLetters + Math.Max(1, sorted.DistinctBy(static word => word[0]).Count()));
        var firstLetters = LettersAt(0, sorted);
        firstLetters.CopyTo(CollectionsMarshal.AsSpan(_nodes)[Dawg.FirstLetters..]);
        return _nodes.Count <= Dawg.MaxNodes
            ? [.. _nodes]
            : throw new ArgumentException($"The words need {_nodes.Count} nodes, {Dawg.MaxNodes} is the most.", nameof(words));
    }

    /// <summary>Creates a node for each letter that these words have at an index. Before this index, all the words have the same letters.</summary>
    private List<uint> LettersAt(int index, ReadOnlySpan<string> words)
    {
        var list = new List<uint>();
        while (!words.IsEmpty)
        {
            var letter = words[0][index];
            var count = 1;
            while (count < words.Length && words[count][index] == letter)
            {
                count++;
            }
            var isWord = words[0].Length == index + 1;
            var following = Place(LettersAt(index + 1, words[(isWord ? 1 : 0)..count]));
            list.Add((uint)letter << 24 | (isWord ? Dawg.EndOfWord : 0) | following);
            words = words[count..];
        }
        if (list.Count > 0)
        {
            list[^1] |= Dawg.EndOfList;
        }
        return list;
    }

    private uint Place(List<uint> list)
    {
        if (list.Count == 0)
        {
            return 0;
        }
        var text = MemoryMarshal.Cast<uint, char>(CollectionsMarshal.AsSpan(list)).ToString();
        if (_places.TryGetValue(text, out var place))
        {
            return place;
        }
        place = (uint)_nodes.Count;
        _nodes.AddRange(list);
        // A list is read from any node to its last node. So a later list that is equal to the end of this list can use the same nodes.
        for (var i = 0; i < list.Count; i++)
        {
            _places.TryAdd(text[(i * sizeof(uint) / sizeof(char))..], place + (uint)i);
        }
        return place;
    }
}
