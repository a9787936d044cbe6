/*
 * Builds the letter board for a round and hands it to the board view. CreateBoard fills the shared
 * _board either from the current round's server data or, for modes without a server game, from a
 * random seed and a dictionary on the device. ShowBoard then displays whatever _board holds, so it
 * has to run after one of the two.
 */
using Worbix.Words;
using static Worbix.Words.BoardConstants;

namespace Worbix.Round;

public sealed partial class GameController
{
    private readonly FileReader _fileReader = new(Path.Combine(AppContext.BaseDirectory, "assets"), Log.Warning);
    /// <summary>
    /// The language whose dictionary _fileReader holds; null before the first successful read and
    /// after a failed one.
    /// </summary>
    private Language? _dictionaryLanguage;

    /// <summary>Names the board's language if the texts are in another one.</summary>
    private void CreateBoard()
    {
        if (Game!.language != (int)LocalizationManager.LanguageInApp)
        {
            _word.ShowNotice(BoardConstants.GetLanguageStringForIndex(Game.language), Icons.Language);
        }
        if (currentGameMode.Kind.HasServerGame)
        {
            TakeServerBoard();
        }
        else
        {
            DrawSeedBoard();
        }
        ShowBoard();
    }

    private void ShowBoard()
    {
        _boardController.CreateBoard(rows, columns);
        // Boosters get the board before its tiles, points and bonuses go to the view; run later,
        // their changes to these wouldn't show.
        boosters.ForEach(booster => booster.UpdateWithBoard(_board));
        _boardController.SetButtonData(_board.tiles, _board.points);
        _boardController.SetTileAppearance(_board.bonus);
        FindAllWords();
    }

    private void TakeServerBoard()
    {
        var data = Game!.CurrentRound.board;
        _board.GenerateBoard(Game.language, data?.bonus, data?.board, data?.words, Locator.Get<SimpleBlackList>());
    }

    public static void GetPracticeBoardForEditor(GameBoard practiceBoard) => Locator.Get<GameController>().GetPracticeBoard(practiceBoard);

    /// <summary>For developers: replaces the board of a practice round by a board from the server.</summary>
    public void GetPracticeBoard(GameBoard practiceBoard)
    {
        // Stored in the round first, because TakeServerBoard reads the board from there.
        Game!.CurrentRound.board = practiceBoard;
        TakeServerBoard();
        ShowBoard();
    }

    /// <summary>Chooses a random board in the language that the player has set for boards.</summary>
    private void DrawSeedBoard()
    {
        var language = (Language)FilePersistantManager.GetCurrentLanguage();
        // This check also loads the dictionary, so it must come before _fileReader.dawg is read.
        if (!HasDictionary(language))
        {
            _word.ShowNotice(Localize("BOARD_LANGUAGE_MISSING"), Icons.Info);
            language = Language.English;
            HasDictionary(language);
        }
        (_board.language, _board.dawg) = (language, _fileReader.dawg);
        var seed = _fileReader.PickSeed(language);
        _board.GenerateLettersUsingSeed(seed, includeBonusTiles: true, seed);
    }

    private bool HasDictionary(Language language)
    {
        if (_dictionaryLanguage != language)
        {
            // After a failed read, even the language loaded before is read again when it is next
            // requested.
            _dictionaryLanguage = _fileReader.ReadDictionary(language) ? language : null;
        }
        return _dictionaryLanguage == language;
    }
}
