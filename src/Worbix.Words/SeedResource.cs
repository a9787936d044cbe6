using System.Buffers.Binary;

namespace Worbix.Words;

/// <summary>The file format of board seeds: 8 unused bytes, the number of seeds, and the seeds. All numbers are big-endian with 32 bits.</summary>
public static class SeedResource
{
    private const int HeaderSize = 12;

    /// <exception cref="InvalidDataException">The file contains fewer seeds than its header says.</exception>
    public static long[] Read(ReadOnlySpan<byte> resource)
    {
        var count = resource.Length < HeaderSize ? uint.MaxValue : BinaryPrimitives.ReadUInt32BigEndian(resource[8..]);
        if (count > (resource.Length - HeaderSize) / sizeof(uint))
        {
            throw new InvalidDataException($"Seeds of {resource.Length} bytes are cut off.");
        }
        var seeds = new long[count];
        for (var i = 0; i < seeds.Length; i++)
        {
            seeds[i] = BinaryPrimitives.ReadUInt32BigEndian(resource[(HeaderSize + i * sizeof(uint))..]);
        }
        return seeds;
    }

    public static byte[] Write(IReadOnlyList<uint> seeds)
    {
        var resource = new byte[HeaderSize + seeds.Count * sizeof(uint)];
        BinaryPrimitives.WriteInt32BigEndian(resource.AsSpan(8), seeds.Count);
        for (var i = 0; i < seeds.Count; i++)
        {
            BinaryPrimitives.WriteUInt32BigEndian(resource.AsSpan(HeaderSize + i * sizeof(uint)), seeds[i]);
        }
        return resource;
    }
}
