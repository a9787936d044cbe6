/*
 * Checks the cipher, compression, JSON bodies and digests of Encryption, and the numbers of
 * TessaryRandom, partly by going there and back and partly against fixed results. What the stream
 * methods write is read by both the array and the stream methods, so the two kinds must agree on
 * the format.
 */
using System.Text;

namespace Worbix.Wire.Tests;

public sealed class EncryptionTests
{
    /// <summary>
    /// New at each run, so no test can expect particular encrypted bytes.
    /// </summary>
    private static readonly byte[] Key = Encryption.SecuredRandom(32);
    private static readonly byte[] Salt = Encryption.SecuredRandom(16);

    [Fact]
    public void Bytes_come_back_through_cipher_and_compression()
    {
        Assert.Equal(16, Encryption.Encrypt([], Key, Salt).Length);
        Assert.Empty(Encryption.Decrypt(Encryption.Encrypt([], Key, Salt), Key, Salt));

        // Runs of seven equal bytes that start over after 256 * 7 = 1792, so there is much to
        // compress.
        var data = Enumerable.Range(0, 50_000).Select(i => (byte)(i / 7)).ToArray();
        var file = new MemoryStream();
        // Compression lies inside the cipher: data are packed first and then encrypted, and
        // reading must decrypt before it unpacks.
        Encryption.Encrypt(Key, Salt, file, encrypting => Encryption.Compress(encrypting, stream => stream.Write(data)));

        Assert.Equal(data, Encryption.ReadCompressedDataWithGzip(Encryption.Decrypt(file.ToArray(), Key, Salt)));
        byte[] read = [];
        Encryption.Decrypt(Key, Salt, new MemoryStream(file.ToArray()),
            decrypting => Encryption.Decompress(decrypting, stream => read = Encryption.ReadFully(stream)));
        Assert.Equal(data, read);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Json_starts_with_a_byte_order_mark_and_is_read_with_and_without_it(bool bypassCompression)
    {
        var body = Encryption.SerializeCompressEncrypt(Key, Salt, "ä", Encoding.UTF8, Json.Serializer, bypassCompression);
        var plain = Encryption.Decrypt(body, Key, Salt);
        if (!bypassCompression)
        {
            plain = Encryption.ReadCompressedDataWithGzip(plain);
        }

        // Three bytes of byte order mark, then the text in its JSON quotes, with two bytes for the
        // letter.
        Assert.Equal([0xEF, 0xBB, 0xBF, .. "\"ä\""u8], plain);
        Assert.Equal("ä", Read(body));
        // This encoding writes no mark, while Read still expects UTF-8 with one; both bodies must
        // give the same text.
        Assert.Equal("ä", Read(Encryption.SerializeCompressEncrypt(
            Key, Salt, "ä", new UTF8Encoding(false), Json.Serializer, bypassCompression)));

        string? Read(byte[] data) =>
            Encryption.DecryptDecompressDeserialize<string>(Key, Salt, data, Encoding.UTF8, Json.Serializer, bypassCompression);
    }

    [Fact]
    public void Digests_and_hexadecimal_texts()
    {
        Assert.Equal("A9993E364706816ABA3E25717850C26C9CD0D89D", Encryption.sha1("abc"));
        Assert.Equal(
            Encryption.sha1($"{DeploymentSettings.Current.PasswordSalt}secret").ToLowerInvariant(), Encryption.Encode("secret"));
        Assert.Equal(Encryption.Encode(""), Encryption.Encode(null));
        Assert.Equal(32, Encryption.sha1WithSalt("secret", Salt).Length);

        Assert.Equal("0AFF", Encryption.ByteArrayToHexString([0x0A, 0xFF]));
        Assert.Equal([0x0A, 0xFF], Encryption.StringToByteArray("0aff"));
        // Digits are taken in pairs and an odd one at the end is dropped: "ABC" gives AB, and "A"
        // alone gives nothing.
        Assert.Equal([0xAB], Encryption.StringToByteArray("ABC"));
        Assert.Empty(Encryption.StringToByteArray("A"));
        Assert.Throws<FormatException>(() => Encryption.StringToByteArray("xy"));
    }

    [Fact]
    public void The_seeded_generator_repeats_its_numbers()
    {
        var random = new TessaryRandom(0);
        Assert.Equal(1013904223, random.Next());
        // The refused call may not use up a number, since the check after it expects the one that
        // follows the first.
        Assert.Equal(
            "maxValue has to be greater than 0, got -5",
            Assert.Throws<ArgumentOutOfRangeException>(() => random.NextInt(-5)).Message);
        Assert.Equal(1196435762, random.Next());

        // Two seeds, so that both outcomes for two elements are seen: one swaps them, the other
        // leaves them.
        List<char> first = ['a', 'b'], second = ['a', 'b'];
        new TessaryRandom(1).Shuffle(first);
        new TessaryRandom(0).Shuffle(second);
        Assert.Equal(['b', 'a'], first);
        Assert.Equal(['a', 'b'], second);
    }
}
