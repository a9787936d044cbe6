/*
 * Brings the game to a running practice round with known letters, and lets derived tests play it
 * with the mouse. The constructor builds the main scene, opens the new game screen and starts the
 * round through Open, which then overwrites the board. Trace turns tile numbers into world
 * positions with Centre, and sends them through Signal, which runs a frame after each step.
 */
using System.Numerics;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Tests;

/// <summary>The game without a window, opened at a practice round whose board is "PLOS UNAR EITD HTGE".</summary>
public abstract class PracticeRoundTest : GameTest
{
    /// <summary>
    /// The index is the tile's number, row by row: 0 is P, 5 is N, 15 is E.
    /// </summary>
    private static readonly string[] Letters = [.. "PLOSUNAREITDHTGE".Select(letter => letter.ToString())];

    protected PracticeRoundTest(int width = 540, int height = 960) : base(width, height)
    {
        // The scene has to be registered before it is loaded, and needs some time before its
        // controller is looked up.
        Backstage.Open(Host.Scenes.Active);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
        Host.Advance(0.2f);
        Host.Scenes.FindAll<NewGameController>(includeInactive: true).Single().Open();
        Host.Advance(0.5f);
        Open();
    }

    protected GameController Controller => Find<GameController>();

    protected GameResultData Result => GameResultData.Instance!;

    protected BoardPicture Picture => Board.Picture;

    private BoardController Board => Controller.GetInChildren<BoardController>(includeInactive: true)!;

    protected T Find<T>() where T : class => Host.Scenes.Find<T>()!;

    /// <summary>Opens a round as the practice button does, and waits until the clock runs.</summary>
    protected void Open(float wait = 1.5f)
    {
        Find<NewGameController>().PracticeModeClicked();
        var board = Result.board!;
        // PracticeModeClicked must come first, because it provides the board whose arrays are
        // overwritten here.
        for (var i = 0; i < Letters.Length; i++)
        {
            (board.tiles[i], board.points[i], board.bonus[i]) = (Letters[i][0], 1, ' ');
        }
        Board.SetButtonData(board.tiles, board.points);
        Host.Advance(wait);
    }

    protected Vector2 Centre(int tile)
    {
        // Tiles are a step apart, which is their side plus 2% of the box's width. Tile 5 is in
        // column 1 and row 1, so it lies half a step left of the middle and half a step above it.
        var (side, box) = (Picture.TileSide, Picture.Box);
        var step = side + box.Width * 0.02f;
        return Vector2.Transform((box.Min + box.Max) / 2 + new Vector2((tile % 4 - 1.5f) * step, (1.5f - tile / 4) * step), box.ToWorld);
    }

    /// <summary>Traces a word with the mouse, with a few frames from tile to tile.</summary>
    protected void Trace(params int[] tiles)
    {
        Press(Centre(tiles[0]));
        for (var i = 1; i < tiles.Length; i++)
        {
            for (var step = 1; step <= 3; step++)
            {
                Move(Vector2.Lerp(Centre(tiles[i - 1]), Centre(tiles[i]), step / 3f));
            }
        }
        Release(Centre(tiles[^1]));
    }

    protected void Press(Vector2 place) => Signal(Host.Pointer.Press, place);

    protected void Move(Vector2 place) => Signal(Host.Pointer.Move, place);

    protected void Release(Vector2 place) => Signal(Host.Pointer.Release, place);

    private void Signal(Action<Vector2> act, Vector2 place)
    {
        act(Host.Screen.WorldToPixel(place));
        Host.Frame();
    }
}
