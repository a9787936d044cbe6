/*
 * Fetches quiz questions by difficulty and reports the answers that players gave. A client
 * describes the questions it wants in QuestionsWithDifficulty objects and sends them either as a
 * plain list or as named batches. The answers hold QuestionResponse lists, directly in the first
 * case and inside one QuestionBatchResponse per group in the second. After play, a
 * QuestionStatistic refers to a question by its RevisionId and goes out with
 * QuestionsStatisticsRequest.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Wire;

public static class QuestionRequests
{
    [API("questions/difficulty", queueId = "questions", description = "Fetch questions with difficulty")]
    public sealed class QuestionsWithDifficultyRequest : Request<QuestionsWithDifficultyResponse>
    {
        public List<QuestionsWithDifficulty>? questionSpecs { get; set; }
    }

    [API("questions/difficulty-batch", queueId = "questions", description = "Fetch questions with difficulty, support request grouping")]
    public sealed class QuestionsWithDifficultyBatchedRequest : Request<QuestionsWithDifficultyBatchedResponse>
    {
        public List<QuestionsWithDifficultyBatch>? questionRequests { get; set; }
    }

    [API("questions/statistics-report", queueId = "questions", description = "Report user question response for statistics")]
    public sealed class QuestionsStatisticsRequest : Request<Response>
    {
        public List<QuestionStatistic>? questionData { get; set; }
    }
}

/// <summary>Which questions a client requests: their category or tag, their difficulty, and their number.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public class QuestionsWithDifficulty
{
    /// <summary>
    /// Selects by category and leaves Tag null. The overloads differ just in the second argument,
    /// so a number leads here and a string to the one below.
    /// </summary>
    public QuestionsWithDifficulty(
        string? locale, int categoryId, string? questionType, int questionCount, int from, int to, List<int>? questionBlackList)
        : this(locale, questionType, questionCount, from, to, questionBlackList) =>
        CategoryId = categoryId;

    /// <summary>
    /// Selects by tag and leaves CategoryId at 0. A literal null as the second argument also leads
    /// here, because an int can't be null.
    /// </summary>
    public QuestionsWithDifficulty(
        string? locale, string? tag, string? questionType, int questionCount, int from, int to, List<int>? questionBlackList)
        : this(locale, questionType, questionCount, from, to, questionBlackList) =>
        Tag = tag;

    /// <summary>
    /// With two public constructors that take arguments, Json.NET couldn't choose one by itself. It
    /// is protected so that the batch class can call it from its own empty constructor.
    /// </summary>
    [JsonConstructor]
    protected QuestionsWithDifficulty()
    {
    }

    /// <summary>
    /// Sets what both public constructors have in common; each of them then adds its category or
    /// tag.
    /// </summary>
    private QuestionsWithDifficulty(
        string? locale, string? questionType, int questionCount, int from, int to, List<int>? questionBlackList)
    {
        Locale = locale;
        QuestionType = questionType;
        QuestionCount = questionCount;
        // Packs both limits into one nested object: from 1 and to 3 become
        // "questionLevel":{"from":1,"to":3}. Their order isn't checked.
        QuestionLevel = new DifficultyLevel(from, to);
        // Keeps the caller's list itself, so ids added to it before the request is serialised are
        // sent too.
        QuestionBlackList = questionBlackList;
    }

    public string? Locale { get; set; }
    public int CategoryId { get; set; }
    public string? Tag { get; set; }
    public string? QuestionType { get; set; }
    public int QuestionCount { get; set; }
    public DifficultyLevel? QuestionLevel { get; set; }

    /// <summary>The ids of questions that the server must not send.</summary>
    public List<int>? QuestionBlackList { get; set; }
}

/// <summary>One of several groups of questions in a request. The response repeats each group's name, so that the client can find it.</summary>
public sealed class QuestionsWithDifficultyBatch : QuestionsWithDifficulty
{
    /// <summary>
    /// Passes everything except the group name to the base constructor. The type of the second
    /// argument selects category or tag there, as in the base class.
    /// </summary>
    public QuestionsWithDifficultyBatch(
        string? locale, int categoryId, string? questionType, int questionCount, int from, int to, List<int>? questionBlackList,
        string? clientRequestGroup)
        : base(locale, categoryId, questionType, questionCount, from, to, questionBlackList) =>
        ClientRequestGroup = clientRequestGroup;

    public QuestionsWithDifficultyBatch(
        string? locale, string? tag, string? questionType, int questionCount, int from, int to, List<int>? questionBlackList,
        string? clientRequestGroup)
        : base(locale, tag, questionType, questionCount, from, to, questionBlackList) =>
        ClientRequestGroup = clientRequestGroup;

    /// <summary>
    /// The attribute must be repeated, since constructors aren't inherited. This one can be private
    /// because the class is sealed and Json.NET calls a marked constructor whatever its access.
    /// </summary>
    [JsonConstructor]
    private QuestionsWithDifficultyBatch()
    {
    }

    /// <summary>
    /// Comes back as QuestionBatchResponse.ClientRequestGroup. Use a different name for each batch
    /// in a request, or the answers can't be told apart by it. The base class's naming strategy
    /// applies here as well.
    /// </summary>
    public string? ClientRequestGroup { get; set; }
}

/// <summary>
/// The parameters match the JSON names from and to, so Json.NET fills them when it calls this
/// constructor; a missing limit becomes 0.
/// </summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class DifficultyLevel(int from, int to)
{
    public int From { get; set; } = from;
    public int To { get; set; } = to;
}

/// <summary>Tells the server which answer to a question the player has chosen.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionStatistic
{
    /// <summary>
    /// Take this from QuestionWithDifficulty.RevisionId, not from its id, which is a separate
    /// number.
    /// </summary>
    public long RevisionId { get; set; }
    /// <summary>
    /// The four flags correspond to the four answer texts of QuestionWithDifficulty. If the player
    /// chose the text in Wrong2, set Wrong2 to true and leave the others false. The class doesn't
    /// enforce a single choice, so the caller must.
    /// </summary>
    public bool Correct { get; set; }
    public bool Wrong1 { get; set; }
    public bool Wrong2 { get; set; }
    public bool Wrong3 { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionsWithDifficultyResponse : Response
{
    public List<QuestionResponse>? Categories { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionsWithDifficultyBatchedResponse : Response
{
    public List<QuestionBatchResponse>? Responses { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionBatchResponse
{
    /// <summary>
    /// Repeats the name from the request, by which the client finds the batch that these categories
    /// answer.
    /// </summary>
    public string? ClientRequestGroup { get; set; }
    public List<QuestionResponse>? Categories { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionResponse
{
    public List<QuestionWithDifficulty>? Questions { get; set; }
    /// <summary>
    /// The small first letter makes no difference to the JSON, because the camel-case strategy
    /// would produce the same name from CategoryId.
    /// </summary>
    public int categoryId { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionWithDifficulty
{
    public int id { get; set; }
    public int RevisionId { get; set; }
    public string? Type { get; set; }
    public string? Question { get; set; }
    /// <summary>
    /// The right answer has a field of its own instead of an index, so a client that shows these
    /// four texts in field order always puts it first.
    /// </summary>
    public string? Correct { get; set; }
    public string? Wrong1 { get; set; }
    public string? Wrong2 { get; set; }
    public string? Wrong3 { get; set; }
    public QuestionImage? Image { get; set; }
    public QuestionStats? Stats { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionImage
{
    public int Id { get; set; }
    public Created? Created { get; set; }
    public string? Credit { get; set; }
    public bool IsCenter { get; set; }
    public bool IsLogo { get; set; }
    public bool IsProfilePic { get; set; }
    public string? UrlLdpi { get; set; }
    public string? UrlMdpi { get; set; }
    public string? UrlHdpi { get; set; }

    /// <summary>
    /// The JSON name lacks the h of the property. Without the attribute the strategy would give
    /// urlXhdpi.
    /// </summary>
    [JsonProperty("urlXdpi")]
    public string? UrlXhdpi { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class Created
{
    public string? Id { get; set; }
    public int TotalSeconds { get; set; }
}

/// <summary>How often each answer was chosen.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class QuestionStats
{
    public long CorrectCount { get; set; }
    public long Wrong1Count { get; set; }
    public long Wrong2Count { get; set; }
    public long Wrong3Count { get; set; }

    /// <summary>
    /// The strategy leaves explicit names alone, so this one keeps its capital P while the counts
    /// above become correctCount, wrong1Count and so on.
    /// </summary>
    [JsonProperty("PercentCorrect")]
    public int PercentCorrect { get; set; }
}
