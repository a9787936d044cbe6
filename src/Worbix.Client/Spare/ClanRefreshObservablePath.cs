namespace Worbix.Client;

/// <summary>One clan, or all of them.</summary>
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
