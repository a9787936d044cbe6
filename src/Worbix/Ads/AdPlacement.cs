namespace Worbix.Ads;

/// <summary>The screens that an advertisement may follow.</summary>
public enum AdPlacement
{
    NONE,
    eventsummary,
    gamesummary,
    tournamentsummary,
    teamplaysummary,
    practice,
    xpromo,
    noadspopup,
}
