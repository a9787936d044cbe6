namespace Worbix.Client;

/// <summary>The path of one clan, or of all clans.</summary>
public sealed class ClanRefreshObservablePath : ObservablePath
{
    public ClanRefreshObservablePath()
        : base("clan")
    {
    }

    public ClanRefreshObservablePath(long clanId)
        : base("clan", clanId)
    {
    }
}
