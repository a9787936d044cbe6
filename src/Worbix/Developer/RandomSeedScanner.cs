/*
 * Checks whether the seeds of a language give boards with enough words. Toggle starts Scan as a
 * routine, which reads the dictionary and the seeds, then solves one board per step and logs the
 * result. The routine kept in _scan decides whether the next Toggle stops or starts.
 */
using System.Collections;
using Worbix.Words;
using static Worbix.Words.BoardConstants;

namespace Worbix.Developer;

/// <summary>Builds the board of each seed of the current language, and logs an error if the board has too few words.</summary>
public sealed class RandomSeedScanner : BehaviourBase
{
    /// <summary>
    /// A board with exactly 240 words passes, and one with 239 is logged as an error.
    /// </summary>
    private const int FewestWords = 240;

    private Routine? _scan;

    /// <summary>Starts a scan, or stops the running one.</summary>
    public void Toggle()
    {
        // A missing or finished routine doesn't match, so a new scan begins at the first seed.
        if (_scan is { IsRunning: true })
        {
            _scan.Stop();
        }
        else
        {
            _scan = Run(Scan((Language)FilePersistantManager.GetCurrentLanguage()));
        }
    }

    private static IEnumerator Scan(Language language)
    {
        var files = new FileReader(Path.Combine(AppContext.BaseDirectory, "assets"), Log.Warning);
        files.ReadDictionary(language);
        var seeds = files.ReadSeeds(language);
        var board = new Board { language = language, dawg = files.dawg };
        var solver = new Solver();
        var wrong = 0;
        for (var i = 0; i < seeds.Length; i++)
        {
            board.GenerateLettersUsingSeed(seeds[i], includeBonusTiles: true, seeds[i]);
            // A new set per seed, so that words of the previous board aren't counted.
            var words = new HashSet<string>();
            solver.FindAllWords(board, words, []);
            if (words.Count < FewestWords)
            {
                wrong++;
                Log.Error($"BOARD-TEST: The seed {seeds[i]} for the Language {language} has generated only {words.Count} words");
            }
            else
            {
                Log.Info($"BOARD-TEST: The seed {seeds[i]} for the Language {language} has generated {words.Count} words -> Done {i}/{seeds.Length}");
            }
            // Hands control back after each board, so that the game can go on in between.
            yield return null;
        }
        Log.Error($"BOARD-TEST: Completed, number of wrong seeds {wrong}");
    }
}
