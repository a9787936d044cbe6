using Newtonsoft.Json;

namespace Worbix.Client;

public interface ISerializer
{
    void Serialize(object obj);

    T? Deserialize<T>(string rawObject);
}

public sealed class JsonDotNetSerializer : ISerializer
{
    /// <summary>Does nothing, because this serializer can only read.</summary>
    public void Serialize(object obj)
    {
    }

    public T? Deserialize<T>(string rawObject) => JsonConvert.DeserializeObject<T>(rawObject);
}
