/*
 * Shows up to five high-scoring words on a picture of their board and reports when the last one
 * has been traced. The constructor chooses the board and the words through FindWords, so both are
 * fixed before OnStarted runs Trace. FindWords tries the last round first and generates a board if
 * that yields too few words. Trace calls Ended after the last word, while Closed follows from
 * closing the card, which the player can do at any time.
 */
using System.Collections;
using Worbix.Round;
using Worbix.Words;

namespace Worbix;

/// <summary>
/// Players watch this for a reward: the best words that they missed on their last board, traced one after the other. If there are too few, the words
/// are from a new board.
/// </summary>
public sealed class MissedWords : HouseCard
{
    private const int Count = 5;
    private const float SecondsPerLetter = 0.22f;
    private const float SecondsPerWord = 1.3f;

    private readonly BoardPicture _picture;
    private readonly PlainLabel _word = Text("", Styles.Figure, Alignment.Centre);
    private readonly PlainLabel _points = Note(alignment: Alignment.Centre);
    private readonly PlainLabel _reward = Note(Localize("HOUSE_AD_REWARD"), alignment: Alignment.Centre);

    /// <summary>The words to show, from the lowest score to the highest.</summary>
    private readonly GameRoundMove[] _moves;

    public MissedWords()
    {
        (var board, _moves) = FindWords();
        this.With(Screen(
            IconButton(Icons.Close, Close).AtRight(48, 60, 96, 96).WideRight(),
            Heading(Localize("MISSED_WORDS_TITLE")).AlongTop(80, 250, Metrics.Margin).Wide(static part => part.Centred(984, 80, 540, 400)),
            _picture = new BoardPicture
            {
                Tiles = [.. board.tiles.Select((letter, tile) => new BoardTile(board.TileLetterAt(letter), board.points[tile], board.bonus[tile]))],
            }.At(120, 540, 840, 840).Wide(static part => part.Centred(984, 984, -540)),
            _word.AlongTop(120, 1440, Metrics.Margin).Wide(static part => part.Centred(984, 120, 540, 60)),
            _points.AlongTop(60, 1550, Metrics.Margin).Wide(static part => part.Centred(984, 60, 540, -30)),
            _reward.AlongTop(60, 1680, Metrics.Margin).Wide(static part => part.Centred(984, 60, 540, -400))));
    }

    /// <summary>Called when the player has seen all words.</summary>
    public required Action Ended { get; init; }

    protected override void OnStarted()
    {
        base.OnStarted();
        Run(Trace());
    }

    private static (Board Board, GameRoundMove[] Moves) FindWords()
    {
        // The pattern doesn't match when FindMissed returns null. ChooseBest returns at most Count
        // words, so a length of exactly Count means that there were enough. The new board below
        // has no such check and may give fewer.
        if (FindMissed() is var (last, missed) && ChooseBest(last, missed) is { Length: Count } best)
        {
            return (last, best);
        }
        var files = new FileReader(Path.Combine(AppContext.BaseDirectory, "assets"), Log.Warning);
        var language = (BoardConstants.Language)FilePersistantManager.GetCurrentLanguage();
        files.ReadDictionary(language);
        var board = new Board { language = language, dawg = files.dawg };
        var seed = files.PickSeed(language);
        board.GenerateLettersUsingSeed(seed, includeBonusTiles: true, seed);
        var moves = new List<GameRoundMove>();
        new Solver().FindAllWords(board, new HashSet<string>(), moves);
        return (board, ChooseBest(board, moves));
    }

    /// <summary>After a new start, the last round is found in the player's games. Returns null if there is none.</summary>
    private static (Board Board, IEnumerable<GameRoundMove> Moves)? FindMissed()
    {
        if (GameResultData.Instance is { board: { } last } result)
        {
            return (last, result.listAllMoves.Where(move => !result.HasMove(move)));
        }
        var lists = Backend.Games.GetAllGameListsFromCache();
        // Takes from each game, the latest updated first, only the last round that the player has
        // finished. If that round has no board, the game is skipped, even if an earlier round has
        // one.
        var round = lists.Games.Concat(lists.FinishedGames).OrderByDescending(static game => game.lastUpdated)
            .Select(static game => game.rounds?.LastOrDefault(static round => round.MeDone)).FirstOrDefault(static round => round?.board is not null);
        if (round is null)
        {
            return null;
        }
        var board = new Board();
        board.GenerateBoard(round.Game!.language, round.MyBonus, round.board!.board, round.board.words, blackList: null);
        var moves = new List<GameRoundMove>();
        new Solver().FindAllWords(board, new HashSet<string>(), moves);
        // Compares words, not paths over the tiles: a word that the player found on one path
        // doesn't count as missed because the solver took another.
        var found = round.MyMoves.Select(move => board.WordForSequence(move.Sequence)).ToHashSet();
        return (board, moves.Where(move => !found.Contains(move.Word)));
    }

    /// <summary>Only chooses words that most people know. There are no swear words among them.</summary>
    private static GameRoundMove[] ChooseBest(Board board, IEnumerable<GameRoundMove> moves)
    {
        var familiar = Dawg.Read(Assets.Bytes($"Server/Familiar/Dictionaries/{FileReader.dictionaries[(int)board.language]}")!);
        // Sorting from the top before Take keeps the best words, and Reverse then puts the best
        // one last. Scores of 9, 30, 12, 25, 7 and 18 become 9, 12, 18, 25, 30.
        return [.. moves.Where(move => familiar.LookUp(Letters.Lookup(board.language, move.Word)))
            .OrderByDescending(static move => move.TotalScore).Take(Count).Reverse()];
    }

    /// <summary>
    /// The pause at the start of each round of the loop also leaves the previous word and its
    /// points readable. Five words of four letters take 5 × 1.3 + 20 × 0.22 = 10.9 seconds. No
    /// pause follows the last word, so the reward is announced at once.
    /// </summary>
    private IEnumerator Trace()
    {
        foreach (var move in _moves)
        {
            yield return Wait.Seconds(SecondsPerWord);
            (_word.Text, _points.Text) = ("", "");
            var tiles = move.Sequence.ToArray();
            for (var letters = 1; letters <= tiles.Length; letters++)
            {
                _picture.Show(tiles.AsSpan(0, letters));
                yield return Wait.Seconds(SecondsPerLetter);
            }
            _picture.Answer(TileState.Right);
            (_word.Text, _points.Text) = (move.Word, LocalizationManager.Count("X POINTS", move.TotalScore));
        }
        _reward.Text = Localize("HOUSE_AD_REWARDED");
        Ended();
        // Set up only now, so that a click on the card itself doesn't close it during the tracing.
        this.OnClick(Close);
    }
}
