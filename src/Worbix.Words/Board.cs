using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>
/// The 4 × 4 letters of one round. There are two kinds of boards. The letters of a seed board are created from a seed, and a dictionary contains the
/// valid words. A server board comes with its letters and its own list of valid words.
/// </summary>
/// <remarks>
/// Words have two forms. Players see the display form. Dictionaries and the server's word lists contain the lookup form, in which Latin characters
/// replace Russian, Turkish and Greek letters. For example, the Russian word "МИР" has the lookup form "MIR".
/// </remarks>
public sealed class Board
{
    /// <summary>The characters on the tiles, row by row, as in <see cref="LETTERCHAR"/>.</summary>
    public readonly char[] tiles = new char[nbrOfTiles];

    public readonly int[] points = new int[nbrOfTiles];

    /// <summary>The tiles' bonuses. D: double letter, T: triple letter, V: double word, W: triple word. Any other character: no bonus.</summary>
    public readonly char[] bonus = new char[nbrOfTiles];

    /// <summary>The valid words in Latin letters, such as "MIR" for the Russian "МИР". Empty unless the server has sent them.</summary>
    public readonly HashSet<string> words = new(StringComparer.Ordinal);

    public Language language;

    /// <summary>The valid words of a board that was created from a seed. Null if the server sent the board with its <see cref="words"/>.</summary>
    public Dawg? dawg;

    private Dawg? _listedWords;
    private BoardRandom _random;

    /// <summary>The valid words in the form that the solver needs. Words with letters that aren't on the tiles are left out.</summary>
    internal Dawg ValidWords => dawg ?? (_listedWords ??= Dawg.Compile(words.Where(word => word.All(letter => tiles.Contains(Letters.ToTile(letter))))));

    public void GenerateLettersUsingSeed(long seed, bool includeBonusTiles, long bonusSeed)
    {
        var (letters, letterPoints) = (LETTERCHAR[(int)language], LETTERPOINTS[(int)language]);
        Span<int> bag = [.. LETTERCOUNT[(int)language]];
        var total = 0;
        foreach (var count in bag)
        {
            total += count;
        }

        var random = new BoardRandom(seed);
        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            var letter = random.Take(bag, total - tile);
            tiles[tile] = letters[letter];
            points[tile] = letterPoints[letter];
        }
        if (includeBonusTiles)
        {
            GenerateBonusTiles(2, bonusSeed);
        }
    }

    public void GenerateBonusTiles(int round, long bonusSeed)
    {
        Span<int> bag = [.. bonusDist[round]];
        var random = new BoardRandom(bonusSeed);
        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            bonus[tile] = bonusTiles[random.Take(bag, nbrOfTiles - tile)];
        }
    }

    /// <summary>Fills this board with the letters, bonuses and words that the server has sent.</summary>
    /// <exception cref="ArgumentException">The language is unknown or a tile has no letter. The board is unchanged.</exception>
    public void GenerateBoard(
        int gameLanguage, IReadOnlyList<string>? bonusData, IReadOnlyList<string>? boardData, IEnumerable<string>? wordData, IBlackList? blackList)
    {
        if ((uint)gameLanguage >= LETTERCHAR.Length)
        {
            throw new ArgumentException($"There is no board language {gameLanguage}.", nameof(gameLanguage));
        }
        if (boardData is null || boardData.Count < nbrOfTiles || boardData.Take(nbrOfTiles).Any(string.IsNullOrEmpty))
        {
            throw new ArgumentException($"A board needs {nbrOfTiles} letters, not '{string.Join(' ', boardData ?? [])}'.", nameof(boardData));
        }

        language = (Language)gameLanguage;
        dawg = _listedWords = null;
        words.Clear();
        words.UnionWith(wordData ?? []);
        if (blackList?.HasBlackList(gameLanguage) == true)
        {
            words.RemoveWhere(word => blackList.IsBlackListed(gameLanguage, word));
        }

        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            tiles[tile] = Letters.ToTile(boardData[tile][0]);
            var letter = LETTERCHAR[gameLanguage].IndexOf(tiles[tile]);
            points[tile] = letter < 0 ? 0 : LETTERPOINTS[gameLanguage][letter];
        }
        Mark(bonusData);
    }

    /// <summary>Creates a board with the same letters and words, but with other bonus marks. Tiles without a mark are plain.</summary>
    public Board WithBonus(IReadOnlyList<string>? bonusData)
    {
        var board = new Board { language = language, dawg = dawg };
        tiles.CopyTo(board.tiles, 0);
        points.CopyTo(board.points, 0);
        board.words.UnionWith(words);
        board.Mark(bonusData);
        return board;
    }

    public void RandomSeed(long seed) => _random = new BoardRandom(seed);

    /// <summary>The next random number for creating boards, from 0 to 2³¹ − 1.</summary>
    public long Random() => _random.Next();

    public int TotalScoreForSequence(IReadOnlyList<int> sequence)
    {
        var (sum, factor) = (0, 1);
        foreach (var tile in sequence)
        {
            sum += points[tile] * LetterFactor(bonus[tile]);
            factor *= WordFactor(bonus[tile]);
        }
        return sum * factor + LengthScore(sequence.Count);
    }

    public int LengthScoreForSequence(IReadOnlyList<int> sequence) => LengthScore(sequence.Count);

    /// <summary>The text that the player sees on a tile.</summary>
    public string TileLetterAt(char character) => Letters.Display(language, Letters.ToLookup(character).ToString());

    /// <summary>The traced word as the player sees it.</summary>
    public string WordForSequence(IReadOnlyList<int> sequence) => Letters.Display(language, GetWordWithoutSpecialCharacters(sequence));

    /// <summary>The traced word in Latin letters: for example, "MIR" for the Russian "МИР".</summary>
    public string GetWordWithoutSpecialCharacters(IReadOnlyList<int> sequence) =>
        string.Create(sequence.Count, (tiles, sequence), static (word, source) =>
        {
            for (var i = 0; i < word.Length; i++)
            {
                word[i] = Letters.ToLookup(source.tiles[source.sequence[i]]);
            }
        });

    internal static int LetterFactor(char mark) => mark switch { 'D' => 2, 'T' => 3, _ => 1 };

    internal static int WordFactor(char mark) => mark switch { 'V' => 2, 'W' => 3, _ => 1 };

    internal static int LengthScore(int length) => length > 4 ? 5 * length - 20 : 0;

    private void Mark(IReadOnlyList<string>? bonusData)
    {
        for (var tile = 0; tile < nbrOfTiles; tile++)
        {
            bonus[tile] = bonusData?.ElementAtOrDefault(tile)?.FirstOrDefault() ?? '\0';
        }
    }
}
