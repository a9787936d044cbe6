using BenchmarkDotNet.Attributes;
using SkiaSharp;
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Benchmarks;

/// <summary>Frames of a running round, a sixtieth of a second apart, drawn by the processor at 540 × 960.</summary>
[MemoryDiagnoser]
public class RoundBenchmarks
{
    private readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(540, 960));
    private HeadlessHost _host = null!;
    private BoardController _board = null!;
    private int _next;

    [GlobalSetup]
    public void Begin()
    {
        _host = new HeadlessHost();
        _host.Scenes.Register(MainScene.Name, MainScene.Build);
        _host.Scenes.Load(MainScene.Name);
        _host.Advance(0.5f);
        _host.Scenes.Find<NewGameController>()!.PracticeModeClicked();
        _host.Advance(2);
        _board = _host.Scenes.Find<BoardController>()!;
    }

    [GlobalCleanup]
    public void Close() => _host.Dispose();

    /// <summary>Only the clock moves on.</summary>
    [Benchmark]
    public void PlayerThinks()
    {
        KeepRunning();
        Frame();
    }

    /// <summary>A tile each frame, faster than any finger; then the word is judged.</summary>
    [Benchmark]
    public void PlayerTraces()
    {
        KeepRunning();
        ReadOnlySpan<int> path = [0, 1, 2, 6, 5, 4, 8];
        if (_next < path.Length)
        {
            _board.TrySelect(_board.tileArray[path[_next++]]);
        }
        else
        {
            _board.ReleaseTouch();
            _next = 0;
        }
        Frame();
    }

    /// <summary>Restarts the round's clock before it ends, because a benchmark has more frames than a round.</summary>
    private void KeepRunning()
    {
        if (TimeController.Timer < 20)
        {
            _host.Scenes.Find<TimeController>()!.StartCountDownTimer(120);
        }
    }

    private void Frame()
    {
        _host.Frame();
        if (_host.Renderer.NeedsDrawing)
        {
            _host.Renderer.Draw(_surface.Canvas);
        }
    }
}
