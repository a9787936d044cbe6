/*
 * Measures how long frames take when the whole screen moves, when only the board changes and when
 * nothing does. BuildScreen sets up one host and one screen, which the benchmarks share and change
 * in place, so each call starts from what the last one left. Every benchmark ends in Frame, which
 * advances the host and draws onto the surface only if the renderer asks for it.
 */
using BenchmarkDotNet.Attributes;
using SkiaSharp;
using Worbix.Engine;
using Worbix.Look;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Benchmarks;

/// <summary>Frames of a busy screen, all of it in view: header, board and 30 rows, drawn by the processor at 540 × 960.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    private readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(540, 960));
    private HeadlessHost _host = null!;
    private Component _screen = null!;
    private BoardPicture _board = null!;

    [GlobalSetup]
    public void BuildScreen()
    {
        _host = new HeadlessHost();
        _board = new BoardPicture { Tiles = [.. "PLOSUNAREITDHTGE".Select(static letter => new BoardTile(letter.ToString(), 1))] }.Centred(800, 800, y: 340);
        var rows = Area().At(48, 1040, 984, 840);
        for (var i = 0; i < 30; i++)
        {
            // Three columns, filled row by row: card 4 stands at x = 332, y = 84. The last row
            // ends at 9 * 84 + 72 = 828, within the area's height of 840.
            rows.With(Card(
                Icon(Icons.Check).At(16, 14, 44, 44),
                Name("Quartz").At(70, 0, 150, 72),
                Note($"{i} p", Alignment.Right).At(220, 0, 80, 72)).At(i % 3 * 332, i / 3 * 84, 320, 72));
        }
        _screen = Kit.Screen(Header(Title("Best words"), static () => { }, Note("30 of 212", Alignment.Centre)), _board, rows);
        _host.Scenes.Active.Add(new Layer()).With(_screen);
        for (var i = 0; i < 3; i++)
        {
            WholePictureMoves();
        }
    }

    [GlobalCleanup]
    public void Close() => _host.Dispose();

    /// <summary>Saves a picture of what is measured.</summary>
    public void Save(string path) => _host.SavePicture(path);

    [Benchmark]
    public void WholePictureMoves()
    {
        // Switches between 0 and 2, so that the position differs from the last frame's in every
        // call.
        _screen.Box.Anchored = new(0, _screen.Box.Anchored.Y > 0 ? 0 : 2);
        Frame();
    }

    /// <summary>The board is painted again, with a longer or shorter path each time.</summary>
    [Benchmark]
    public void WordIsTraced()
    {
        ReadOnlySpan<int> path = [0, 1, 2, 6, 5, 4, 8];
        // Shows one tile more than now: after 3 tiles, 3 % 7 + 1 = 4. After all 7 it starts again
        // with 1, so the path is never empty.
        _board.Show(path[..(_board.Path.Count % path.Length + 1)]);
        Frame();
    }

    [Benchmark]
    public void NothingChanges() => Frame();

    private void Frame()
    {
        _host.Frame();
        if (_host.Renderer.NeedsDrawing)
        {
            _host.Renderer.Draw(_surface.Canvas);
        }
    }
}
