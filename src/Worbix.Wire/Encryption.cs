using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>
/// Encrypts and decrypts data, and creates digests and secure random bytes. Records become JSON, are compressed with gzip, and are encrypted with AES
/// (CBC, PKCS7). In this class, "salt" means the 16-byte initialisation vector of AES.
/// </summary>
public static class Encryption
{
    /// <summary>The shortest text to compress, in bytes. Compressing shorter texts takes longer than sending them. Receivers accept both.</summary>
    private const int WorthZipping = 1000;

    public static byte[] Encrypt(byte[] data, byte[] key, byte[] salt)
    {
        using var aes = CreateAes(key);
        return aes.EncryptCbc(data, salt);
    }

    public static byte[] Decrypt(byte[] data, byte[] key, byte[] salt)
    {
        using var aes = CreateAes(key);
        return aes.DecryptCbc(data, salt);
    }

    /// <summary>Encrypts all that the callback <paramref name="input"/> writes to its stream, and closes <paramref name="output"/>.</summary>
    public static void Encrypt(byte[] key, byte[] salt, Stream output, Action<Stream> input)
    {
        using var aes = CreateAes(key);
        using var encryptor = aes.CreateEncryptor(key, salt);
        using var stream = new CryptoStream(output, encryptor, CryptoStreamMode.Write);
        input(stream);
    }

    /// <summary>Calls <paramref name="output"/> with the decrypted content of <paramref name="input"/> and closes <paramref name="input"/>.</summary>
    public static void Decrypt(byte[] key, byte[] salt, Stream input, Action<Stream> output)
    {
        using var aes = CreateAes(key);
        using var decryptor = aes.CreateDecryptor(key, salt);
        using var stream = new CryptoStream(input, decryptor, CryptoStreamMode.Read);
        output(stream);
    }

    public static byte[] CompressWithGzip(byte[] data)
    {
        var buffer = new MemoryStream();
        Compress(buffer, stream => stream.Write(data), LevelOf(data.Length));
        return buffer.ToArray();
    }

    /// <inheritdoc cref="DecryptDecompressDeserialize"/>
    public static byte[] ReadCompressedDataWithGzip(byte[] data, long maxLength = long.MaxValue)
    {
        byte[] plain = [];
        Decompress(new MemoryStream(data), stream => plain = ReadFully(new LimitedStream(stream, maxLength)));
        return plain;
    }

    public static void Compress(Stream output, Action<Stream> input, CompressionLevel level = CompressionLevel.Optimal)
    {
        using var stream = new GZipStream(output, level, leaveOpen: true);
        input(stream);
    }

    public static void Decompress(Stream input, Action<Stream> output)
    {
        using var stream = new GZipStream(input, CompressionMode.Decompress, leaveOpen: true);
        output(stream);
    }

    public static byte[] ReadFully(Stream input)
    {
        var buffer = new MemoryStream();
        input.CopyTo(buffer, 16384);
        return buffer.ToArray();
    }

    public static byte[] SerializeCompressEncrypt(
        byte[] key, byte[] salt, object? data, Encoding encoding, JsonSerializer serializer, bool bypassCompression = false)
    {
        // The serializer often flushes its stream, which would make compressing slow and its result longer. So all JSON is written first.
        var json = new MemoryStream();
        Utils.SerializeToStream(data, json, encoding, serializer);
        if (bypassCompression)
        {
            return Encrypt(json, key, salt);
        }

        var zipped = new MemoryStream();
        Compress(zipped, json.WriteTo, LevelOf(json.Length));
        return Encrypt(zipped, key, salt);
    }

    /// <summary>The reverse of <see cref="SerializeCompressEncrypt"/>.</summary>
    /// <param name="maxLength">
    /// The most bytes of the decompressed text. A longer text is refused, because a small body can contain a huge compressed text.
    /// </param>
    public static T? DecryptDecompressDeserialize<T>(
        byte[] key, byte[] salt, byte[] data, Encoding encoding, JsonSerializer serializer, bool bypassCompression = false,
        long maxLength = long.MaxValue)
    {
        var plain = new MemoryStream(Decrypt(data, key, salt));
        if (bypassCompression)
        {
            return Utils.DeserializeFromStream<T>(plain, encoding, serializer);
        }

        T? value = default;
        Decompress(plain, stream => value = Utils.DeserializeFromStream<T>(new LimitedStream(stream, maxLength), encoding, serializer));
        return value;
    }

    /// <summary>The SHA-1 digest of a text, in upper-case hexadecimal digits.</summary>
    public static string sha1(string s) => ByteArrayToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(s)));

    /// <summary>The hash that is sent to the server instead of the password.</summary>
    public static string Encode(string? s) => sha1(DeploymentSettings.Current.PasswordSalt + s).ToLowerInvariant();

    public static string sha1WithSalt(string s, byte[] salt) =>
        ByteArrayToHexString(Rfc2898DeriveBytes.Pbkdf2(s, salt, 65536, HashAlgorithmName.SHA1, 16));

    public static string ByteArrayToHexString(byte[] ba) => Convert.ToHexString(ba);

    /// <summary>Converts pairs of hexadecimal digits to bytes. A single digit at the end is ignored.</summary>
    public static byte[] StringToByteArray(string hex) => Convert.FromHexString(hex.AsSpan(0, hex.Length / 2 * 2));

    public static byte[] SecuredRandom(int length) => RandomNumberGenerator.GetBytes(length);

    public static long GetEpochTimestamp() => Utils.GetEpochTimestamp();

    private static byte[] Encrypt(MemoryStream data, byte[] key, byte[] salt)
    {
        using var aes = CreateAes(key);
        return aes.EncryptCbc(data.GetBuffer().AsSpan(0, (int)data.Length), salt);
    }

    private static CompressionLevel LevelOf(long length) => length < WorthZipping ? CompressionLevel.NoCompression : CompressionLevel.Optimal;

    private static Aes CreateAes(byte[] key)
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
