namespace Worbix.Engine;

/// <summary>Writes files that are always whole: the old content or the new one, whatever moment the program ends at.</summary>
public static class WholeFile
{
    private static readonly TimeSpan Rest = TimeSpan.FromMilliseconds(10);

    /// <param name="path">Its folder is made when missing.</param>
    /// <param name="ending">Added to the name while the file is being written.</param>
    /// <param name="write">Writes the content.</param>
    /// <param name="isDurable">False for what may be lost when the machine loses power, which is quicker.</param>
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
            Replace(path, path + ending);
        }
        catch
        {
            // On a full disk, the part that was written would take the room of the next try.
            File.Delete(path + ending);
            throw;
        }
    }

    /// <summary>On Windows, no file can be replaced while another program looks into it, as virus scanners and backups do for a moment.</summary>
    private static void Replace(string path, string next)
    {
        for (var patience = OperatingSystem.IsWindows() ? 20 : 0; ; patience--)
        {
            try
            {
                File.Move(next, path, overwrite: true);
                return;
            }
            catch (Exception exception) when (patience > 0 && exception is (IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(Rest);
            }
        }
    }
}
