using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Worbix.Words;

/// <summary>
/// A set of words in lookup form as a graph that shares equal beginnings and equal endings, 4 bytes a node. It never changes, so
/// any number of threads may read one.
/// </summary>
/// <remarks>
/// A node holds, from the upper bits down: the letter in ISO-8859-1 (8 bits), two unused bits, the marks "last of its list" and
/// "a word ends here", and the number of the node where the list of following letters begins (20 bits, 0 for none). The first
/// letters of all words are the list at node 1. The letters of a list are in the order of their codes, and there are at most 32 in
/// all, so that a number with a bit for each tells a list's letters and their places.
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

    /// <summary>Makes every list end, and every reference lead into the array, so that searches need no checks.</summary>
    /// <exception cref="InvalidDataException">The letters are out of order, or too many.</exception>
    private Dawg(uint[] nodes)
    {
        foreach (ref var node in nodes.AsSpan())
        {
            if ((node & Following) >= nodes.Length)
            {
                node &= ~Following;
            }
        }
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
                bit = letters < 32 ? 1u << letters++ : throw new InvalidDataException("A dictionary has more letters than any alphabet.");
            }
        }

        LettersFrom = new uint[nodes.Length];
        for (var i = nodes.Length - 1; i >= FirstLetters; i--)
        {
            var (bit, later) = (_bits[nodes[i] >> 24], (nodes[i] & EndOfList) == 0 ? LettersFrom[i + 1] : 0);
            if ((later & (bit | bit - 1)) != 0)
            {
                throw new InvalidDataException("The letters of a dictionary are out of order.");
            }
            LettersFrom[i] = bit | later;
        }
    }

    internal uint[] Nodes { get; }

    /// <summary>For each node the letters from there to the end of its list; none for node 0.</summary>
    internal uint[] LettersFrom { get; }

    /// <summary>The bit that stands for a letter, 0 when no word has it.</summary>
    internal uint BitOf(char letter) => letter < _bits.Length ? _bits[letter] : 0;

    /// <summary>Changes whenever the dictionary changes.</summary>
    public uint ComputeChecksum() => Nodes.Aggregate(0u, BitOperations.Crc32C);

    /// <summary>Reads a dictionary resource: 4 bytes of no meaning, the length of the nodes in bytes, the nodes, all big-endian.</summary>
    /// <exception cref="InvalidDataException">The resource is shorter than it says, or damaged.</exception>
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

    /// <summary>Words with letters outside ISO-8859-1 are left out: no tile can spell them.</summary>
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

    /// <summary>Whether a word begins with these letters or is them.</summary>
    public bool ContainsPrefix(ReadOnlySpan<char> letters) => Walk(letters) != 0;

    /// <summary>All words in alphabetical order of their codes.</summary>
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

    /// <summary>The node of the last letter, 0 when the letters lead nowhere.</summary>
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
