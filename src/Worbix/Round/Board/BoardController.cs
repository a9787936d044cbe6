using Worbix.Look;
using Worbix.Words;

namespace Worbix.Round;

/// <summary>
/// Fills the <see cref="BoardPicture"/> beside it and decides which tile may follow which. Boards that are only looked at have no
/// game controller and take no input.
/// </summary>
public sealed class BoardController : BehaviourBase
{
    private const int Tiles = 16;

    private readonly BoardTile[] _faces = new BoardTile[Tiles];

    public BoardPicture Picture => field ??= Get<BoardPicture>()!;

    /// <summary>Set before the tiles are given their letters.</summary>
    public Board? board { get; set; }

    /// <summary>By id.</summary>
    public TileController[] tileArray { get; private set; } = [];

    /// <summary>From building the tiles to hiding them; only then a finger is followed.</summary>
    public bool BoardIsCreated { get; private set; }

    /// <summary>Four by four tiles, whatever is asked for.</summary>
    public void CreateBoard(int nbrRow, int nbrColumn)
    {
        tileArray = [.. Enumerable.Range(0, Tiles).Select(static id => new TileController(id))];
        BoardIsCreated = true;
    }

    public void SetButtonData(IReadOnlyList<char> letterList, IReadOnlyList<int> pointList)
    {
        for (var i = 0; i < Tiles; i++)
        {
            tileArray[i].letter = board!.TileLetterAt(letterList[i]);
            _faces[i] = new BoardTile(tileArray[i].letter, pointList[i], _faces[i].Bonus);
        }
        Picture.Tiles = [.. _faces];
    }

    public void SetTileAppearance(IReadOnlyList<char> bonusList)
    {
        for (var i = 0; i < Tiles; i++)
        {
            _faces[i] = _faces[i] with { Bonus = bonusList[i] };
        }
        Picture.Tiles = [.. _faces];
    }
}
