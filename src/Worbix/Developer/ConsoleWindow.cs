using System.Collections.Concurrent;

namespace Worbix.Developer;

/// <summary>
/// A window in front of everything else, with the game's log and the developer's options. While it is closed, a small button in a corner shows by its
/// colour whether there are warnings or errors. An exception opens the window.
/// </summary>
public sealed class ConsoleWindow : Singleton<ConsoleWindow>, ITableSource
{
    private const int TopOrder = 1000;
    private const int LongestLine = 62;
    private const float LineHeight = 44;

    // Messages can come from any thread.
    private readonly ConcurrentQueue<(LogLevel Level, string Message)> _arriving = [];
    private readonly Queue<(LogLevel Level, string Text)> _line = [];
    private Button _open = null!;
    private Component _window = null!;
    private TableView _log = null!;
    private volatile bool _hasBroken;
    private int _logSize = 256;

    /// <summary>If true, errors open the console, too, not only exceptions.</summary>
    public bool _openOnError { get; set; }

    /// <summary>The worst kind of message since the console was last closed.</summary>
    public LogLevel State { get; private set; }

    public bool Minimized { get; private set; } = true;

    int ITableSource.RowCount => _line.Count;

    /// <summary>Sets how many lines are kept, and deletes the current ones.</summary>
    public void SetLogSize(int newSize)
    {
        _logSize = newSize;
        Clear();
    }

    public void Clear()
    {
        _line.Clear();
        _log.Reload();
    }

    public void ShowConsoleWindow(bool show)
    {
        Minimized = !show;
        State = show ? State : LogLevel.Info;
        _window.SetActive(show);
        _open.SetActive(!show);
        _open.Face.Kind = ButtonKind.Secondary;
    }

    /// <summary>Makes the button that opens the console invisible. It can still be pressed.</summary>
    public void SetDebugButtonsInvisible(bool invisible) => _open.Box.PictureShift = new(invisible ? -Host.Current.Screen.Size.X : 0, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this)
        {
            return;
        }
        Object.Add(new Layer { Order = TopOrder });
        _log = Table(this);
        _open = Button("CONSOLE", () => ShowConsoleWindow(true));
        var options = DeveloperOptionRows.Build(DeveloperOptions.Current).Hidden();
        var tabs = Tabs(tab => ShowOnly(tab == 0 ? _log : options, _log, options), "Log", "Options");
        var frameRate = Note("", Alignment.Centre).AlongTop(36, 4, 160);
        frameRate.Object.Add<FPSDisplay>();
        this.With(
            _window = new Plate { Colour = Palette.Well, Corner = 0, TakesPointer = true }.Fill().With(
                frameRate,
                tabs.AlongTop(104, 40, 160),
                IconButton(Icons.Delete, Clear).At(32, 44, 96, 96),
                IconButton(Icons.Close, () => ShowConsoleWindow(false)).AtRight(32, 44, 96, 96),
                _log.Fill(24, 180, 24, 24),
                options.Fill(0, 180, 0, 0)),
            _open.At(0, 0, 200, 76));
        (_open.Box.AnchorMin, _open.Box.AnchorMax, _open.Box.Pivot, _open.Box.Anchored) = (default, default, default, new(12, 12));
        ShowConsoleWindow(false);
    }

    protected override void OnEnabled()
    {
        Log.Written += Receive;
        Guard.ExceptionCaught += Break;
    }

    protected override void OnDisabled()
    {
        Log.Written -= Receive;
        Guard.ExceptionCaught -= Break;
    }

    protected override void OnUpdate()
    {
        if (_hasBroken)
        {
            _hasBroken = false;
            ShowConsoleWindow(true);
        }
        if (_arriving.IsEmpty)
        {
            return;
        }
        while (_arriving.TryDequeue(out var message))
        {
            Append(message.Level, message.Message);
        }
        _log.Reload();
        _log.ScrollTo(_line.Count);
    }

    float ITableSource.RowHeight(int row) => LineHeight;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var cell = table.Reuse<LineCell>() ?? new LineCell();
        var (level, text) = _line.ElementAt(row);
        cell.Show(level, text);
        return cell;
    }

    private void Receive(LogLevel level, string message) => _arriving.Enqueue((level, message));

    private void Break(Exception exception) => _hasBroken = true;

    private void Append(LogLevel level, string message)
    {
        foreach (var line in message.ReplaceLineEndings("\n").Split('\n'))
        {
            for (var start = 0; start == 0 || start < line.Length; start += LongestLine)
            {
                _line.Enqueue((level, line.Substring(start, Math.Min(LongestLine, line.Length - start))));
            }
        }
        while (_line.Count > _logSize)
        {
            _line.Dequeue();
        }
        if (level > State)
        {
            State = level;
            _open.Face.Kind = level == LogLevel.Error ? ButtonKind.Danger : ButtonKind.Primary;
        }
        if (level == LogLevel.Error && _openOnError)
        {
            ShowConsoleWindow(true);
        }
    }

    private sealed class LineCell : TableCell
    {
        private readonly PlainLabel _text = Note().Fill();

        public LineCell() => this.With(_text);

        public void Show(LogLevel level, string text)
        {
            _text.Text = text;
            _text.Colour = level switch { LogLevel.Error => Palette.BadLight, LogLevel.Warning => Palette.Gold, _ => Palette.Text2 };
        }
    }
}
