/*
 * Picks random questions from a bank that is loaded once, and adds up the answers to them in
 * question_answers. Both public forms of Pick use the private one, which filters, shuffles, cuts
 * to the wanted number and only then groups by category, so with a tag the number covers all
 * categories together. A wish without a QuestionLevel gets no questions, because comparing with
 * null is false. WithStatistics fills in the counts on the bank's own question objects, anew for
 * each pick.
 */
using static Worbix.Server.InputLimits;
using static Worbix.Wire.QuestionRequests;

namespace Worbix.Server.Spare;

/// <summary>Quiz questions about words, in English, and statistics of the players' answers.</summary>
internal sealed class Questions(string path, Database database, DoneRequests doneRequests)
{
    private readonly List<Entry> _bank = Json.Read<List<Entry>>(File.ReadAllText(path))!;

    public QuestionsWithDifficultyResponse Pick(long player, QuestionsWithDifficultyRequest request) => new()
    {
        Categories = [.. CheckList(request.questionSpecs).SelectMany(Pick)],
    };

    public QuestionsWithDifficultyBatchedResponse Pick(long player, QuestionsWithDifficultyBatchedRequest request) => new()
    {
        Responses = CheckList(request.questionRequests).ConvertAll(wanted => new QuestionBatchResponse
        {
            ClientRequestGroup = wanted.ClientRequestGroup, Categories = [.. Pick(wanted)],
        }),
    };

    public Response Count(long player, QuestionsStatisticsRequest request) => doneRequests.Once(player, request, () =>
    {
        foreach (var answer in request.questionData ?? [])
        {
            // Answers to a revision that is not in the bank are skipped, so they create no rows.
            if (_bank.Exists(entry => entry.Question.RevisionId == answer.RevisionId))
            {
                // The first answers create the row and later ones add to it: a stored 3 correct
                // and 1 wrong plus 1 correct gives 4 and 1.
                database.Execute(
                    $"""
                    INSERT INTO question_answers (revision, correct, wrong1, wrong2, wrong3)
                    VALUES ({answer.RevisionId}, {answer.Correct}, {answer.Wrong1}, {answer.Wrong2}, {answer.Wrong3})
                    ON CONFLICT DO UPDATE SET correct = correct + excluded.correct,
                        wrong1 = wrong1 + excluded.wrong1, wrong2 = wrong2 + excluded.wrong2, wrong3 = wrong3 + excluded.wrong3
                    """);
            }
        }
        return new Response();
    });

    /// <summary>Picks questions from one category, or, if the request contains a tag, questions with this tag from all categories.</summary>
    private IEnumerable<QuestionResponse> Pick(QuestionsWithDifficulty wanted) => _bank
        .Where(entry => (wanted.Tag is null ? entry.Category == wanted.CategoryId : entry.Tags.Contains(wanted.Tag))
            && (string.IsNullOrEmpty(wanted.QuestionType) || entry.Question.Type == wanted.QuestionType)
            && entry.Difficulty >= wanted.QuestionLevel?.From && entry.Difficulty <= wanted.QuestionLevel.To
            && wanted.QuestionBlackList?.Contains(entry.Question.RevisionId) != true)
        .Shuffle()
        .Take(wanted.QuestionCount)
        .GroupBy(entry => entry.Category, entry => entry.Question)
        .Select(category => new QuestionResponse { categoryId = category.Key, Questions = [.. category.Select(WithStatistics)] });

    private QuestionWithDifficulty WithStatistics(QuestionWithDifficulty question)
    {
        // A question without a row has four zeros. The divisor is then raised to 1, which gives 0
        // percent instead of a division by zero. Multiplying by 100 first matters in whole
        // numbers: 2 correct of 3 gives 200 / 3 = 66, while 2 / 3 would already be 0.
        var (correct, wrong1, wrong2, wrong3) = database.First<(long, long, long, long)>(
            $"SELECT correct, wrong1, wrong2, wrong3 FROM question_answers WHERE revision = {question.RevisionId}");
        question.Stats = new QuestionStats
        {
            CorrectCount = correct, Wrong1Count = wrong1, Wrong2Count = wrong2, Wrong3Count = wrong3,
            PercentCorrect = (int)(100 * correct / Math.Max(1, correct + wrong1 + wrong2 + wrong3)),
        };
        return question;
    }

    /// <summary>
    /// Category, Difficulty and Tags serve to select; of these, only the category reaches the
    /// client, as the key of its group.
    /// </summary>
    private sealed record Entry(int Category, int Difficulty, string[] Tags, QuestionWithDifficulty Question);
}
