using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Worbix.Words;

/// <summary>
/// A dictionary: a set of words, stored as a graph. Words with equal beginnings or equal endings share nodes. The graph never changes, so any number
/// of threads can read it.
/// </summary>
/// <remarks>
/// Each node is a letter of a word. The nodes of all letters that can come next are stored side by side, sorted by letter. Such a group of nodes is
/// called a list. In each node, the highest 8 bits are the letter in ISO-8859-1. The lowest 20 bits are the index of the first node in the list of
/// next letters, or 0 if the word can't go on.
/// </remarks>
public sealed class Dawg
{
    internal const int FirstLetters = 1;
    internal const uint EndOfList = 1 << 21;
    internal const uint EndOfWord = 1 << 20;
    internal const uint Following = EndOfWord - 1;
    internal const int MaxNodes = (int)Following + 1;

    private const int HeaderSize = 8;

    private readonly uint[] _bits = new uint[256];

    /// <exception cref="InvalidDataException">The words have more than 32 different letters.</exception>
    private Dawg(uint[] nodes)
    {
        // The single node of an empty dictionary has no end mark of its own.
        nodes[^1] |= EndOfList;
        Nodes = nodes;

        foreach (var node in nodes.AsSpan(FirstLetters))
        {
            _bits[node >> 24] = 1;
        }
        var letters = 0;
        foreach (ref var bit in _bits.AsSpan())
        {
            if (bit != 0)
            {
                bit = letters < 32 ? 1u << letters++ : throw new InvalidDataException("A dictionary can't have more than 32 letters.");
            }
        }

        LettersFrom = new uint[nodes.Length];
        for (var i = nodes.Length - 1; i >= FirstLetters; i--)
        {
            LettersFrom[i] = _bits[nodes[i] >> 24] | ((nodes[i] & EndOfList) == 0 ? LettersFrom[i + 1] : 0);
        }
    }

    internal uint[] Nodes { get; }

    /// <summary>For each node, one bit for its letter, and one bit for each later letter that can be at the same place in the word.</summary>
    internal uint[] LettersFrom { get; }

    /// <summary>The bit that stands for a letter. 0 if no word contains the letter.</summary>
    internal uint BitOf(char letter) => letter < _bits.Length ? _bits[letter] : 0;

    public uint ComputeChecksum() => Nodes.Aggregate(0u, BitOperations.Crc32C);

    /// <summary>Reads a dictionary file: 4 unused bytes, the length of the nodes in bytes, and the nodes. All numbers are big-endian.</summary>
    /// <exception cref="InvalidDataException">The resource is shorter than it says.</exception>
    public static Dawg Read(ReadOnlySpan<byte> resource)
    {
        var length = resource.Length < HeaderSize ? uint.MaxValue : BinaryPrimitives.ReadUInt32BigEndian(resource[4..]);
        if (length > resource.Length - HeaderSize)
        {
            throw new InvalidDataException($"A dictionary of {resource.Length} bytes is cut off.");
        }
        var nodes = new uint[Math.Max(length / sizeof(uint), FirstLetters + 1)];
        resource.Slice(HeaderSize, (int)length / sizeof(uint) * sizeof(uint)).CopyTo(MemoryMarshal.AsBytes(nodes.AsSpan()));
        if (BitConverter.IsLittleEndian)
        {
            BinaryPrimitives.ReverseEndianness(nodes, nodes);
        }
        return new Dawg(nodes);
    }

    /// <summary>Creates the graph of these words. Words with letters outside ISO-8859-1 are left out, because no tile has such letters.</summary>
    /// <exception cref="ArgumentException">The words need more nodes than 20 bits can number.</exception>
    /// <exception cref="InvalidDataException">The words have more than 32 different letters.</exception>
    public static Dawg Compile(IEnumerable<string> words) => new(new DawgCompiler().Compile(words));

    public byte[] ToResource()
    {
        var resource = new byte[HeaderSize + Nodes.Length * sizeof(uint)];
        BinaryPrimitives.WriteInt32BigEndian(resource.AsSpan(4), Nodes.Length * sizeof(uint));
        for (var i = 0; i < Nodes.Length; i++)
        {
            BinaryPrimitives.WriteUInt32BigEndian(resource.AsSpan(HeaderSize + i * sizeof(uint)), Nodes[i]);
        }
        return resource;
    }

    public bool LookUp(ReadOnlySpan<char> word) => (Walk(word) & EndOfWord) != 0;

    /// <summary>Whether a word begins with these letters, or is equal to them.</summary>
    public bool ContainsPrefix(ReadOnlySpan<char> letters) => Walk(letters) != 0;

    /// <summary>All words, sorted by the codes of their letters.</summary>
    public IEnumerable<string> Words() => WordsFrom(FirstLetters, "");

    private IEnumerable<string> WordsFrom(uint list, string beginning)
    {
        uint node;
        do
        {
            node = Nodes[list++];
            var letters = beginning + (char)(node >> 24);
            if ((node & EndOfWord) != 0)
            {
                yield return letters;
            }
            if ((node & Following) is not 0 and var following)
            {
                foreach (var word in WordsFrom(following, letters))
                {
                    yield return word;
                }
            }
        }
        while ((node & EndOfList) == 0);
    }

    /// <summary>The node of the last letter. 0 if no word begins with these letters.</summary>
    private uint Walk(ReadOnlySpan<char> letters)
    {
        var node = 0u;
        var list = (uint)FirstLetters;
        foreach (var letter in letters)
        {
            if (list == 0)
            {
                return 0;
            }
            while ((node = Nodes[list]) >> 24 != letter)
            {
                if ((node & EndOfList) != 0)
                {
                    return 0;
                }
                list++;
            }
            list = node & Following;
        }
        return node;
    }
}
