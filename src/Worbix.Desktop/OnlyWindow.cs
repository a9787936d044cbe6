using System.Diagnostics;
using System.IO.Pipes;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Worbix.Engine;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>
/// Lets only one window use the player's files, because two windows would overwrite each other's changes. If the game is opened again, the open
/// window comes to the front.
/// </summary>
internal sealed partial class OnlyWindow : IDisposable
{
    private const int AnyProcess = -1;

    /// <summary>How long to wait for an answer from the window that is already open. While that window is starting, it can't answer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private static readonly TimeSpan Attempt = TimeSpan.FromSeconds(0.1);

    private readonly CancellationTokenSource _end = new();
    private readonly string _name;
    private readonly FileStream _mark;
    private Action<string>? _answer;

    private OnlyWindow(string name, FileStream mark) => (_name, _mark) = (name, mark);

    /// <summary>Returns null if another window is open. That window then comes to the front and gets the link.</summary>
    public static OnlyWindow? Open(string folder, string link)
    {
        var name = $"worbix-{folder.Aggregate(0u, static (sum, letter) => BitOperations.Crc32C(sum, letter)):x8}";
        for (var since = Stopwatch.StartNew(); since.Elapsed < Patience;)
        {
            try
            {
                Directory.CreateDirectory(folder);
                FileRights.CloseToOthers(folder);
                // The system keeps "window.lock" locked until this process ends.
                return new OnlyWindow(name, new FileStream(Path.Combine(folder, "window.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException exception) when (IsLocked(exception))
            {
                // If the other window is starting or closing, it doesn't answer. The loop then tries again.
                if (Call(name, link))
                {
                    return null;
                }
            }
        }
        WindowHost.Tell(App.ProductName, "The game is open already, but does not answer. Is it open on another computer?");
        return null;
    }

    /// <summary>The system's error number for a locked file is 32 on Windows, 11 on Linux and 35 on macOS.</summary>
    private static bool IsLocked(IOException exception) => (exception.HResult & 0xFFFF) is 32 or 11 or 35;

    /// <summary>
    /// Must be called for each new window. If the player opens the game again, this window comes to the front, and <paramref name="openLink"/> gets
    /// the link with which the game was opened.
    /// </summary>
    public void Follow(WindowHost window, Action<string> openLink)
    {
        var isFirst = _answer is null;
        _answer = link => window.MainThread.Post(
            _ =>
            {
                window.BringToFront();
                openLink(link);
            },
            null);
        if (isFirst)
        {
            Task.Run(Listen);
        }
    }

    /// <summary>Called when the window closes. If the game is opened after that, it gets a new window.</summary>
    public void Leave() => _end.Cancel();

    private async Task Listen()
    {
        var link = new byte[Invitation.MaxLength];
        try
        {
            while (true)
            {
                await using var calls = new NamedPipeServerStream(
                    _name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                try
                {
                    await calls.WaitForConnectionAsync(_end.Token);
                    _answer!(Encoding.UTF8.GetString(link, 0, await calls.ReadAtLeastAsync(link, link.Length, throwOnEndOfStream: false, _end.Token)));
                }
                catch (IOException exception)
                {
                    // On Windows, this happens if the caller was quicker than this loop. The next call can still come.
                    Log.Warning($"A call to the front was lost: {exception.Message}");
                }
            }
        }
        catch (OperationCanceledException)
        {
            // The method Leave has stopped this loop.
        }
        catch (IOException exception)
        {
            Log.Warning($"The game can't be called to the front: {exception.Message}");
        }
    }

    public void Dispose()
    {
        Leave();
        _mark.Dispose();
    }

    /// <summary>Tells the open window to come to the front and to open the link. Returns false if no window answers.</summary>
    private static bool Call(string name, string link)
    {
        try
        {
            using var call = new NamedPipeClientStream(".", name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            if (OperatingSystem.IsWindows())
            {
                // On Windows, only the program that was just opened may come to the front. This gives that right to the open window.
                AllowSetForegroundWindow(AnyProcess);
            }
            call.Connect(Attempt);
            call.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception exception) when (exception is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    [LibraryImport("user32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
