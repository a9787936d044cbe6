using System.Text;

namespace Worbix.Wire.Rooms;

/// <summary>Converts records to bytes and back. The bytes are JSON text in UTF-8.</summary>
public static class BytePayloadUtil
{
    public static byte[] ToJson(object? value) => Encoding.UTF8.GetBytes(Json.Write(value));

    public static T FromJson<T>(IPayload payload) => Json.Read<T>(Encoding.UTF8.GetString(payload.GetByteArray()))!;
}
