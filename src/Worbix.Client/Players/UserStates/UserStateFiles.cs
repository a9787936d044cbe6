namespace Worbix.Client;

/// <summary>
/// Earlier versions kept the copy of whoever was remembered without his number, and what the server had yet to hear of others elsewhere. Both may be all
/// that there is of a player's last day.
/// </summary>
internal static class UserStateFiles
{
    private const string Unsent = "unsentState_";

    /// <summary>Gives them today's names, which needs no room.</summary>
    /// <param name="folder">Where they lie.</param>
    /// <param name="owner">Who is remembered; 0 for nobody.</param>
    public static void Rename(string folder, long owner)
    {
        if (owner != 0)
        {
            Move("privateUserState", UserStateType.PrivateClientOnlyReadWriteType, $"{owner}");
            Move("publicUserState", UserStateType.PublicClientReadWriteType, $"{owner}");
        }
        foreach (var path in Directory.Exists(folder) ? Directory.GetFiles(folder, $"{Unsent}*") : [])
        {
            var name = Path.GetFileName(path);
            if (name[Unsent.Length..].Split('_', 2) is [var player, var kind])
            {
                Move(name, kind, player);
            }
        }

        void Move(string name, object kind, string player)
        {
            var (old, current) = (Path.Combine(folder, name), Path.Combine(folder, $"{UserStateMethodsExtended.CopyPrefix}{kind}_{player}"));
            try
            {
                if (File.Exists(old) && !File.Exists(current))
                {
                    File.Move(old, current);
                }
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                CoreLogger.LogError(exception.ToString());
            }
        }
    }
}
