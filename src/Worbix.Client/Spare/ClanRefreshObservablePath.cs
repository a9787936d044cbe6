namespace Worbix.Client;

/// <summary>Identifies one clan, or all clans, when the server reports a change.</summary>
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
