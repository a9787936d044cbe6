namespace Worbix.Client;

/// <summary>
/// Requests quiz questions from the server. The requests contain the player's latest questions, so that the server sends others. The player's answers
/// are reported to the server.
/// </summary>
public sealed class QuestionMethods : SkylanceMethods<QuestionRequests>
{
    /// <summary>For each category, the revision ids of the questions that the server shouldn't send again. The oldest comes first.</summary>
    private readonly Dictionary<int, List<int>> _questionBlacklistDictionary = [];
    private readonly List<QuestionStatistic> _questionAnswers = [];
    private int _maxBlacklistSize = 30;

    /// <summary>Sets how many of the latest questions in each category aren't repeated.</summary>
    public void SetBlacklistSize(int maxBlacklistSize) => _maxBlacklistSize = maxBlacklistSize;

    public void ClearBlacklist() => _questionBlacklistDictionary.Clear();

    /// <param name="question">The question that was asked.</param>
    /// <param name="answerIndex">0 for the correct answer, 1 to 3 for the wrong answers.</param>
    public void AnswerQuestion(QuestionWithDifficulty question, int answerIndex) => _questionAnswers.Add(new QuestionStatistic
    {
        RevisionId = question.RevisionId,
        Correct = answerIndex == 0,
        Wrong1 = answerIndex == 1,
        Wrong2 = answerIndex == 2,
        Wrong3 = answerIndex == 3,
    });

    /// <summary>Reports the player's answers. If this fails, they are reported again with the next call.</summary>
    public async Task<Response> ReportUserAnswersToQuestions()
    {
        List<QuestionStatistic> reported = [.. _questionAnswers];
        var answer = await Requests.ReportUserAnswersToQuestions(reported);
        _questionAnswers.RemoveAll(reported.Contains);
        return answer;
    }

    public Task<Response> ReportUserAnswersToQuestions(List<QuestionStatistic> statistics) => Requests.ReportUserAnswersToQuestions(statistics);

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithDifficulty(
        string locale, int categoryId, string questionType, int noQuestionsToFetch, int fromDifficulty, int toDifficulty) =>
        Note(Requests.GetQuestionsWithDifficulty(
            locale, categoryId, questionType, noQuestionsToFetch, fromDifficulty, toDifficulty, BlacklistOf(categoryId)));

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithDifficulty(
        string locale, List<int> categoryIds, string questionType, List<int> noQuestionsToFetch, int fromDifficulty, int toDifficulty) =>
        Note(Requests.GetQuestionsWithDifficulty(
            locale, categoryIds, questionType, noQuestionsToFetch, fromDifficulty, toDifficulty, categoryIds.ConvertAll(BlacklistOf)));

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithDifficulty(
        string locale, int[] categoryIds, string questionType, int[] noQuestionsToFetch, int[] fromDifficulty, int[] toDifficulty) =>
        Note(Requests.GetQuestionsWithVaryingDifficulty(
            locale, categoryIds, questionType, noQuestionsToFetch, fromDifficulty, toDifficulty, [.. categoryIds.Select(BlacklistOf)]));

    public Task<QuestionsWithDifficultyResponse> GetQuestionsWithDifficulty(
        string locale, string tag, string questionType, int noQuestionsToFetch, int fromDifficulty, int toDifficulty) =>
        Note(Requests.GetQuestionsWithDifficulty(locale, tag, questionType, noQuestionsToFetch, fromDifficulty, toDifficulty, []));

    public Task<QuestionsWithDifficultyBatchedResponse> GetQuestionsWithDifficultyBatched(List<QuestionsWithDifficultyBatch> requests) =>
        Requests.GetQuestionsWithDifficultyBatched(requests);

    public sealed record CategorySetting(int categoryId, int noOfQuestions);

    private List<int> BlacklistOf(int categoryId) =>
        _questionBlacklistDictionary.TryGetValue(categoryId, out var known) ? known : _questionBlacklistDictionary[categoryId] = [];

    private async Task<QuestionsWithDifficultyResponse> Note(Task<QuestionsWithDifficultyResponse> request)
    {
        var answer = await request;
        foreach (var category in answer.Categories ?? [])
        {
            var blacklist = BlacklistOf(category.categoryId);
            foreach (var question in category.Questions ?? [])
            {
                if (!blacklist.Contains(question.RevisionId))
                {
                    blacklist.Add(question.RevisionId);
                }
                if (blacklist.Count > _maxBlacklistSize)
                {
                    blacklist.RemoveAt(0);
                }
            }
        }
        return answer;
    }
}
