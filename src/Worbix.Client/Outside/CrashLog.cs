using System.Runtime.CompilerServices;
using System.Text;

namespace Worbix.Client;

/// <summary>
/// Writes crash reports to the file "crashes.log" in the program's data folder, where the help tells players to look for it. The reports of visits to a
/// friend's server are there, too.
/// </summary>
public class CrashLog
{
    // The methods need a lock, because several threads can report faults at the same time.
    private const MethodImplOptions OneAtATime = MethodImplOptions.Synchronized;

    private const int KeptMessages = 50;
    private const long LargestFile = 1_000_000;

    private readonly HashSet<string> _recorded = [];
    private readonly Queue<string> _messages = [];
    private readonly SortedDictionary<string, string> _keys = new(StringComparer.Ordinal);

    [MethodImpl(OneAtATime)]
    public virtual void Log(string message)
    {
        if (_messages.Count == KeptMessages)
        {
            _messages.Dequeue();
        }
        _messages.Enqueue($"{WallClock.Now:HH:mm:ss} {message}");
    }

    public virtual void SetUserId(string userId) => SetCustomKey("user", userId);

    [MethodImpl(OneAtATime)]
    public virtual void SetCustomKey(string key, string value) => _keys[key] = value;

    /// <summary>Writes an exception to the file. An exception that is thrown again in every frame is written only once.</summary>
    [MethodImpl(OneAtATime)]
    public virtual void Record(Exception exception)
    {
        if (App.DataPath.Length == 0 || !_recorded.Add(exception.ToString()))
        {
            return;
        }
        var report = new StringBuilder().AppendLine($"{WallClock.Now:yyyy-MM-dd HH:mm:ss} {App.ProductName} {App.Version}");
        foreach (var (key, value) in _keys)
        {
            report.AppendLine($"{key}: {value}");
        }
        report.AppendJoin(System.Environment.NewLine, _messages).AppendLine().AppendLine(exception.ToString()).AppendLine();
        var folder = ServerChoice.Home.FullName;
        var path = Path.Combine(folder, "crashes.log");
        try
        {
            Directory.CreateDirectory(folder);
            if (new FileInfo(path) is { Exists: true, Length: > LargestFile } full)
            {
                full.MoveTo(path + ".old", overwrite: true);
            }
            File.AppendAllText(path, report.ToString());
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Warning($"The crash report could not be written: {failure.Message}");
        }
    }
}
