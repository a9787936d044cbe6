using Worbix.Look;
using Worbix.Services;
using Worbix.Words;
using static Worbix.Words.BoardConstants;

namespace Worbix.Round;

public sealed partial class GameController
{
    private const float StartDelay = 1;

    private readonly FileReader _fileReader = new(Path.Combine(AppContext.BaseDirectory, "assets"), Log.Warning);
    private Language? _dictionaryLanguage;

    private void PrepareRound()
    {
        Result.ResetGameResultData();
        ResetGame();
        SoundPlayer.soundPlayerInstance.PlayStartSound();
        SetStartTime();
        CreateBoard();
        ShowControls();
        ShowZoom();
    }

    private void ResetGame()
    {
        TimeController.StopSound();
        ResetMove();
        _word.ResetWordLabel();
        _boardController.board = _board;
        (Result.game, Result.board, Result.currentGameRound) = (Game, _board, Game?.CurrentRound);
        (_slotTime, _slotWords, _pendingXP, _usedTileMask, _speedLevels, _isOver) = (0, 0, 0, 0, 0, false);
        InkGainedController.SetInkOrChips(0);
        _content.SetActive(true);
        _boardContainer.SetActive(true);
        _pauseView.SetActive(false);
    }

    private void SetStartTime()
    {
        m_Time = currentGameMode is GameMode.TournamentMode or GameMode.TeamPlayMode or GameMode.CampaignGameMode ? 60 : 120;
        if (Debug.IsDevelopment && Preferences.GetInt("developmentGameTime") is > 0 and var developmentTime)
        {
            m_Time = developmentTime;
        }
        if (isTutorialMode)
        {
            m_Time = Preferences.GetInt(TutorialTimeKey, m_Time);
        }
        boosters.ForEach(booster => booster.UpdateWithGameController(this));

        _ticksPassed = 0;
        TimeController.SetTimerStartValue(m_Time);
        TimeController.TimeIsOut = TimeIsOut;
        TimeController.OnTick = OnTick;
        TimeController.OnPausedOnResume = Pause;
    }

    private void CreateBoard()
    {
        if (HasServerBoard(currentGameMode))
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
        boosters.ForEach(booster => booster.UpdateWithBoard(_board));
        _boardController.SetButtonData(_board.tiles, _board.points);
        _boardController.SetTileAppearance(_board.bonus);
        FindAllWords();
        _wordcount.Total = Result.allWords.Count;
    }

    private void TakeServerBoard()
    {
        var data = Game!.CurrentRound.board;
        _board.GenerateBoard(Game.language, data?.bonus, data?.board, data?.words, _blackList);
    }

    public static void GetPracticeBoardForEditor(GameBoard practiceBoard)
    {
        Locator.LocateFirst(out GameController controller);
        controller.GetPracticeBoard(practiceBoard);
    }

    /// <summary>For developers: a practice round goes on with a board from the server.</summary>
    public void GetPracticeBoard(GameBoard practiceBoard)
    {
        Game!.CurrentRound.board = practiceBoard;
        TakeServerBoard();
        ShowBoard();
    }

    /// <summary>All players of the game get the same board.</summary>
    private static bool HasServerBoard(GameMode mode) => mode is GameMode.NormalGame or GameMode.TeamPlayMode or GameMode.CampaignGameMode;

    /// <summary>In the player's board language, whatever the game says.</summary>
    private void DrawSeedBoard()
    {
        var language = (Language)FilePersistantManager.GetCurrentLanguage();
        if (!HasDictionary(language))
        {
            _word.ShowNotice(LocalizationManager.Localize("BOARD_LANGUAGE_MISSING"), Icons.Info);
            language = Language.English;
            HasDictionary(language);
        }
        (_board.language, _board.dawg) = (language, _fileReader.dawg);
        var seeds = _fileReader.ReadSeeds(language);
        var seed = seeds.Length > 0 ? seeds[Random.Shared.Next(seeds.Length)] : Random.Shared.NextInt64(uint.MaxValue);
        _board.GenerateLettersUsingSeed(seed, includeBonusTiles: true, seed);
    }

    private bool HasDictionary(Language language)
    {
        if (_dictionaryLanguage != language)
        {
            _dictionaryLanguage = _fileReader.ReadDictionary(language) ? language : null;
        }
        return _dictionaryLanguage == language;
    }

    private void BeginRound()
    {
        Invoke(StartTimer, StartDelay);
        if (!isPracticeMode)
        {
            var key = "userRoundsForThisVersion:" + App.Version;
            Preferences.SetInt(key, Preferences.GetInt(key) + 1);
        }
        if (Preferences.GetInt("AutoSolverEnable") == 1)
        {
            Run(AutoSolve());
        }
    }

    private void StartTimer()
    {
        TimeController.StartCountDownTimer(m_Time);
        TimeController.PlaySound();
    }

    private void LeaveRound()
    {
        _gameOver.OnHide();
        CancelInvoke(StartTimer);
        TimeController.StopSound();
        TimeController.isTimeRunning = false;
        TimeController.TimeIsOut = null;
        TimeController.OnTick = null;
        boosters.Clear();
    }

    // ---- a phone call came in between

    private void Pause()
    {
        if (!_isOver)
        {
            ResetMove();
            _boardController.UnselectAll();
            _word.ResetWordLabel();
            _boardContainer.SetActive(false);
            _pauseView.SetActive(true);
            _pauseView.Object.GetOrAdd<Group>().Alpha = 1;
        }
    }

    public void ResumeGameClicked()
    {
        _boardContainer.SetActive(true);
        _pauseView.Object.FadeTo(0, 0.25f).Then(() =>
        {
            TimeController.UnpauseTimer();
            _pauseView.SetActive(false);
        });
    }
}
