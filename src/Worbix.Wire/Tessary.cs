using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>The protocol between client and server. Requests are signed, encrypted and decrypted here, and so are answers and errors.</summary>
public static class Tessary
{
    /// <summary>The longest request that the server reads, in bytes, before and after decompressing.</summary>
    public const int MaxRequestLength = 1 << 20;

    /// <summary>The longest request whose <see cref="APIAttribute.isLong"/> is false.</summary>
    public const int MaxShortRequestLength = 1 << 15;

    /// <summary>The longest answer that a client reads, in bytes. It can contain years of a player's data.</summary>
    public const int MaxAnswerLength = 1 << 26;

    private static readonly Dictionary<Type, Type> Transitions = [];
    private static readonly OrderedDictionary<string, GlobalTrackVar> GlobalTrackVars = [];

    private static readonly JsonSerializer StrictAnswers = Json.CreateSerializer(new TypeTransitionConverter());

    private static readonly JsonSerializer LenientAnswers =
        Json.CreateSerializer(new SingleOrArrayConverterGlobal(), new TypeTransitionConverter());

    /// <summary>Called with the text of errors that must not stop a request.</summary>
    public static Action<string> LogError { get; set; } = Console.Error.WriteLine;

    /// <summary>When true, an answer can contain a single element instead of a list.</summary>
    public static bool AutoSingleOrArrayConverter { get; set; } = true;

    private static JsonSerializer Answers => AutoSingleOrArrayConverter ? LenientAnswers : StrictAnswers;

    /// <summary>Reads each <typeparamref name="T"/> in an answer as an <typeparamref name="R"/>, which has more properties.</summary>
    public static void AddTypeTransition<T, R>()
        where R : T =>
        Transitions[typeof(T)] = typeof(R);

    public static bool HasTypeTransition(Type type) => Transitions.ContainsKey(type);

    public static Type TypeTransition(Type type) => Transitions.GetValueOrDefault(type, type);

    /// <summary>Sends the variable with all later requests.</summary>
    public static void AddGlobalTrackVar(GlobalTrackVar globalTrackVar) => GlobalTrackVars[globalTrackVar.Key] = globalTrackVar;

    public static RawRequest CreateRawRequest<T>(Request<T> request)
        where T : Response
    {
        foreach (var variable in GlobalTrackVars.Values)
        {
            request.AddGlobalTrackVar(variable);
        }
        return RawRequest.Create(request);
    }

    public static void SignRequest(RawRequest request)
    {
        request.timestamp = Utils.GetEpochTimestamp().ToString(CultureInfo.InvariantCulture);
        request.ticket = DeploymentSettings.Current.CreateTicket(request.URI, request.version, request.session, request.timestamp);
    }

    public static SerializedRequest SerializeRequest(RawRequest rawRequest, byte[] encryptionKey)
    {
        rawRequest.RequestData["requestId"] = rawRequest.Id;
        rawRequest.RequestData["requestTime"] ??= rawRequest.Created;
        var salt = Encryption.SecuredRandom(16);
        return new SerializedRequest
        {
            URI = rawRequest.URI,
            Description = rawRequest.Description,
            Persisted = rawRequest.Persisted,
            EncryptionKey = encryptionKey,
            EncryptionSalt = salt,
            EncryptedBody = SerializeBody(encryptionKey, salt, rawRequest.RequestData),
        };
    }

    /// <summary>Reads a request on the server. This is the reverse of <see cref="SerializeRequest"/>.</summary>
    public static T? DeserializeRequest<T>(byte[] encryptionKey, byte[] encryptionSalt, byte[] requestBody, bool isLong = true) =>
        Encryption.DecryptDecompressDeserialize<T>(
            encryptionKey, encryptionSalt, requestBody, Encoding.UTF8, Json.Serializer, maxLength: isLong ? MaxRequestLength : MaxShortRequestLength);

    /// <summary>
    /// Encrypts a request, the server's answer, or a <see cref="ServerErrorResponse"/>. For its answer, the server uses the
    /// <paramref name="encryptionSalt"/> of the request.
    /// </summary>
    public static byte[] SerializeBody(byte[] encryptionKey, byte[] encryptionSalt, object body) =>
        Encryption.SerializeCompressEncrypt(encryptionKey, encryptionSalt, body, Encoding.UTF8, Json.Serializer);

    public static T? DeserializeResponse<T>(byte[] encryptionKey, byte[] encryptionSalt, byte[] responseBody) =>
        Encryption.DecryptDecompressDeserialize<T>(encryptionKey, encryptionSalt, responseBody, Encoding.UTF8, Answers, maxLength: MaxAnswerLength);

    public static T? DeserializeResponse<T>(string responseBody) => Answers.Read<T>(responseBody);

    /// <summary>Reads the answer to a request of this class.</summary>
    public static Response? DeserializeAnswer(Type requestType, string responseBody)
    {
        var request = requestType;
        while (!request.IsGenericType || request.GetGenericTypeDefinition() != typeof(Request<>))
        {
            request = request.BaseType!;
        }
        using var reader = new LimitedJsonReader(new StringReader(responseBody));
        return (Response?)Answers.Deserialize(reader, request.GenericTypeArguments[0]);
    }

    public static string DeserializeResponseToString(byte[] encryptionKey, byte[] encryptionSalt, byte[] responseBody) =>
        Encoding.UTF8.GetString(
            Encryption.ReadCompressedDataWithGzip(Encryption.Decrypt(responseBody, encryptionKey, encryptionSalt), MaxAnswerLength));

    public static ServerError DeserializeErrorResponse(byte[] encryptionKey, byte[] encryptionSalt, byte[] responseBody) =>
        DeserializeErrorResponse(DeserializeResponseToString(encryptionKey, encryptionSalt, responseBody).TrimStart('\uFEFF'));

    public static ServerError DeserializeErrorResponse(string responseBody) =>
        new(Json.Read<ServerErrorResponse>(responseBody) ?? throw new JsonSerializationException("The error is missing"));

    public static ServerError CreateInternalServerError(string? description) => new(ServerError.INTERNAL_ERROR, description);

    public static string SerializeObjectToJson(object? serializeObject) => Json.Write(serializeObject);
}
