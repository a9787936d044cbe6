using Worbix.Look;
using Worbix.Words;
using static Worbix.Words.BoardConstants;

namespace Worbix.Round;

public sealed partial class GameController
{
    private const float k_DelayTimerStart = 1;

    private readonly FileReader fileReader = new(Path.Combine(AppContext.BaseDirectory, "assets"), Log.Warning);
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
        m_timeController.StopSound();
        ResetMove();
        wordController.ResetWordLabel();
        boardController.board = board;
        (Result.game, Result.board, Result.currentGameRound) = (Game, board, Game?.CurrentRound);
        (_slotTime, _slotWords, _pendingXP, _usedTileMask, _speedLevels, m_TimesUp) = (0, 0, 0, 0, 0, false);
        m_inkGainedController.SetInkOrChips(0);
        ShowScore(0);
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
        m_timeController.SetTimerStartValue(m_Time);
        m_timeController.TimeIsOut = (_, _) => EndGame();
        m_timeController.OnTick = OnTick;
        m_timeController.OnPausedOnResume = Pause;
    }

    private void CreateBoard()
    {
        boardController.CreateBoard(rows, columns);
        if (isNormalGameMode || isTeamPlayMode || isCampaignGameMode)
        {
            var data = Game!.CurrentRound.board;
            board.GenerateBoard(Game.language, data?.bonus, data?.board, data?.words, m_SimpleBlackList);
        }
        else
        {
            DrawSeedBoard();
        }
        boosters.ForEach(booster => booster.UpdateWithBoard(board));
        boardController.SetButtonData(board.tiles, board.points);
        boardController.SetTileAppearance(board.bonus);
        FindAllWords();
        _wordcount.Total = Result.allWords.Count;
    }

    /// <summary>In the player's board language, whatever the game says.</summary>
    private void DrawSeedBoard()
    {
        var language = (Language)FilePersistantManager.GetCurrentLanguage();
        if (!HasDictionary(language))
        {
            wordController.ShowNotice(LocalizationManager.Localize("BOARD_LANGUAGE_MISSING"), Icons.Info);
            language = Language.English;
            HasDictionary(language);
        }
        (board.language, board.dawg) = (language, fileReader.dawg);
        var seeds = fileReader.ReadSeeds(language);
        var seed = seeds.Length > 0 ? seeds[Random.Shared.Next(seeds.Length)] : Random.Shared.NextInt64(uint.MaxValue);
        board.GenerateLettersUsingSeed(seed, includeBonusTiles: true, seed);
    }

    private bool HasDictionary(Language language)
    {
        if (_dictionaryLanguage != language)
        {
            _dictionaryLanguage = fileReader.ReadDictionary(language) ? language : null;
        }
        return _dictionaryLanguage == language;
    }

    private void BeginRound()
    {
        Invoke(StartTimer, k_DelayTimerStart);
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
        m_timeController.StartCountDownTimer(m_Time);
        m_timeController.PlaySound();
    }

    private void LeaveRound()
    {
        _gameOver.OnHide();
        CancelInvoke(StartTimer);
        m_timeController.StopSound();
        m_timeController.isTimeRunning = false;
        m_timeController.TimeIsOut = null;
        m_timeController.OnTick = null;
        boosters.Clear();
    }

    // ---- a phone call came in between

    private void Pause()
    {
        if (!m_TimesUp)
        {
            ResetMove();
            boardController.UnselectAll();
            wordController.ResetWordLabel();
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
            m_timeController.UnpauseTimer();
            _pauseView.SetActive(false);
        });
    }
}
