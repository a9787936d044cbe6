/*
 * Builds the server requests for quiz questions and checks difficulty ranges and question counts
 * on the way. Each method for categories or tags turns its arguments into specifications, one per
 * category or tag, and passes them to Ask, which sends them as a single request. The checks run
 * before anything is sent, so one bad entry stops the whole request. These methods aren't async,
 * so an ArgumentException reaches the caller at the call itself and not through the returned task.
 * Batched requests and answer reports are passed on unchecked.
 */
using Records = Worbix.Wire.QuestionRequests;

namespace Worbix.Client;

/// <summary>Requests questions from categories or with a tag. If a method takes several lists, items with the same index belong together.</summary>
public sealed class QuestionRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    private const string WrongRange = "fromDifficulty should be lower than toDifficulty";
    private const string NoQuestions = "Questions to fetch must be higher than zero";

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithDifficulty(
        string locale, string tag, string questionType, int noQuestionsToFetch, int fromDifficulty, int toDifficulty, List<int> blacklist)
    {
        // Equal bounds pass: 3 to 3 asks for a single difficulty, while 4 to 3 throws.
        Check(fromDifficulty <= toDifficulty, WrongRange);
        Check(noQuestionsToFetch > 0, NoQuestions);
        return Ask([new(locale, tag, questionType, noQuestionsToFetch, fromDifficulty, toDifficulty, blacklist)]);
    }

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithDifficulty(
        string locale, int categoryId, string questionType, int noQuestionsToFetch, int fromDifficulty, int toDifficulty, List<int> blacklist)
    {
        Check(fromDifficulty <= toDifficulty, WrongRange);
        Check(noQuestionsToFetch > 0, NoQuestions);
        return Ask([new(locale, categoryId, questionType, noQuestionsToFetch, fromDifficulty, toDifficulty, blacklist)]);
    }

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithDifficulty(
        string locale, List<int> categoryIds, string questionType, List<int> noQuestionsToFetch, int fromDifficulty, int toDifficulty,
        List<List<int>> blacklists)
    {
        Check(fromDifficulty <= toDifficulty, WrongRange);
        // Zip stops at the shortest list: three categories with two counts give two
        // specifications, and the third category is left out without an error. Callers must
        // therefore pass lists of equal length.
        return Ask(categoryIds.Zip(noQuestionsToFetch, blacklists).Select(entry =>
        {
            var (categoryId, count, blacklist) = entry;
            Check(count > 0, NoQuestions);
            return new QuestionsWithDifficulty(locale, categoryId, questionType, count, fromDifficulty, toDifficulty, blacklist);
        }));
    }

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithVaryingDifficulty(
        string locale, int[] categoryIds, string questionType, int[] noQuestionsToFetch, int[] fromDifficulty, int[] toDifficulty,
        List<List<int>> blacklists) =>
        Ask(categoryIds.Zip(noQuestionsToFetch, blacklists).Select((entry, i) =>
        {
            var (categoryId, count, blacklist) = entry;
            Check(count > 0, NoQuestions);
            // The index counts the zipped entries, so both difficulty arrays need at least as many
            // items as the shortest of the other three lists. With fewer, the access throws
            // IndexOutOfRangeException, whereas Zip just stops early.
            Check(fromDifficulty[i] <= toDifficulty[i], WrongRange);
            return new QuestionsWithDifficulty(locale, categoryId, questionType, count, fromDifficulty[i], toDifficulty[i], blacklist);
        }));

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithVaryingDifficulty(
        string locale, string[] tags, string questionType, int[] noQuestionsToFetch, int[] fromDifficulty, int[] toDifficulty,
        List<List<int>> blacklists) =>
        Ask(tags.Zip(noQuestionsToFetch, blacklists).Select((entry, i) =>
        {
            var (tag, count, blacklist) = entry;
            // Names the tag, because the caller couldn't otherwise tell which of several entries
            // was refused.
            Check(count > 0, $"Questions to fetch with tag: {tag} must be higher than zero");
            Check(fromDifficulty[i] <= toDifficulty[i], $"fromDifficulty with tag: {tag} should be lower than toDifficulty");
            return new QuestionsWithDifficulty(locale, tag, questionType, count, fromDifficulty[i], toDifficulty[i], blacklist);
        }));

    /// <summary>Requests several groups of questions. Each group in the answer has the name of the requested group.</summary>
    public Task<QuestionsWithDifficultyBatchedResponse> GetQuestionsWithDifficultyBatched(List<QuestionsWithDifficultyBatch> requests) =>
        Send(new Records.QuestionsWithDifficultyBatchedRequest { questionRequests = requests });

    public Task<Response> ReportUserAnswersToQuestions(List<QuestionStatistic> statistics) =>
        Send(new Records.QuestionsStatisticsRequest { questionData = statistics });

    /// <summary>
    /// The spread runs the callers' lazy Select, and with it their checks, before Send is called.
    /// If the query were passed on unevaluated, the exceptions would move to whoever enumerates it.
    /// </summary>
    private Task<QuestionsWithDifficultyResponse> Ask(IEnumerable<QuestionsWithDifficulty> specifications) =>
        Send(new Records.QuestionsWithDifficultyRequest { questionSpecs = [.. specifications] });

    private static void Check(bool isRight, string message)
    {
        if (!isRight)
        {
            throw new ArgumentException(message);
        }
    }
}
