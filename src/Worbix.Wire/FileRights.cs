namespace Worbix.Wire;

public static class FileRights
{
    /// <summary>Lets only the owner open a file or folder that contains logins. On Windows, folders for application data are closed to others anyway.</summary>
    public static void CloseToOthers(string path)
    {
        if (OperatingSystem.IsWindows())
        {
            return;
        }
        try
        {
            var forFolder = Directory.Exists(path) ? UnixFileMode.UserExecute : UnixFileMode.None;
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | forFolder);
        }
        catch (UnauthorizedAccessException)
        {
            // The file belongs to somebody else, who decides about its rights.
        }
    }
}
