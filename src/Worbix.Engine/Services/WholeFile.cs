namespace Worbix.Engine;

/// <summary>Writes files that always contain either all of the old content or all of the new content, even if the program ends meanwhile.</summary>
public static class WholeFile
{
    private static readonly TimeSpan RetryDelay = TimeSpan.FromMilliseconds(10);

    /// <param name="path">The file's path. Its folder is created when missing.</param>
    /// <param name="ending">Added to the file's name until the file is complete.</param>
    /// <param name="write">Writes the content.</param>
    /// <param name="isDurable">False is quicker, but the file may be lost when the machine loses power.</param>
    public static void Write(string path, string ending, Action<Stream> write, bool isDurable = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            using (var file = File.Create(path + ending))
            {
                write(file);
                file.Flush(isDurable);
            }
            Retry(() => File.Move(path + ending, path, overwrite: true));
        }
        catch
        {
            // On a full disk, the unfinished file would leave no room for the next try.
            TryDelete(path + ending);
            throw;
        }
    }

    /// <summary>Writes a file that can be created again if it gets lost.</summary>
    /// <returns>Whether the file was written. If not, the log says why.</returns>
    public static bool TryWrite(string path, byte[] content)
    {
        try
        {
            Write(path, ".new", file => file.Write(content), isDurable: false);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be saved: {exception.Message}");
            return false;
        }
    }

    /// <summary>Deletes a file. If that fails, the log says why.</summary>
    public static void TryDelete(string path)
    {
        try
        {
            if (File.Exists(path))
            {
                Retry(() => File.Delete(path));
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be deleted: {exception.Message}");
        }
    }

    /// <summary>Repeats a failed change for a short time. On Windows, a virus scanner or a backup can block a file while it reads the file.</summary>
    private static void Retry(Action change)
    {
        for (var patience = OperatingSystem.IsWindows() ? 20 : 0; ; patience--)
        {
            try
            {
                change();
                return;
            }
            catch (Exception exception) when (patience > 0 && exception is (IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(RetryDelay);
            }
        }
    }
}
