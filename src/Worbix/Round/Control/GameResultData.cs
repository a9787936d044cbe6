using System.Globalization;
using Worbix.Words;

namespace Worbix.Round;

/// <summary>The result of one round: the round that is being played or, when none is, the round that the player looks at.</summary>
public sealed class GameResultData : Singleton<GameResultData>
{
    private const double MostChips = 10;

    private readonly Completable<int> _xpGained = new();
    private float _floatSwipeDistance;

    /// <summary>The found words in display form, as the player reads them.</summary>
    public HashSet<string> allCollectedWords { get; private set; } = [];

    public int totalScore { get; set; }

    public int numberOfRightWords { get; set; }

    /// <summary>Words found twice count neither as right nor as wrong.</summary>
    public int numberOfWrongWords { get; set; }

    /// <summary>The number of valid words that a team member has found for the player.</summary>
    public int helpersWords { get; set; }

    public int longestWordLength { get; private set; }

    public IObservable<int> xpGained => _xpGained;

    public int inkGained { get; private set; }

    public int chipsGained { get; private set; }

    /// <summary>Every word of the board, spelled as in the dictionary.</summary>
    public HashSet<string> allWords { get; private set; } = [];

    /// <summary>The found words in the order they were found.</summary>
    public List<GameRoundMove> listMoves { get; private set; } = [];

    /// <summary>The best way to trace each word of the board. Rude words are only among them if the player has found them.</summary>
    public List<GameRoundMove> listAllMoves { get; private set; } = [];

    /// <summary>The round that was just played. Null while a past round is shown.</summary>
    public RoundRecord? Record { get; set; }

    public Board? board { get; set; }

    public Game? game { get; set; }

    public GameRound? currentGameRound { get; set; }

    /// <summary>The scores of the player and the bot in a solo event or in the tutorial.</summary>
    public BotProgress? botProgress { get; set; }

    public string botName { get; set; } = "";

    /// <summary>The player's place and score in the event before the round; 0 when they had none.</summary>
    public (int Place, int Score) eventStanding { get; set; }

    public int swipeDistance => (int)MathF.Round(_floatSwipeDistance);

    /// <summary>Clears the result. The lists are replaced, because other objects may still use the old lists.</summary>
    public void ResetGameResultData()
    {
        _floatSwipeDistance = 0;
        (totalScore, numberOfRightWords, numberOfWrongWords, helpersWords, longestWordLength, inkGained, chipsGained) = (0, 0, 0, 0, 0, 0, 0);
        _xpGained.OnNext(0);
        (allCollectedWords, allWords, listMoves, listAllMoves) = ([], [], [], []);
        (Record, board, game, currentGameRound, botProgress, botName, eventStanding) = (null, null, null, null, null, "", default);
    }

    /// <summary>
    /// The words that the player has found. The words of a team member who has helped come last in <see cref="listMoves"/>, and are left out here.
    /// </summary>
    private IEnumerable<GameRoundMove> OwnMoves => listMoves.SkipLast(helpersWords);

    public void AddMove(GameRoundMove move)
    {
        if (helpersWords == 0)
        {
            CheckWordIsTheLongest(move.Word.Length);
        }
        listMoves.Add(move);
        allCollectedWords.Add(move.Word);
    }

    public void CheckWordIsTheLongest(int length) => longestWordLength = Math.Max(longestWordLength, length);

    public bool HasMove(GameRoundMove move) => allCollectedWords.Contains(move.Word);

    public void AddXP(int xp) => _xpGained.OnNext(_xpGained.GetValue() + xp * Math.Max(1, Preferences.GetInt("developmentScoreMultiplier")));

    public void AddSwipeDistance(int idButton1, int idButton2) => _floatSwipeDistance += BoardConstants.GetStepLength(idButton1, idButton2);

    /// <summary>How many per cent of the player's own attempts were right.</summary>
    public float GetAccuracy() => numberOfRightWords - helpersWords is > 0 and var right
        ? MathF.Round((float)right / (right + numberOfWrongWords) * 100)
        : 0;

    /// <summary>The chips for the round so far. They never become fewer.</summary>
    public int GetChipsGained() =>
        chipsGained = Math.Max(chipsGained, (int)Math.Round(CountChips() * ChipMultiplier, MidpointRounding.AwayFromZero));

    /// <summary>How far the player has come towards one more chip, from 0 to 1. Null if no round brings that many chips.</summary>
    public float? GetWayToNextChip()
    {
        var next = GetChipsGained() + 0.5;
        return next > MostChips * ChipMultiplier ? null : (float)(CountChips() * ChipMultiplier / next);
    }

    public float GetXPGained() => _xpGained.GetValue();

    public int GetInkGained() => inkGained;

    public GameRoundMove? GetMoveWithMostPoints() => OwnMoves.MaxBy(static move => move.TotalScore);

    public int GetPointsForHighestFoundWord() => GetMoveWithMostPoints()?.TotalScore ?? 0;

    public GameRoundMove? GetLongestMove() => OwnMoves.MaxBy(static move => move.Sequence.Count);

    public int GetLongestPossibleWordLength() => listAllMoves.Count == 0 ? 0 : listAllMoves.Max(static move => move.Sequence.Count);

    private static float ChipMultiplier => Backend.Settings.GetSetting<float?>("RoundChipMultiplier", ParseMultiplier, 1)!.Value;

    private double CountChips()
    {
        var attempts = numberOfRightWords + numberOfWrongWords;
        return attempts == 0 ? 0 : Math.Min(MostChips, (double)numberOfRightWords / attempts * _xpGained.GetValue() / 10);
    }

    /// <summary>Accepts a number, or a number in quotation marks.</summary>
    private static float? ParseMultiplier(string json) => float.TryParse(
        json.Trim('"'),
        NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent,
        CultureInfo.InvariantCulture,
        out var multiplier) ? multiplier : null;
}
