using System.Collections;
using System.Runtime.InteropServices;
using Worbix.Words;

namespace Worbix.Round;

/// <summary>Fills the <see cref="BoardPicture"/> of the same object with tiles, and decides which tile may come next in a word.</summary>
public sealed class BoardController : BehaviourBase
{
    private const int Tiles = 16;
    private const float FlashStep = 0.05f;

    private readonly List<int> _trace = [];

    /// <summary>True while a word is being shown tile by tile. <see cref="Answer"/> then waits for the last tile.</summary>
    private bool _isFlashing;
    private TileState? _lateAnswer;

    public BoardPicture Picture => field ??= Get<BoardPicture>()!;

    /// <summary>Is notified of each selected tile, and of the end of each word. Null for boards that are only looked at.</summary>
    public AbstractGameController? gameController { get; init; }

    /// <summary>Must be set before the tiles get their letters.</summary>
    public Board? board { get; set; }

    /// <summary>The tiles in the order of their ids.</summary>
    public TileController[] tileArray { get; private set; } = [];

    public TileController? lastSelectedTile { get; private set; }

    /// <summary>How many tiles the current word has.</summary>
    public int selectedTiles => _trace.Count;

    public bool inputDisabled { get; set; }

    /// <summary>True while the board's tiles exist and aren't hidden. Words can only be traced while this is true.</summary>
    public bool BoardIsCreated { get; private set; }

    // ---- tiles

    /// <summary>Ignores its parameters, because a board always has four rows and four columns.</summary>
    public void CreateBoard(int nbrRow, int nbrColumn)
    {
        inputDisabled = false;
        RemoveExistingTiles();
        tileArray = [.. Enumerable.Range(0, Tiles).Select(static id => new TileController(id))];
        BoardIsCreated = true;
    }

    public void SetButtonData(IReadOnlyList<char> letterList, IReadOnlyList<int> pointList)
    {
        foreach (var tile in tileArray)
        {
            tile.SetLabel(board!.TileLetterAt(letterList[tile.id]), pointList[tile.id]);
        }
        ShowTiles();
    }

    /// <summary>Gives the tiles their bonus marks.</summary>
    public void SetTileAppearance(IReadOnlyList<char> bonusList)
    {
        foreach (var tile in tileArray)
        {
            tile.SetBonus(bonusList[tile.id]);
        }
        ShowTiles();
    }

    /// <summary>Marks the tiles that a new player is asked to trace.</summary>
    public void SetTutorialTiles(IReadOnlyList<int> tutorialWord, bool isSet)
    {
        foreach (var id in tutorialWord)
        {
            tileArray[id].SetAsTutorialTile(isSet);
        }
        ShowTiles();
    }

    public TileController? GetTileFromId(int id) => tileArray.ElementAtOrDefault(id);

    public void RemoveExistingTiles()
    {
        CancelInvoke();
        StopRoutines();
        Forget();
        tileArray = [];
        ShowTiles();
    }

    private void ShowTiles() => Picture.Tiles = [.. tileArray.Select(static tile => tile.Face)];

    // ---- selecting the tiles of a word

    public bool CanSelectTile(TileController tile) =>
        !tile.selected && !inputDisabled && (lastSelectedTile is not { } last || tile.IsNextTo(last));

    /// <summary>Adds the tile to the word, if it may come next.</summary>
    public bool TrySelect(TileController tile)
    {
        if (!CanSelectTile(tile))
        {
            return false;
        }
        if (lastSelectedTile is { } last)
        {
            GameResultData.Instance!.AddSwipeDistance(last.id, tile.id);
        }
        tile.SetSelected(true);
        lastSelectedTile = tile;
        _trace.Add(tile.id);
        Picture.Show(CollectionsMarshal.AsSpan(_trace));
        gameController?.SetCurrentlyPressedTile(tile);
        return true;
    }

    /// <summary>Ends the word when the finger is lifted. If it has touched no tile, there was no word.</summary>
    public void ReleaseTouch()
    {
        if (selectedTiles > 0)
        {
            gameController?.TouchEnded();
            UnselectAll();
        }
    }

    /// <summary>Ends the word if the mouse button was released in this frame. Only for boards without a <see cref="BoardInputController"/>.</summary>
    public void CheckTouchUp()
    {
        if (Host.Current.Pointer.WasReleased)
        {
            ReleaseTouch();
        }
    }

    public void SetActiveInputController(bool enable) => Get<BoardInputController>()?.IsEnabled = enable;

    /// <summary>Shows on the board whether a word counts. This stays for a moment, or until the next word begins.</summary>
    public void Answer(IReadOnlyList<int> sequence, TileState answer)
    {
        if (_isFlashing)
        {
            _lateAnswer = answer;
            return;
        }
        if (!Picture.Path.SequenceEqual(sequence))
        {
            Picture.Show([.. sequence]);
        }
        Picture.Answer(answer);
    }

    public void UnselectAll()
    {
        Forget();
        if (Picture.AnswerLeft == 0)
        {
            Picture.Clear();
        }
    }

    public void UnselectAllDelayed(float delay) => Invoke(UnselectAll, delay);

    private void Forget()
    {
        foreach (var tile in tileArray)
        {
            tile.SetSelected(false);
        }
        lastSelectedTile = null;
        _trace.Clear();
        (_isFlashing, _lateAnswer) = (false, null);
    }

    // ---- showing words

    /// <summary>Shows all tiles of a word together, for half a second.</summary>
    public void FlashSequence(IReadOnlyList<int> sequence)
    {
        Picture.Show([.. sequence]);
        UnselectAllDelayed(0.5f);
    }

    /// <summary>Shows a word tile by tile, as if it were traced.</summary>
    public void FlashSequenceAnimated(IReadOnlyList<int> sequence) => Run(Flash([.. sequence]));

    private IEnumerator Flash(int[] sequence)
    {
        _isFlashing = true;
        for (var length = 1; length <= sequence.Length; length++)
        {
            Picture.Show(sequence.AsSpan(0, length));
            yield return Wait.Seconds(FlashStep);
        }
        if (_lateAnswer is { } answer)
        {
            Picture.Answer(answer);
        }
        (_isFlashing, _lateAnswer) = (false, null);
        UnselectAllDelayed(0.2f);
    }

    // ---- the end of the round

    /// <summary>Ends the input and lets the tiles fall.</summary>
    public void HideBoard()
    {
        BoardIsCreated = false;
        inputDisabled = true;
        Get<BoardInputController>()?.ClearTouch();
        AnimateDropTiles();
    }

    public void AnimateDropTiles()
    {
        Forget();
        Invoke(Picture.Sink, Picture.AnswerLeft);
        // Long enough for all tiles to leave the screen, even if the board first showed whether the last word counts.
        Invoke(RemoveExistingTiles, 2.7f);
    }

    public void DisableTileInput() => inputDisabled = true;
}
